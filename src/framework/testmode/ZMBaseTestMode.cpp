#include "framework/testmode/ZMBaseTestMode.h"

#include "common/log/ZMLogger.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/testmode/ZMBaseTestModeControls.h"
#include "framework/testmode/ZMTestModeConnector.h"

namespace ZM::Base {
namespace {

using engine::Time;

constexpr double kPermissionTimeOut = 6;

void Log(std::string_view message) { ZMLogger::Log("<color=yellow>ZMBaseTestMode</color>", message); }

}  // namespace

ZMBaseTestMode& ZMBaseTestMode::Instance() { return engine::World::Get().Persistent<ZMBaseTestMode>("ZMBaseTestMode"); }

void ZMBaseTestMode::Initialize() {
  Log("Initializing!");
  data.Load();
  if (!controls) MakeControls();  // the root may begin anew
  if (data.Data()._isTestModeEnabled) {
    permission = PermissionStatus::Allowed;
    ShowControls();
  } else {
    Log("Starting permission request.");
    Start(RequestPermission());
  }
  ZMTestModeConnector::Instance().FetchExternalTestModeEvent();
  OnTestModeToggled(data.Data()._isTestModeEnabled);
}

void ZMBaseTestMode::MakeControls() {
  auto& panel = engine::SceneObject::Make("ZMBaseTestModeControls", &Object()).Add<ZMBaseTestModeControls>();
  panel.OnClickTestModeToggle.Add(this, &ZMBaseTestMode::HandleToggleClicked);
  panel.OnClickTestModeCloseButton.Add(this, &ZMBaseTestMode::HandleCloseClicked);
  panel.OnTierSelected.Add(this, &ZMBaseTestMode::HandleTierSelected);
  panel.OnForcedRegionSelected.Add(this, &ZMBaseTestMode::HandleForcedRegionSelected);
  panel.Initialize();
  controls = &panel;
  ZMTestModeConnector::Instance().OnExternalTestModeTriggered.Add(this,
                                                                  &ZMBaseTestMode::HandleExternalTestModeTriggered);
}

void ZMBaseTestMode::OnPause(bool paused) {
  if (!paused && controls) ZMTestModeConnector::Instance().FetchExternalTestModeEvent();
}

engine::Routine ZMBaseTestMode::RequestPermission() {
  const ZMBaseServers::TestMode from = ZMBaseServers::Get().testMode;
  if (from.server.empty()) {
    HandlePermissionRequestComplete(false);
    co_return;
  }
  const auto now = engine::WallClock::Now().time_since_epoch().count();  // so that no cache answers
  const auto request = engine::WebClient::Get().Send(
      engine::WebRequest::Get(fmt::format("{}/test_mode.txt?no_cache={}", from.server, now)));
  co_await engine::NextFrame();
  const double end = Time::Now() + kPermissionTimeOut;
  co_await engine::Until([request, end] { return request->IsDone() || Time::Now() > end; });
  if (!request->IsDone()) {
    Log("Permission request timed out.");
    request->Abort();
    HandlePermissionRequestComplete(false);
    co_return;
  }
  if (!request->Error().empty()) Log("Permission request failed.");
  HandlePermissionRequestComplete(request->Error().empty() && request->Text() == from.phrase);
}

void ZMBaseTestMode::HandlePermissionRequestComplete(bool isAllowed) {
  Log("Permission request completed.");
  permission = isAllowed ? PermissionStatus::Allowed : PermissionStatus::Disallowed;
  if (!isAllowed) return;
  Log("Enabling controls.");
  ShowControls();
}

void ZMBaseTestMode::ShowControls() {
  controls->EnableControls(ZMBaseTestModeDataManager::IsForcedModeOn());
  controls->DisplayTestMode(data.Data());
}

void ZMBaseTestMode::HandleExternalTestModeTriggered() {
  data.SetIsEnabled(true);
  ShowControls();
  OnTestModeToggled(true);
}

void ZMBaseTestMode::HandleToggleClicked() {
  Log("Toggled!");
  data.SetIsEnabled(!data.Data()._isTestModeEnabled);
  controls->DisplayTestMode(data.Data());
  OnTestModeToggled(data.Data()._isTestModeEnabled);
}

void ZMBaseTestMode::HandleCloseClicked() {
  Log("Closing controls.");
  controls->DisableControls(false);
  OnTestModeHidden();
}

void ZMBaseTestMode::HandleTierSelected(ZMBaseTestModeTierType) {}
void ZMBaseTestMode::HandleForcedRegionSelected(ZMBaseTestModeForcedRegion) {}
void ZMBaseTestMode::QuitWith(ZMBaseTestModeTierType, ZMBaseTestModeForcedRegion) {}

}  // namespace ZM::Base
