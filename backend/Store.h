#pragma once

#include <boost/json/value.hpp>

#include <cstdint>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct sqlite3;

namespace backend {

/// The store's file can't be read or written: it is in use or damaged, or the disk is full. The message names the file,
/// and says what to do if it is damaged.
struct StoreError : std::runtime_error {
  using runtime_error::runtime_error;
};

/// Stores JSON documents, identified by their kind ("family") and a key. Documents that belong to a family have the
/// family's id as their owner, and are removed together with it.
class Store {
 public:
  using Documents = std::vector<std::pair<std::string, boost::json::value>>;  // with their keys

  /// An empty file name keeps everything in memory.
  explicit Store(const std::string& file);

  std::optional<boost::json::value> Find(std::string_view kind, std::string_view key);
  /// Returns all documents of a kind, in the order in which their keys were first stored.
  Documents All(std::string_view kind);
  Documents OwnedBy(std::string_view owner, std::string_view kind);
  /// Returns an empty text if the document has no owner or doesn't exist.
  std::string OwnerOf(std::string_view kind, std::string_view key);
  /// Returns 1, 2, 3… for each kind. Numbers are never reused, even if documents are removed.
  std::int64_t NextNumber(std::string_view kind);
  /// Throws if a text in the document isn't UTF-8, because it couldn't be read again.
  void Put(std::string_view kind, std::string_view key, const boost::json::value& document,
           std::string_view owner = {});
  void Remove(std::string_view kind, std::string_view key);
  void RemoveOwnedBy(std::string_view owner);
  /// Removes the documents of a kind in which this field is lower than the number. Skips damaged documents.
  void RemoveBelow(std::string_view kind, std::string_view field, std::int64_t number);
  void ChangeOwner(std::string_view from, std::string_view to);
  void Clear();

  /// Begin starts a transaction. If Begin, Commit or anything between them throws, call RollBack.
  void Begin();
  void Commit();
  /// Does nothing without a transaction.
  void RollBack() noexcept;

  /// Set by tests: the process is killed at this write.
  int writesUntilKill = 0;

 private:
  using Rows = std::vector<std::pair<std::string, std::string>>;
  Rows Run(const char* sql, std::initializer_list<std::string_view> values);
  Documents Read(const std::string& which, std::initializer_list<std::string_view> values);
  void Write(const char* sql, std::initializer_list<std::string_view> values);

  [[noreturn]] void Fail() const;
  [[noreturn]] void FailAsDamaged(std::string_view why) const;

  const std::string file;
  const std::unique_ptr<sqlite3, int (*)(sqlite3*)> database;
  bool hasWritten = false;  // since Begin
};

}  // namespace backend
