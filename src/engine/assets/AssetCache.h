#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <typeindex>

namespace boost::json {
class value;
}

namespace engine {

/// The assets that Resources has loaded in this run, and the data files that Prefetch has parsed for it.
struct AssetCache {
  using Key = std::pair<std::type_index, std::string>;
  std::map<Key, std::shared_ptr<void>> loaded;
  std::map<std::filesystem::path, std::shared_ptr<const boost::json::value>> parsed;  // data files, until they are read
};

}  // namespace engine
