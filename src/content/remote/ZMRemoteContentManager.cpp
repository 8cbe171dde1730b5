#include "content/remote/ZMRemoteContentManager.h"

#include "content/remote/ZMRemoteContentLocalization.h"
#include "content/remote/ZMRemoteContentLogger.h"
#include "content/remote/ZMRemoteContentUIGeneric.h"
#include "engine/assets/Prefetch.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/testmode/ZMBaseTestMode.h"

#include <fmt/ranges.h>

using engine::Ref;
using engine::SceneObject;
using engine::Task;
using engine::World;

namespace ZM::Common::RemoteContent {
namespace {

using Keys = ZMRemoteContentManager::Keys;
using Logger = ZMRemoteContentLogger;

constexpr double kProgressInterval = 0.025;

engine::RemoteContent& Content() { return engine::RemoteContent::Get(); }

struct ShownDownload;

struct State : engine::Owner {
  struct Operation {
    std::function<bool()> over;
    std::function<void()> cancel;
  };

  Task<> initialization;
  std::vector<Operation> operations;
  std::unique_ptr<IZMRemoteContentUI> userInterface;
  Ref<engine::Owner> onScreen;  // of several downloads, the one whose progress is shown
  int sentToBackground = 0;
  std::vector<ShownDownload*> downloads;  // that are running

  static State& Get() { return World::Get().Part<State>(); }
  State() { World::Get().onQuit.Add(&ZMRemoteContentManager::KillAllTasks); }
};

IZMRemoteContentUI& UI() {
  auto& chosen = State::Get().userInterface;
  if (chosen) return *chosen;
  auto all = engine::Classes::MakeAll<IZMRemoteContentUI>();
  chosen = all.empty() ? std::make_unique<ZMRemoteContentUIGeneric>() : std::move(all.front());
  if (all.size() > 1) {
    Logger::LogError("Warning, multiple implementations of custom remote content UI found, using " + chosen->Label());
  }
  return *chosen;
}

Task<> Initialize() {
  Logger::Log("Not initialized,  waiting until initialization is done.");
  const auto& servers = Base::ZMBaseServers::Get();
  const std::string source = fmt::format(fmt::runtime(servers.Address(servers.content)),
                                         fmt::arg("tier", ZMRemoteContentManager::RemoteContentTier()));
  Content().SetSource(source, ZMRemoteContentManager::Folder());
  ZMRemoteContentLocalization::Initialize();
  co_await Content().Begin();
  Logger::Log("Initialization is done.");
}

/// Shows the waiting sign while initialising, if that takes time.
Task<> InitializeVisibly() {
  const Task<> initialization = ZMRemoteContentManager::InitializeAsync();
  if (!initialization.IsDone()) {
    UI().DisplayGenericLoading();
    initialization.Then(Bind(&UI(), &IZMRemoteContentUI::Hide));
  }
  return initialization;
}

float SizeInMb(const Keys& keys) {
  const float size = static_cast<float>(Content().DownloadSize(keys)) / 1e6f;
  Logger::Log(fmt::format("Content {}. Content: \n {}",
                          size > 0 ? fmt::format("requires to download bundle of {}Mb", size)
                                   : std::string("already downloaded and ready to load"),
                          fmt::join(keys, "\n ")));
  return size;
}

/// A download that shows its progress on the screen. It ends when this object is destroyed.
struct ShownDownload : engine::Owner {
  const Keys keys;
  engine::RemoteDownload download;
  engine::Callback<float> progress;
  bool inBackground = false, isSeen = true;
  Task<> showing;

