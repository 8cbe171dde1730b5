#pragma once

#include "content/remote/ZMAsyncOperationHandle.h"
#include "engine/remote/RemoteContent.h"
#include "engine/scene/Scene.h"

#include <string>
#include <vector>

namespace ZM::Common::RemoteContent {

struct AssetLoadingResult {
  bool Succeedded = false;  // it is on the device; false where the user declined
  bool DoneInBackground = false;
};

/// The engine's remote content with a user interface: asks before a download, shows the progress, and reports errors.
/// A key is an address.
class ZMRemoteContentManager {
 public:
  using Keys = std::vector<std::string>;

  /// Loads the list of available content. All other methods do so automatically; after an error it is tried again.
  static engine::Task<> InitializeAsync();
  /// Lets the next operation load the list of available content again. Call it only during a start, while no content is
  /// in use.
  static void Renew();
  /// "production", "preview" or "staging", as test mode has chosen.
  static std::string RemoteContentTier();
  /// The folder of all downloads.
  static std::filesystem::path Folder();

  /// Asks the user and downloads, if something isn't on the device. With `olderWillDo`, the previous version is
  /// accepted if the newest one isn't available.
  static ZMAsyncOperation<AssetLoadingResult> PrepareContentForLoadAsync(Keys keys, bool olderWillDo = false);
  static ZMAsyncOperation<bool> VerifyContentOnDiskAsync(Keys keys);
  /// The size in megabytes.
  static ZMAsyncOperation<float> GetDownloadSizeAsync(Keys keys);

  /// Without `verifyContentOnDisk`, missing content is downloaded without asking or showing it. An asset of another
  /// type returns null.
  template <class T>
  static ZMAsyncOperation<engine::Asset<T>> LoadContentAsync(const std::string& key, bool verifyContentOnDisk) {
    const auto handle = std::make_shared<ZMAsyncOperationHandle<engine::Asset<T>>>();
    return Handle(Load<T>(key, verifyContentOnDisk ? Prepare({key}, ProgressOf(handle)) : Preparation()), handle);
  }
  static ZMAsyncOperation<engine::Ref<engine::SceneObject>> InstantiateAsync(const std::string& key,
                                                                             engine::SceneObject* parent = nullptr);
  static ZMAsyncOperation<engine::Ref<engine::SceneObject>> InstantiateAsync(const std::string& key, glm::vec3 position,
                                                                             glm::quat rotation);
  /// The key of a template in a bundle's "scenes" folder.
  static ZMAsyncOperation<engine::Scene*> LoadSceneAsync(const std::string& key, engine::SceneMode mode);

  // These block until they are done, show nothing, and throw if they fail.
  template <class T>
  static engine::Asset<T> LoadContent(const std::string& key) {
    return Load<T>(key, Preparation()).Wait();
  }
  /// Returns only the assets of type T.
  template <class T>
  static std::vector<engine::Asset<T>> LoadContent(const Keys& keys, engine::Callback<engine::Asset<T>> onLoaded) {
    std::vector<engine::Asset<T>> all;
    for (const std::string& key : keys) {
      if (const auto asset = LoadContent<T>(key)) onLoaded(all.emplace_back(asset));
    }
    return all;
  }
  static engine::SceneObject& Instantiate(const std::string& key);
  static engine::Scene& LoadScene(const std::string& key, engine::SceneMode mode);

  /// Call this once for each load.
  template <class T>
  static void Release(const engine::Asset<T>& asset) {
    engine::RemoteContent::Get().Release(asset);
  }
  static void DeleteCache(const Keys& keys) { engine::RemoteContent::Get().Forget(keys); }
  /// How many downloads the user has moved to the background so far. Code that waits for a download can stop waiting
  /// when this rises.
  static int DownloadsSentToBackground();
  /// Cancels all operations. Their handles fail, but no error is shown. Everything downloaded so far is kept.
  static void KillAllTasks();

 private:
  using Preparation = engine::Task<AssetLoadingResult>;

  static Preparation Prepare(Keys keys, engine::Callback<float> progress);
  static void Report(std::exception_ptr error);
  /// KillAllTasks will call `cancel`, as long as the operation isn't `over`.
  static void Track(std::function<bool()> over, std::function<void()> cancel);

  template <class T>
  static engine::Task<T> Tracked(engine::Task<T> task) {
    Track([task] { return task.IsDone(); }, [task] { task.Cancel(); });
    return task;
  }

  template <class T>
  static engine::Callback<float> ProgressOf(const ZMAsyncOperation<T>& handle) {
    return {handle.get(), [to = handle.get()](float progress) { to->Progress = progress; }};
  }

  template <class T>
  static ZMAsyncOperation<T> Handle(engine::Task<T> task,
                                    ZMAsyncOperation<T> handle = std::make_shared<ZMAsyncOperationHandle<T>>()) {
    handle->OnFailed.Add(handle.get(), [](const auto& failed) { Report(failed.OperationException()); });
    handle->HandleOperation(Tracked(std::move(task)));
    return handle;
  }

  template <class T>
  static engine::Task<engine::Asset<T>> Load(std::string key, Preparation preparation) {
    if (preparation) (void)co_await preparation;
    co_await InitializeAsync();
    engine::RemoteContent& content = engine::RemoteContent::Get();
    if (!content.LiesIn(key, engine::AssetKind<T>::folder)) co_return nullptr;
    if constexpr (std::is_base_of_v<engine::DataAsset, T>) {
      const auto data = co_await content.Load<engine::DataAsset>(key);
      if (auto as = std::dynamic_pointer_cast<T>(data.Share())) co_return engine::Asset<T>(std::move(as), data.Path());
      content.Release(data);
      co_return nullptr;
    } else {
      co_return co_await content.Load<T>(key);
    }
  }
};

}  // namespace ZM::Common::RemoteContent
