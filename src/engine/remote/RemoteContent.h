#pragma once

#include "engine/assets/Prefetch.h"
#include "engine/assets/Template.h"
#include "engine/remote/BundleCache.h"
#include "engine/remote/RemoteDownload.h"
#include "engine/routine/Task.h"

#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace engine {

/// Content that isn't shipped with the application. It is found by address, downloaded in bundles and kept on the
/// device. Resources finds the files of a loaded bundle like those of assets/.
class RemoteContent : public Owner {
 public:
  static RemoteContent& Get();
  ~RemoteContent() override;

  /// Sets the content's address ("https://…/content") and the folder in which it is stored.
  void SetSource(std::string address, std::filesystem::path folder);

  /// Loads the newest catalogue, or the stored one if there is no connection. Fails if there is neither.
  Task<> Begin();
  /// Call this once everything that a start needs from the current catalogue is on the device. Downloads new versions
  /// of the other bundles that the device has, then stores the catalogue and deletes the old versions.
  Task<> Keep();
  /// If something from the newest catalogue can't be loaded: returns to the stored catalogue. Returns false if that is
  /// already in use, or if some of its content for these addresses isn't on the device.
  bool FallBack(const std::vector<std::string>& needed);
  /// If only these addresses can't be loaded: uses their previous version until the next start. Returns false if that
  /// isn't completely on the device.
  bool UseOlder(const std::vector<std::string>& addresses);
  /// Whether there is a newer catalogue than the one in use, so that a restart would bring new content.
  Task<bool> HasUpdate();

  bool Knows(std::string_view address) const { return current.catalogue && current.catalogue->Knows(address); }
  /// Whether the file at that address is of the kind of that folder, such as "templates". Throws if there is nothing
  /// at the address.
  bool LiesIn(std::string_view address, std::string_view folder) const;
  /// Bytes to download before these addresses can be used. Throws when there is nothing at one of them.
  std::uint64_t DownloadSize(const std::vector<std::string>& addresses);
  RemoteDownload Download(const std::vector<std::string>& addresses);
  /// Whether a download is running.
  bool IsDownloading() const;

  /// Downloads missing bundles, verifies them, and adds them to Resources.
  Task<> Prepare(std::vector<std::string> addresses);
  /// Prepares and reads one asset. It stays loaded until it was released as often as it was loaded.
  template <class T>
  Task<Asset<T>> Load(std::string address) {
    co_await Prepare(std::vector{address});
    const Asset<T> asset = co_await Prefetch::Load<T>(PathOf(address, AssetKind<T>::folder));
    if (!asset) ThrowUnreadable(address);
    Hold(asset.Share());
    co_return asset;
  }
  template <class T>
  void Release(const Asset<T>& asset) {
    Release(asset.Get());
  }
  /// An instance of the template at that address. Fails if the parent is destroyed before it is loaded.
  Task<Ref<SceneObject>> Instantiate(std::string address, Ref<SceneObject> parent = nullptr);

  /// Deletes the downloads for these addresses.
  void Forget(const std::vector<std::string>& addresses);
  /// The folder with a subfolder for each bundle on this device.
  const std::filesystem::path& CacheFolder() const { return cache.Folder(); }

 private:
  using Fetch = RemoteDownload::Fetch;

  /// A catalogue, and the text that it was read from.
  struct Edition {
    std::string text;
    std::shared_ptr<const RemoteCatalogue> catalogue;
  };
  static Task<Edition> Read(std::string text);
  /// Returns an empty edition if the newest one is already in use.
  Task<Edition> FetchNewest();

  /// Stores an edition for the next start. False if it can't be written.
  Task<bool> Store(Edition edition);

  const RemoteCatalogue& Catalogue() const;
  RemoteBundles BundlesOf(const std::vector<std::string>& addresses);
  RemoteBundles Missing(const std::vector<std::string>& addresses);
  /// Whether an older version of a bundle can serve these addresses.
  bool Serves(const RemoteBundle& older, const std::vector<std::string>& addresses) const;
  Task<> Run(std::shared_ptr<RemoteDownload::State> state, RemoteBundles missing);
  std::shared_ptr<Fetch> FetchOf(const std::shared_ptr<const RemoteBundle>& bundle);
  void Mount(const RemoteBundle& bundle);

  std::string PathOf(std::string_view address, std::string_view folder) const;
  [[noreturn]] static void ThrowUnreadable(std::string_view address);
  void Hold(std::shared_ptr<void> asset);
  void Release(const void* asset);

  std::string source;
  std::filesystem::path catalogueFile;
  BundleCache cache{{}};
  Edition current, kept;
  std::string passedOver;  // the text of the catalogue that FallBack left; HasUpdate ignores it
  std::map<std::string, std::shared_ptr<const RemoteBundle>> standIns;  // older versions in use by UseOlder, by name

  std::map<std::string, std::weak_ptr<Fetch>> fetches;   // by digest
  std::set<std::string> whole;                           // digests of the files that were verified in this run
  std::map<std::string, std::filesystem::path> mounted;  // by name
  std::map<const void*, std::pair<std::shared_ptr<void>, int>> held;
};

}  // namespace engine
