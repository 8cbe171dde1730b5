/*
 * Decides when the test mode controls appear and carries out what is chosen in them. Initialize
 * shows them at once if the saved data has test mode on; otherwise a routine asks a server for
 * permission. A trigger from the companion application switches test mode on without waiting for
 * that answer. The choice of a tier or region is confirmed by a popup, then saved, and takes
 * effect after the application has quit and been started again.
 */
#include "framework/testmode/ZMBaseTestMode.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"
#include "engine/fields/Enum.h"
#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"
#include "framework/testmode/ZMBaseTestModeControls.h"
#include "framework/testmode/ZMTestModeConnector.h"

namespace ZM::Base {
namespace {

using Tier = ZMBaseTestModeTierType;
using Region = ZMBaseTestModeForcedRegion;

constexpr double kPermissionTimeOut = 6;
constexpr const char* kFaces[] = {
    "(╯°□°）╯︵ ┻━┻", "ლ(ಠ_ಠლ)", "ლ(╥﹏╥ლ)", "(╬ Ò ‸ Ó)", "щ(ºДºщ)", "( ؕؔʘ̥̥̥̥ ه ؔؕʘ̥̥̥̥ )?", "ヽ༼ ಠ益ಠ ༽ﾉ", "(ノಠ益ಠ)ノ",
};
constexpr auto kShrug = "d=====(￣▽￣*)b";

void Log(std::string_view message) { ZMLogger::Log("<color=yellow>ZMBaseTestMode</color>", message); }

}  // namespace

ZMBaseTestMode& ZMBaseTestMode::Instance() { return engine::World::Get().Persistent<ZMBaseTestMode>("ZMBaseTestMode"); }

void ZMBaseTestMode::Initialize() {
  Log("Initializing!");
  data.Load();
  auto& companion = ZMTestModeConnector::Instance().OnExternalTestModeTriggered;
  companion.RemoveAllOf(this);  // the root may initialise again
  companion.Add(this, &ZMBaseTestMode::HandleExternalTestModeTriggered);
  if (data.Data()._isTestModeEnabled) {
    // Saved data with test mode on counts as permission, so no request is sent on this start.
    permission = PermissionStatus::Allowed;
    ShowControls();
  } else {
    Log("Starting permission request.");
    Start(RequestPermission());
  }
  // Comes after the handler was added, so that a trigger raised by this fetch isn't missed.
  ZMTestModeConnector::Instance().FetchExternalTestModeEvent();
  // Raised even if nothing has changed, so that listeners learn the starting state.
  OnTestModeToggled(data.Data()._isTestModeEnabled);
}

// Called only while controls is empty, so the panel's handlers are added once, however often
// ShowControls runs. Without permission or a trigger the panel is never built.
void ZMBaseTestMode::MakeControls() {
  auto& panel = engine::Make<ZMBaseTestModeControls>("ZMBaseTestModeControls", &Object());
  panel.OnClickTestModeToggle.Add(this, &ZMBaseTestMode::HandleToggleClicked);
  panel.OnClickTestModeCloseButton.Add(this, &ZMBaseTestMode::HandleCloseClicked);
  panel.OnTierSelected.Add(this, &ZMBaseTestMode::HandleTierSelected);
  panel.OnForcedRegionSelected.Add(this, &ZMBaseTestMode::HandleForcedRegionSelected);
  panel.Initialize();
  controls = &panel;
}

void ZMBaseTestMode::OnPause(bool paused) {
  // Picks up an action that was chosen in the companion while this application was in the
  // background.
  if (!paused) ZMTestModeConnector::Instance().FetchExternalTestModeEvent();
}

engine::Routine ZMBaseTestMode::RequestPermission() {
  const ZMBaseServers::TestMode from = ZMBaseServers::Get().testMode;
  // Without a configured server the answer is a refusal, and nothing is sent.
  if (from.server.empty()) {
    HandlePermissionRequestComplete(false);
    co_return;
  }
  const auto now = engine::WallClock::Now().time_since_epoch().count();  // prevents an answer from a cache
  const auto request = engine::WebClient::Get().Send(
      engine::WebRequest::Get(fmt::format("{}/test_mode.txt?no_cache={}", from.server, now)));
  co_await engine::NextFrame();
  // Until gives false if the time runs out before the request is done. The request is then
  // aborted, as its answer would no longer be used, and the result is a refusal.
  if (!co_await engine::Until([request] { return request->IsDone(); }, kPermissionTimeOut)) {
    Log("Permission request timed out.");
    request->Abort();
    HandlePermissionRequestComplete(false);
    co_return;
  }
  if (!request->Error().empty()) Log("Permission request failed.");
  // The whole answer must equal the configured phrase. An error or any other text counts as a
  // refusal.
  HandlePermissionRequestComplete(request->Error().empty() && request->Text() == from.phrase);
}

void ZMBaseTestMode::HandlePermissionRequestComplete(bool isAllowed) {
  Log("Permission request completed.");
  permission = isAllowed ? PermissionStatus::Allowed : PermissionStatus::Disallowed;
  // A refusal hides nothing: if the companion triggered test mode while the request was under way,
  // its controls stay.
  if (!isAllowed) return;
  Log("Enabling controls.");
  ShowControls();
}

void ZMBaseTestMode::ShowControls() {
  // May run several times, for example after a trigger and again after a late permission. The
  // panel is then reused and only its display is refreshed.
  if (!controls) MakeControls();
  controls->EnableControls(ZMBaseTestModeDataManager::IsForcedModeOn());
  controls->DisplayTestMode(data.Data());
}

void ZMBaseTestMode::HandleExternalTestModeTriggered() {
  // Stored first, because ShowControls displays the stored data.
  data.SetIsEnabled(true);
  ShowControls();
  OnTestModeToggled(true);
}

void ZMBaseTestMode::HandleToggleClicked() {
  Log("Toggled!");
  // Flipped before the two calls below, which both read the new value.
  data.SetIsEnabled(!data.Data()._isTestModeEnabled);
  controls->DisplayTestMode(data.Data());
  OnTestModeToggled(data.Data()._isTestModeEnabled);
}

// Only hides the panel. Test mode itself stays as it was, and the saved data isn't touched.
void ZMBaseTestMode::HandleCloseClicked() {
  Log("Closing controls.");
  controls->DisableControls(false);
  OnTestModeHidden();
}

void ZMBaseTestMode::HandleTierSelected(ZMBaseTestModeTierType tier) {
  const std::string name = engine::EnumName(tier);
  Log("Selecting Tier " + name + ".");
  controls->DisableControls(false);
  // The bound is the number of faces, 8, so this relies on Int leaving out its upper bound: the
  // valid indices are 0 to 7.
  const char* face = kFaces[engine::Random::Int(0, static_cast<int>(std::size(kFaces)))];
  // The popup has one button and onClosed ignores its argument, so closing it in either way saves
  // and quits. Production clears the forced region, while the other tiers keep the current one.
  // Without a popups module onClosed is never called, so nothing is saved and the application goes
  // on.
  ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = "This app is going to quit now. The next time you open it, Test Mode is going to be set to the " +
                  name + " tier.\n\n" + face,
       .rightButton = "Oh ok!",
       .isScalable = true,
       .onClosed = Bind(
           this, [this, tier](bool) { QuitWith(tier, tier == Tier::Production ? Region::None : ForcedRegion()); })});
}

