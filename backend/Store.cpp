#include "Store.h"

#include <boost/crc.hpp>
#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>
#include <fcntl.h>
#include <fmt/format.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstring>
#include <filesystem>

namespace backend {
namespace {

constexpr std::string_view kLayout = "3", kLayoutWithoutChecksums = "2";
// How many milliseconds to wait for another program that uses the file. All calls wait meanwhile, so after the first
// time-out the next calls give up early.
constexpr int kPatience = 5000, kPatienceAfterwards = 50;

/// Makes the file readable for its owner only. SQLite's journal gets the same permissions.
void MakePrivate(const std::string& file) {
  const int opened = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  const bool isOurs = opened >= 0 && fchmod(opened, 0600) == 0;
  const int why = errno;
  if (opened >= 0) close(opened);
  if (!isOurs) throw StoreError(fmt::format("can't write the store {}: {}", file, std::strerror(why)));
}

/// The SQL function checksum(text).
void AnswerChecksum(sqlite3_context* context, int, sqlite3_value** values) {
  boost::crc_32_type checksum;
  if (const void* text = sqlite3_value_blob(values[0])) checksum.process_bytes(text, sqlite3_value_bytes(values[0]));
  sqlite3_result_int64(context, checksum.checksum());
}

sqlite3* Open(const std::string& file) {
  if (!file.empty()) MakePrivate(file);
  sqlite3* database = nullptr;
  sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &database);  // if it fails, the first statement throws
  sqlite3_busy_timeout(database, kPatience);
  sqlite3_create_function(database, "checksum", 1, SQLITE_UTF8 | SQLITE_DETERMINISTIC, nullptr, AnswerChecksum, nullptr,
                          nullptr);
  return database;
}

std::string HowToBeginAnew(const std::string& file) {
  return fmt::format(
      "It holds the accounts and results of all families, so nothing was deleted. "
      "Put a copy in its place, or begin with an empty one:\n  mv '{0}' '{0}.old'",
      std::filesystem::absolute(file).string());
}

}  // namespace

Store::Store(const std::string& file) : file(file), database(Open(file), sqlite3_close) {
  Run("PRAGMA secure_delete = ON", {});
  Begin();  // no other backend may create the tables at the same time
  const std::string layout = Run("PRAGMA user_version", {}).front().first;
  const bool isNew = Run("SELECT count(*) FROM sqlite_schema", {}).front().first == "0";
  if (isNew) {
    Run(("PRAGMA user_version = " + std::string(kLayout)).c_str(), {});
    Run("CREATE TABLE documents (kind TEXT, key TEXT, document TEXT, owner TEXT, checksum INTEGER, "
        "PRIMARY KEY (kind, key))",
        {});
    Run("CREATE INDEX by_kind ON documents (kind)", {});
    Run("CREATE INDEX by_owner ON documents (owner, kind)", {});
    hasWritten = true;
  } else if (layout == kLayoutWithoutChecksums) {
    Run("ALTER TABLE documents ADD COLUMN checksum INTEGER", {});
    Run("UPDATE documents SET checksum = checksum(document)", {});
    Run(("PRAGMA user_version = " + std::string(kLayout)).c_str(), {});
    hasWritten = true;
  } else if (layout != kLayout) {
    throw StoreError(
        fmt::format("{} was written by another version of this backend (its layout is {}, and not {}).\n{}", file,
                    layout, kLayout, HowToBeginAnew(file)));
  }
  Commit();
}

void Store::Fail() const {
  const std::string why = sqlite3_errmsg(database.get());
  switch (sqlite3_errcode(database.get()) & 0xFF) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB: FailAsDamaged(why);
    case SQLITE_BUSY:
      sqlite3_busy_timeout(database.get(), kPatienceAfterwards);
      throw StoreError(fmt::format("{} is in use by another program: {}", file, why));
    default: throw StoreError(fmt::format("{}: {}", file, why));
  }
}

