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

/// What isn't shipped with the application: found by address, downloaded in bundles and kept on this
/// device. Once a bundle is in use, its files are found by Resources like those of assets/.
class RemoteContent : public Owner {
 public:
  static RemoteContent& Get();
  ~RemoteContent() override;

  /// Where it comes from ("https://…/content") and the folder in which it is kept.
  void SetSource(std::string address, std::filesystem::path folder);

  /// Gets the newest catalogue, or without a connection the one of the last time. Fails when there is neither.
  Task<> Begin();
  /// Looks for a newer catalogue; true when there was one. What is in use stays as it is.
  Task<bool> Update();

  bool Knows(std::string_view address) const { return catalogue && catalogue->Knows(address); }
  /// Whether it is of the kind that lies in that folder: "templates". Throws when there is nothing at the address.
  bool LiesIn(std::string_view address, std::string_view folder) const;
  /// Bytes to download before these addresses can be used. Throws when there is nothing at one of them.
  std::uint64_t DownloadSize(const std::vector<std::string>& addresses) const;
  RemoteDownload Download(const std::vector<std::string>& addresses);

  /// Downloads what is missing, checks that it is whole, and lets Resources find it.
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
  /// A copy of the template at that address. Fails when the parent is gone before it is there.
  Task<Ref<SceneObject>> Instantiate(std::string address, Ref<SceneObject> parent = nullptr);

  /// Deletes what was downloaded for these addresses.
  void Forget(const std::vector<std::string>& addresses);
  /// A folder for each bundle that is on this device.
  const std::filesystem::path& CacheFolder() const { return cache.Folder(); }

 private:
  using Fetch = RemoteDownload::Fetch;

  const RemoteCatalogue& Catalogue() const;
  RemoteBundles Missing(const std::vector<std::string>& addresses) const;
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
  std::string catalogueText;
  std::shared_ptr<const RemoteCatalogue> catalogue;

  std::map<std::string, std::weak_ptr<Fetch>> fetches;   // by digest
  std::set<std::string> whole;                           // digests of those that were checked in this run
  std::map<std::string, std::filesystem::path> mounted;  // by name
  std::map<const void*, std::pair<std::shared_ptr<void>, int>> held;
};

}  // namespace engine
