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

/// What can be loaded by address, and where it lies. An address is only looked up here, never joined to a path.
class RemoteCatalogue {
 public:
  struct Place {
    std::shared_ptr<const RemoteBundle> bundle;
    std::string file;
  };

  /// An empty one knows no address.
  RemoteCatalogue() = default;
  /// Reads what "catalogue.json" holds. Throws, with what is wrong, when it can't be used.
  explicit RemoteCatalogue(std::string_view json);

  bool Knows(std::string_view address) const { return places.contains(address); }
  /// Throws when nothing has this address.
  const Place& Find(std::string_view address) const;
  /// What must be there to use these addresses, each bundle once. Throws when nothing has one of them.
  RemoteBundles BundlesOf(std::span<const std::string> addresses) const;
  RemoteBundles AllBundles() const;

 private:
  std::map<std::string, std::shared_ptr<const RemoteBundle>> bundles;
  std::map<std::string, Place, std::less<>> places;
};

}  // namespace engine