void Store::FailAsDamaged(std::string_view why) const {
  throw StoreError(fmt::format("{} is damaged: {}.\n{}", file, why, HowToBeginAnew(file)));
}

std::optional<boost::json::value> Store::Find(std::string_view kind, std::string_view key) {
  Documents found = Read("WHERE kind = ? AND key = ?", {kind, key});
  if (found.empty()) return std::nullopt;
  return std::move(found.front().second);
}

Store::Documents Store::All(std::string_view kind) {
  return Read("INDEXED BY by_kind WHERE kind = ? ORDER BY rowid", {kind});
}

Store::Documents Store::OwnedBy(std::string_view owner, std::string_view kind) {
  return Read("INDEXED BY by_owner WHERE owner = ? AND kind = ? ORDER BY rowid", {owner, kind});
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
  const std::string text = boost::json::serialize(document);
  boost::json::parse(text);
  Write(
      "INSERT INTO documents VALUES (?1, ?2, ?3, ?4, checksum(?3)) ON CONFLICT (kind, key) "
      "DO UPDATE SET document = excluded.document, owner = excluded.owner, checksum = excluded.checksum",
      {kind, key, text, owner});
}

void Store::Remove(std::string_view kind, std::string_view key) {
  Write("DELETE FROM documents WHERE kind = ? AND key = ?", {kind, key});
}

void Store::RemoveOwnedBy(std::string_view owner) { Write("DELETE FROM documents WHERE owner = ?", {owner}); }

void Store::RemoveBelow(std::string_view kind, std::string_view field, std::int64_t number) {
  Write(
      "DELETE FROM documents WHERE kind = ? AND "
      "CASE WHEN json_valid(document) THEN json_extract(document, '$.' || ?) < CAST(? AS INTEGER) END",
      {kind, field, std::to_string(number)});
}

void Store::ChangeOwner(std::string_view from, std::string_view to) {
  Write("UPDATE documents SET owner = ? WHERE owner = ?", {to, from});
}

void Store::Clear() { Write("DELETE FROM documents", {}); }

// IMMEDIATE takes the write lock at once. Two backends that read first and write later would deadlock.
void Store::Begin() {
  hasWritten = false;
  Run("BEGIN IMMEDIATE", {});
}
// A call that has written nothing ends with ROLLBACK, because COMMIT waits for other programs that read the file.
void Store::Commit() {
  Run(hasWritten ? "COMMIT" : "ROLLBACK", {});
  if (hasWritten) sqlite3_busy_timeout(database.get(), kPatience);
}
// The result is ignored: this fails only if SQLite has already rolled back.
void Store::RollBack() noexcept { sqlite3_exec(database.get(), "ROLLBACK", nullptr, nullptr, nullptr); }

// Throws for a damaged document. If it were skipped, the next call would replace it with a new one.
Store::Documents Store::Read(const std::string& which, std::initializer_list<std::string_view> values) {
  const std::string sql = "SELECT key, CASE checksum(document) WHEN checksum THEN document END FROM documents " + which;
  Documents documents;
  for (auto& [key, text] : Run(sql.c_str(), values)) {
    boost::system::error_code error;
    boost::json::value document = boost::json::parse(text, error);
    if (error) FailAsDamaged("a document is not as it was stored");
    documents.emplace_back(std::move(key), std::move(document));
  }
  return documents;
}

void Store::Write(const char* sql, std::initializer_list<std::string_view> values) {
  if (writesUntilKill > 0 && --writesUntilKill == 0) raise(SIGKILL);
  Run(sql, values);
  hasWritten = hasWritten || sqlite3_changes(database.get()) > 0;
}

Store::Rows Store::Run(const char* sql, std::initializer_list<std::string_view> values) {
  sqlite3_stmt* prepared = nullptr;
  if (sqlite3_prepare_v2(database.get(), sql, -1, &prepared, nullptr) != SQLITE_OK) Fail();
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
  if (state != SQLITE_DONE) Fail();
  return rows;
}

}  // namespace backend
