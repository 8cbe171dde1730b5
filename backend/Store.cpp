#include "Store.h"

#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>
#include <fcntl.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include <csignal>
#include <memory>
#include <stdexcept>

namespace backend {
namespace {

constexpr std::string_view kLayout = "2";  // a file with another one begins anew

/// SQLite gives its journal the rights of the store's own file.
void MakePrivate(const std::string& file) {
  const int opened = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  if (opened < 0 || fchmod(opened, 0600) != 0) throw std::runtime_error("Store: can't write " + file);
  close(opened);
}

}  // namespace

Store::Store(const std::string& file) {
  if (!file.empty()) MakePrivate(file);
  if (sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &database) != SQLITE_OK) {
    const std::string why = sqlite3_errmsg(database);
    sqlite3_close(database);
    throw std::runtime_error("Store: can't open " + file + ": " + why);
  }
  Run("PRAGMA secure_delete = ON", {});
  if (Run("PRAGMA user_version", {}).front().first != kLayout) {
    Run("DROP TABLE IF EXISTS documents", {});
    Run(("PRAGMA user_version = " + std::string(kLayout)).c_str(), {});
  }
  Run("CREATE TABLE IF NOT EXISTS documents (kind TEXT, key TEXT, document TEXT, owner TEXT, PRIMARY KEY (kind, key))",
      {});
  Run("CREATE INDEX IF NOT EXISTS by_kind ON documents (kind)", {});
  Run("CREATE INDEX IF NOT EXISTS by_owner ON documents (owner, kind)", {});
}

Store::~Store() { sqlite3_close(database); }

std::optional<boost::json::value> Store::Find(std::string_view kind, std::string_view key) {
  Documents found = Read("SELECT key, document FROM documents WHERE kind = ? AND key = ?", {kind, key});
  if (found.empty()) return std::nullopt;
  return std::move(found.front().second);
}

Store::Documents Store::All(std::string_view kind) {
  return Read("SELECT key, document FROM documents INDEXED BY by_kind WHERE kind = ? ORDER BY rowid", {kind});
}

Store::Documents Store::OwnedBy(std::string_view owner, std::string_view kind) {
  return Read("SELECT key, document FROM documents INDEXED BY by_owner WHERE owner = ? AND kind = ? ORDER BY rowid",
              {owner, kind});
}

std::string Store::OwnerOf(std::string_view kind, std::string_view key) {
  const Rows found = Run("SELECT owner FROM documents WHERE kind = ? AND key = ?", {kind, key});
  return found.empty() ? "" : found.front().first;
}

std::int64_t Store::NextNumber(std::string_view kind) {
  const auto last = Find("last number", kind);
  const std::int64_t next = last ? last->as_int64() + 1 : 1;
  Put("last number", kind, next);
  return next;
}

void Store::Put(std::string_view kind, std::string_view key, const boost::json::value& document,
                std::string_view owner) {
  Write(
      "INSERT INTO documents VALUES (?, ?, ?, ?) "
      "ON CONFLICT (kind, key) DO UPDATE SET document = excluded.document, owner = excluded.owner",
      {kind, key, boost::json::serialize(document), owner});
}

void Store::Remove(std::string_view kind, std::string_view key) {
  Write("DELETE FROM documents WHERE kind = ? AND key = ?", {kind, key});
}

void Store::RemoveOwnedBy(std::string_view owner) { Write("DELETE FROM documents WHERE owner = ?", {owner}); }

void Store::ChangeOwner(std::string_view from, std::string_view to) {
  Write("UPDATE documents SET owner = ? WHERE owner = ?", {to, from});
}

void Store::Clear() { Write("DELETE FROM documents", {}); }

void Store::Begin() { Run("BEGIN", {}); }
void Store::Commit() { Run("COMMIT", {}); }
void Store::RollBack() { Run("ROLLBACK", {}); }

Store::Documents Store::Read(const char* sql, std::initializer_list<std::string_view> values) {
  Documents documents;
  for (auto& [key, document] : Run(sql, values)) {
    documents.emplace_back(std::move(key), boost::json::parse(document));
  }
  return documents;
}

void Store::Write(const char* sql, std::initializer_list<std::string_view> values) {
  if (writesUntilKill > 0 && --writesUntilKill == 0) raise(SIGKILL);
  Run(sql, values);
}

Store::Rows Store::Run(const char* sql, std::initializer_list<std::string_view> values) {
  sqlite3_stmt* prepared = nullptr;
  sqlite3_prepare_v2(database, sql, -1, &prepared, nullptr);
  const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> statement(prepared, sqlite3_finalize);

  int position = 0;
  for (std::string_view value : values) {
    sqlite3_bind_text(prepared, ++position, value.data(), static_cast<int>(value.size()), SQLITE_TRANSIENT);
  }
  const auto column = [&](int index) {
    if (index >= sqlite3_column_count(prepared)) return std::string();
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(prepared, index));
    return std::string(text ? text : "", sqlite3_column_bytes(prepared, index));
  };
  Rows rows;
  int state;
  while ((state = sqlite3_step(prepared)) == SQLITE_ROW) rows.emplace_back(column(0), column(1));
  if (state != SQLITE_DONE) throw std::runtime_error(std::string("Store: ") + sqlite3_errmsg(database));
  return rows;
}

}  // namespace backend
