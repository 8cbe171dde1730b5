#pragma once

#include <boost/json/value.hpp>

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct sqlite3;

namespace backend {

/// What outlives a request: JSON documents, found by their kind ("account") and a key of their own.
class Store {
 public:
  /// An empty file name keeps everything in memory.
  explicit Store(const std::string& file);
  ~Store();
  Store(const Store&) = delete;
  Store& operator=(const Store&) = delete;

  std::optional<boost::json::value> Find(std::string_view kind, std::string_view key);
  /// All of a kind, in the order in which their keys first came.
  std::vector<std::pair<std::string, boost::json::value>> All(std::string_view kind);
  void Put(std::string_view kind, std::string_view key, const boost::json::value& document);
  void Remove(std::string_view kind, std::string_view key);
  void Clear();

 private:
  std::vector<std::pair<std::string, std::string>> Run(const char* sql, std::initializer_list<std::string_view> values);

  sqlite3* database = nullptr;
};

}  // namespace backend