  ShownDownload(Keys wanted, engine::Callback<float> progress)
      : keys(std::move(wanted)), download(Content().Download(keys)), progress(std::move(progress)) {
    Logger::Log("Downloading dependencies for asset...");
    std::vector<ShownDownload*>& downloads = State::Get().downloads;
    if (!UI().ShowsDownloads()) {  // the next progress on the screen doesn't belong to these downloads
      for (ShownDownload* earlier : downloads) earlier->isSeen = false;
      State::Get().onScreen = this;
    }
    downloads.push_back(this);
    UI().DisplayDownloadProgress(Bind(this, [this] {
      if (!std::exchange(inBackground, true)) ++State::Get().sentToBackground;
    }));
    showing = KeepShowing();
  }
  ~ShownDownload() override {
    showing.Cancel();
    download.Cancel();
    if (World::IsRunning()) std::erase(State::Get().downloads, this);
  }

  /// Whether a running download already contains everything, since the days of a week share much content.
  static bool IsUnderWay(const Keys& wanted) {
    return std::ranges::any_of(State::Get().downloads, [&](const ShownDownload* running) {
      Keys both = running->keys;
      both.insert(both.end(), wanted.begin(), wanted.end());
      return Content().DownloadSize(both) == Content().DownloadSize(running->keys);
    });
  }

