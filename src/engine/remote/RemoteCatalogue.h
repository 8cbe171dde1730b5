#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A piece of remote content that is loaded whole: the bytes of its files one after the other. Its files
/// lie in folders like those of assets/.
struct RemoteBundle {
  struct File {
    std::string path;  // "templates/lessons/Pond.json"
    std::uint64_t size = 0;
  };

  std::string name;  // also the name of its folder in the cache
  std::uint64_t size = 0;
  std::string digest;              // SHA-256 in hexadecimal digits
  std::vector<std::string> needs;  // bundles without which its files can't be used
  std::vector<File> files;
};
using RemoteBundles = std::vector<std::shared_ptr<const RemoteBundle>>;

/// The list of everything that can be loaded by address, with its location. Addresses are only looked up here, never
/// joined to a path.
class RemoteCatalogue {
 public:
  struct Place {
    std::shared_ptr<const RemoteBundle> bundle;
    std::string file;
  };

  /// An empty catalogue has no addresses.
  RemoteCatalogue() = default;
  /// Reads the content of "catalogue.json". Throws an error with the reason if it can't be used.
  explicit RemoteCatalogue(std::string_view json);

  bool Knows(std::string_view address) const { return places.contains(address); }
  /// Throws when nothing has this address.
  const Place& Find(std::string_view address) const;
  /// The bundles needed for these addresses, each once. Throws if an address isn't in any bundle.
  RemoteBundles BundlesOf(std::span<const std::string> addresses) const;
  RemoteBundles AllBundles() const;
  /// Null if there is none of that name.
  std::shared_ptr<const RemoteBundle> Bundle(const std::string& name) const;

 private:
  std::map<std::string, std::shared_ptr<const RemoteBundle>> bundles;
  std::map<std::string, Place, std::less<>> places;
};

}  // namespace engine
