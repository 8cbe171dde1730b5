#pragma once

#include "engine/remote/RemoteCatalogue.h"

#include <filesystem>
#include <string>

namespace engine {

/// The bundles that are on this device: a folder for each, in it a file named by its digest. Downloads
/// grow in a file beside it, which takes that name only once every byte is checked; so a crash at any
/// moment leaves nothing that could be taken for a whole bundle.
class BundleCache {
 public:
  explicit BundleCache(std::filesystem::path folder) : folder(std::move(folder)) {}

  const std::filesystem::path& Folder() const { return folder; }
  bool Holds(const RemoteBundle& bundle) const;
  /// Where a download goes on; its folder is there afterwards.
  std::filesystem::path PartFile(const RemoteBundle& bundle) const;

  // These take their time and may run on any thread.

  /// Checks a finished download and keeps it, in place of older versions. Throws when a byte is wrong,
  /// and forgets the download.
  void Keep(const RemoteBundle& bundle) const;
  /// All bytes. Throws when they are not what the catalogue says, and forgets the bundle, so that it can
  /// be downloaded again.
  std::string Read(const RemoteBundle& bundle) const;

  void Remove(const RemoteBundle& bundle) const;

 private:
  std::filesystem::path FileOf(const RemoteBundle& bundle) const { return folder / bundle.name / bundle.digest; }

  std::filesystem::path folder;
};

}  // namespace engine