void ZMBaseTestMode::HandleForcedRegionSelected(ZMBaseTestModeForcedRegion region) {
  const std::string name = engine::EnumName(region);
  Log("Selecting Forced Region: " + name);
  controls->DisableControls(false);
  // Removing the forced region keeps the current tier, so there is nothing to ask and one button
  // is enough.
  if (region == Region::None) {
    ZMBasePopupsProxyManager::Instance().ShowPopup(
        {.message = fmt::format("This app is going to quit now and your location will be used to determine your region "
                                "on the next launch in the <color=yellow>{}</color> environment. \n\n{}",
                                engine::EnumName(TierType()), kShrug),
         .rightButton = "OK",
         .isScalable = true,
         .onClosed = Bind(this, [this](bool) { QuitWith(TierType(), Region::None); })});
    return;
  }
  // A forced region needs a tier to go with it, and the two buttons choose it: right gives
  // Preview, left gives Staging. Production isn't offered, in line with HandleTierSelected, which
  // clears the region for that tier.
  ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = fmt::format("This app is going to quit now. Please select which environment you'd like to use with "
                              "the region <color=orange>{}</color>. \n\n{}",
                              name, kShrug),
       .rightButton = "Preview",
       .leftButton = "Staging",
       .isScalable = true,
       .onClosed =
           Bind(this, [this, region](bool isRight) { QuitWith(isRight ? Tier::Preview : Tier::Staging, region); })});
}

/// The servers can't change during a run, so the application quits; the next start uses the new ones from its first
/// request on.
void ZMBaseTestMode::QuitWith(ZMBaseTestModeTierType tier, ZMBaseTestModeForcedRegion region) {
  // Tier and region are stored together and before Quit, so the next start doesn't combine a new
  // tier with an old region.
  data.SetTierType(tier);
  data.SetForcedRegion(region);
  engine::Application::Quit();
}

}  // namespace ZM::Base
