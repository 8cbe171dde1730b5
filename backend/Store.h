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

/// The store's file can't be read or written now: it is in use, damaged, or the disk is full. The message names the
/// file and says what to do.
struct StoreError : std::runtime_error {
  using runtime_error::runtime_error;
};

/// What outlives a request: JSON documents, found by their kind ("family") and a key of their own. Whatever belongs to
/// a family is put with the family's id as its owner, and goes when the family goes.
class Store {
 public:
  using Documents = std::vector<std::pair<std::string, boost::json::value>>;  // with their keys

  /// An empty file name keeps everything in memory.
  explicit Store(const std::string& file);

  std::optional<boost::json::value> Find(std::string_view kind, std::string_view key);
  /// All of a kind, in the order in which their keys first came.
  Documents All(std::string_view kind);
  Documents OwnedBy(std::string_view owner, std::string_view kind);
  /// Empty for what has none, and for what isn't there.
  std::string OwnerOf(std::string_view kind, std::string_view key);
  /// 1, 2, 3…: never the same again, whatever is removed.
  std::int64_t NextNumber(std::string_view kind);
  /// Throws for a text that isn't UTF-8: JSON can't be read back with it.
  void Put(std::string_view kind, std::string_view key, const boost::json::value& document,
           std::string_view owner = {});
  void Remove(std::string_view kind, std::string_view key);
  void RemoveOwnedBy(std::string_view owner);
  /// Those of a kind whose number in this field is lower. It reads nothing else, and passes over a damaged one.
  void RemoveBelow(std::string_view kind, std::string_view field, std::int64_t number);
  void ChangeOwner(std::string_view from, std::string_view to);
  void Clear();

  /// What is written from here on is kept as a whole by Commit, or not at all. Where one of these throws, RollBack has
  /// to follow.
  void Begin();
  void Commit();
  /// Does nothing when nothing has begun.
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
