#pragma once

#include "engine/remote/RemoteCatalogue.h"

#include <filesystem>

namespace engine {

/// The bundles that are on this device: a folder for each, in it one named by its digest that holds the
/// files. A download grows beside it, is checked, unpacked and only then gets that name; so a crash at any
/// moment leaves nothing that could be taken for a whole bundle.
class BundleCache {
 public:
  explicit BundleCache(std::filesystem::path folder) : folder(std::move(folder)) {}

  const std::filesystem::path& Folder() const { return folder; }
  bool Holds(const RemoteBundle& bundle) const;
  bool HoldsOlder(const RemoteBundle& bundle) const;
  std::filesystem::path FilesOf(const RemoteBundle& bundle) const { return folder / bundle.name / bundle.digest; }
  /// The file of an unfinished download, which can be continued. Creates its folder.
  std::filesystem::path PartOf(const RemoteBundle& bundle) const;

  // These functions are slow and may run on any thread. They throw an error with the reason if they fail.

  /// Unpacks a finished download beside older versions. A damaged download is deleted; if the disk is full, it is kept
  /// for the next attempt.
  void Unpack(const RemoteBundle& bundle) const;
  /// Makes sure that all files are as the catalogue says. If not, deletes them.
  void Check(const RemoteBundle& bundle) const;

  void Remove(const RemoteBundle& bundle) const;
  /// Deletes all other versions of these bundles.
  void RemoveOlder(const RemoteBundles& bundles) const;

 private:
  std::filesystem::path folder;
};

}  // namespace engine
