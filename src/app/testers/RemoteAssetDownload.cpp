#include "app/testers/RemoteAssetDownload.h"

#include "app/testers/RemoteCheckUtils.h"
#include "content/remote/ZMRemoteContentLogger.h"
#include "content/remote/ZMRemoteContentManager.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/window/WindowEvents.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "lesson/runner/modules/LessonModule.h"

namespace Inkleaf {

using engine::RemoteContent;
using engine::Task;
using Manager = ZM::Common::RemoteContent::ZMRemoteContentManager;

namespace {

/// Loads an asset for a check and releases it again. Throws if it can't be downloaded or read.
template <class T>
Task<engine::Asset<T>> Load(std::string address) {
  const engine::Asset<T> asset = co_await RemoteContent::Get().Load<T>(address);
  RemoteContent::Get().Release(asset);
  co_return asset;
}

/// Returns whether the asset has no faults.
Task<bool> Check(std::string address) {
  if (address.ends_with(".template")) {
    const auto asset = co_await Load<engine::Template>(address);
    co_return RemoteCheckUtils::CheckTemplate(*asset);
  }
  if (address.ends_with(".asset")) {
    const auto asset = co_await Load<engine::DataAsset>(address);
    const auto* module = dynamic_cast<const LessonModule*>(asset.Get());
    co_return !module || RemoteCheckUtils::CheckLessonModule(*module, address);
  }
  (void)co_await Load<engine::VectorPicture>(address);
  co_return true;
}

}  // namespace

void RemoteAssetDownload::OpenRemoteWindows() {
  if (!engine::World::Get().Find<RemoteWindows>()) engine::Make("RemoteWindows");
}

void RemoteWindows::OnCreated() {
  engine::World::Get().scenes.Keep(Object());
  ZM::Base::ZMBaseTestMode::Instance().OnTestModeToggled.Add(this, [this](bool isOn) {
    if (!isOn) Close();
  });
  UpdateProgress("", 0);
}

void RemoteWindows::UpdateProgress(const std::string& name, float part) {
  assetName->SetText(name);
  progress->SetFill(part);
}

void RemoteWindows::Run() {
  if (!std::exchange(running, true)) Start(DownloadAsset(weekId->Text()));
}

engine::Routine RemoteWindows::DownloadAsset(std::string week) {
  report.StartTestReport("AssetDownload");
  report.SetState("GetAssetPath");
  const std::vector<std::string> all = RemoteCheckUtils::GetAssetPath(week);
  int failCount = 0;
  float done = 0;
  co_await Manager::InitializeAsync();
  for (const char* kind : {".template", ".asset", ""}) {
    report.SetState(*kind ? std::string("Loading *") + kind : "Loading pictures");
    for (const std::string& address : all) {
      const bool isOther = !address.ends_with(".template") && !address.ends_with(".asset");
      if (*kind ? !address.ends_with(kind) : !isOther) continue;
      UpdateProgress(address, done++ / static_cast<float>(all.size()));
      try {
        if (!co_await Check(address)) ++failCount;
      } catch (const std::exception& error) {
        ++failCount;
        engine::log::Error("{} can't be loaded: {}", address, error.what());
      }
      ZM::Common::RemoteContent::ZMRemoteContentLogger::Log("Loaded " + address);
    }
  }
  co_await engine::NextFrame();  // so that the last lines of the log are included
  report.ReportBundleLoadResult(failCount == 0);
  report.AddLog(fmt::format(" fail count = {}, all count = {}", failCount, all.size()));
  Close();
}

void DownloadSizeTest::OnStarted() {
  Manager::InitializeAsync().Forget();
  engine::WindowEvents::Instance().onEvent.Add(this, [this](const engine::WindowEvent& event) {
    if (event.kind == engine::WindowEvent::Kind::KeyUp && event.key == "Return") Ask();
  });
}

void DownloadSizeTest::Ask() {
  Manager::GetDownloadSizeAsync({address})->OnComplete.Add(this, [this](const auto& handle) {
    using ZM::Common::RemoteContent::ZMRemoteContentLogger;
    const float size = handle.Result();
    ZMRemoteContentLogger::Log((size > 0 ? fmt::format("Content requires to download bundle of {}Mb. Content: ", size)
                                         : std::string("Content already downloaded and ready to load. Content: ")) +
                               "\n " + address);
  });
}

}  // namespace Inkleaf
