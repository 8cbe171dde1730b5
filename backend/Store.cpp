#include "Store.h"

#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>
#include <sqlite3.h>

#include <memory>
#include <stdexcept>

namespace backend {

Store::Store(const std::string& file) {
  if (sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &database) != SQLITE_OK) {
    const std::string why = sqlite3_errmsg(database);
    sqlite3_close(database);
    throw std::runtime_error("Store: can't open " + file + ": " + why);
  }
  Run("CREATE TABLE IF NOT EXISTS documents (kind TEXT, key TEXT, document TEXT, PRIMARY KEY (kind, key))", {});
}

Store::~Store() { sqlite3_close(database); }

std::optional<boost::json::value> Store::Find(std::string_view kind, std::string_view key) {
  const auto rows = Run("SELECT key, document FROM documents WHERE kind = ? AND key = ?", {kind, key});
  if (rows.empty()) return std::nullopt;
  return boost::json::parse(rows.front().second);
}

std::vector<std::pair<std::string, boost::json::value>> Store::All(std::string_view kind) {
  std::vector<std::pair<std::string, boost::json::value>> documents;
  for (const auto& [key, document] : Run("SELECT key, document FROM documents WHERE kind = ? ORDER BY rowid", {kind})) {
    documents.emplace_back(key, boost::json::parse(document));
  }
  return documents;
}

void Store::Put(std::string_view kind, std::string_view key, const boost::json::value& document) {
  Run("INSERT INTO documents VALUES (?, ?, ?) ON CONFLICT (kind, key) DO UPDATE SET document = excluded.document",
      {kind, key, boost::json::serialize(document)});
}

void Store::Remove(std::string_view kind, std::string_view key) {
  Run("DELETE FROM documents WHERE kind = ? AND key = ?", {kind, key});
}

void Store::Clear() { Run("DELETE FROM documents", {}); }

std::vector<std::pair<std::string, std::string>> Store::Run(const char* sql,
                                                            std::initializer_list<std::string_view> values) {
  sqlite3_stmt* prepared = nullptr;
  sqlite3_prepare_v2(database, sql, -1, &prepared, nullptr);
  const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> statement(prepared, sqlite3_finalize);

  int position = 0;
  for (std::string_view value : values) {
    sqlite3_bind_text(prepared, ++position, value.data(), static_cast<int>(value.size()), SQLITE_TRANSIENT);
  }
  const auto column = [&](int index) {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(prepared, index));
    return std::string(text, sqlite3_column_bytes(prepared, index));
  };
  std::vector<std::pair<std::string, std::string>> rows;
  int state;
  while ((state = sqlite3_step(prepared)) == SQLITE_ROW) rows.emplace_back(column(0), column(1));
  if (state != SQLITE_DONE) throw std::runtime_error(std::string("Store: ") + sqlite3_errmsg(database));
  return rows;
}

}  // namespace backend