  Task<> KeepShowing() {
    for (;;) {
      Show(std::min(download.Progress(), 0.999f));  // the downloaded files aren't verified yet
      co_await engine::Pause(kProgressInterval);
    }
  }
  void Show(float fraction) {
    progress(fraction);
    if (!isSeen) return;
    Ref<engine::Owner>& onScreen = State::Get().onScreen;
    if (!onScreen) onScreen = this;
    if (onScreen.Get() == this) UI().UpdateDownloadProgress(fraction);
  }
  void Hide() const {
    if (isSeen && !inBackground) UI().Hide();
  }
};

Task<AssetLoadingResult> AskAndDownload(Keys keys, engine::Callback<float> progress, bool olderWillDo) {
  co_await InitializeVisibly();
  const float size = SizeInMb(keys);
  if (size <= 0) co_return {.Succeedded = true};

  if (!ShownDownload::IsUnderWay(keys)) {
    const engine::TaskSource<bool> accepted;
    UI().DisplayDownloadRequest(size, Bind(&State::Get(), [accepted](bool yes) { accepted.Finish(yes); }));
    if (!co_await accepted.GetTask()) co_return {};
  }

  ShownDownload shown(keys, std::move(progress));
  try {
    co_await shown.download.Ended();
  } catch (const std::exception&) {
    shown.Hide();
    if (!olderWillDo || !Content().UseOlder(keys)) throw;
    co_return {.Succeedded = true};
  }
  shown.Show(1);
  UI().OnDownloadSucceeded();
  shown.Hide();
  co_return {.Succeedded = true, .DoneInBackground = shown.inBackground};
}

Task<bool> Verify(Keys keys) {
  co_await InitializeVisibly();
  co_return SizeInMb(keys) <= 0;
}

Task<float> Measure(Keys keys) {
  co_await ZMRemoteContentManager::InitializeAsync();
  co_return SizeInMb(keys);
}

/// If this is cancelled, no object is created.
Task<Ref<SceneObject>> Make(std::string key, std::function<SceneObject&(const engine::Template&)> make) {
  co_await ZMRemoteContentManager::InitializeAsync();
  const engine::Asset<engine::Template> source = co_await Content().Load<engine::Template>(key);
  Content().Release(source);
  co_return Ref<SceneObject>(&make(*source));
}

Task<engine::Scene*> Open(std::string key, engine::SceneMode mode) {
  co_await ZMRemoteContentManager::InitializeAsync();
  co_await Content().Prepare(std::vector{key});
  const std::string name = std::filesystem::path(key).stem();
  (void)co_await engine::Prefetch::Load<engine::Template>("scenes/" + name);
  if (!World::Get().scenes.Load(name, mode)) throw std::runtime_error("\"" + key + "\" is no scene");
  co_return World::Get().scenes.Find(name);
}

}  // namespace

Task<> ZMRemoteContentManager::InitializeAsync() {
  Task<>& initialization = State::Get().initialization;
  if (!initialization || initialization.Error()) initialization = Initialize();
  return initialization;
}

void ZMRemoteContentManager::Renew() { State::Get().initialization = {}; }

std::string ZMRemoteContentManager::RemoteContentTier() {
  switch (Base::ZMBaseTestMode::Instance().TierType()) {
    case Base::ZMBaseTestModeTierType::Preview: return "preview";
    case Base::ZMBaseTestModeTierType::Staging: return "staging";
    default: return "production";
  }
}

std::filesystem::path ZMRemoteContentManager::Folder() { return engine::Files::DataFolder() / "content"; }

ZMAsyncOperation<AssetLoadingResult> ZMRemoteContentManager::PrepareContentForLoadAsync(Keys keys, bool olderWillDo) {
  const auto handle = std::make_shared<ZMAsyncOperationHandle<AssetLoadingResult>>();
  return Handle(AskAndDownload(std::move(keys), ProgressOf(handle), olderWillDo), handle);
}

ZMAsyncOperation<bool> ZMRemoteContentManager::VerifyContentOnDiskAsync(Keys keys) {
  return Handle(Verify(std::move(keys)));
}

ZMAsyncOperation<float> ZMRemoteContentManager::GetDownloadSizeAsync(Keys keys) {
  return Handle(Measure(std::move(keys)));
}

ZMAsyncOperation<Ref<SceneObject>> ZMRemoteContentManager::InstantiateAsync(const std::string& key,
                                                                            SceneObject* parent) {
  return Handle(Make(key, [wanted = parent != nullptr, under = Ref<SceneObject>(parent)](const auto& source) -> auto& {
    return source.Make(wanted ? &*under : nullptr);
  }));
}

ZMAsyncOperation<Ref<SceneObject>> ZMRemoteContentManager::InstantiateAsync(const std::string& key, glm::vec3 position,
                                                                            glm::quat rotation) {
  return Handle(Make(key, [=](const engine::Template& source) -> auto& {
    SceneObject& made = source.MakeAt(position);
    made.transform.SetRotation(rotation);
    return made;
  }));
}

ZMAsyncOperation<engine::Scene*> ZMRemoteContentManager::LoadSceneAsync(const std::string& key,
                                                                        engine::SceneMode mode) {
  return Handle(Open(key, mode));
}

SceneObject& ZMRemoteContentManager::Instantiate(const std::string& key) {
  return *Make(key, [](const engine::Template& source) -> auto& { return source.Make(); }).Wait();
}

engine::Scene& ZMRemoteContentManager::LoadScene(const std::string& key, engine::SceneMode mode) {
  return *Open(key, mode).Wait();
}

int ZMRemoteContentManager::DownloadsSentToBackground() { return State::Get().sentToBackground; }

void ZMRemoteContentManager::KillAllTasks() {
  Logger::Log("Cancelling all running tasks.");
  State& state = State::Get();
  for (const State::Operation& operation : std::exchange(state.operations, {})) operation.cancel();
  if (state.userInterface) state.userInterface->Dispose();
}

ZMRemoteContentManager::Preparation ZMRemoteContentManager::Prepare(Keys keys, engine::Callback<float> progress) {
  return Tracked(AskAndDownload(std::move(keys), std::move(progress), false));
}

void ZMRemoteContentManager::Track(std::function<bool()> over, std::function<void()> cancel) {
  auto& operations = State::Get().operations;
  std::erase_if(operations, [](const State::Operation& operation) { return operation.over(); });
  operations.push_back({std::move(over), std::move(cancel)});
}

void ZMRemoteContentManager::Report(std::exception_ptr error) {
  try {
    std::rethrow_exception(error);
  } catch (const engine::Cancelled&) {
    // The operation was cancelled on purpose.
  } catch (const std::exception& failure) {
    Logger::LogError(fmt::format("Something went wrong, cancelling tasks. Error : \n{}", failure.what()));
    UI().DisplayErrorMessage(failure.what(), Bind(&UI(), &IZMRemoteContentUI::Dispose));
  }
}

}  // namespace ZM::Common::RemoteContent
