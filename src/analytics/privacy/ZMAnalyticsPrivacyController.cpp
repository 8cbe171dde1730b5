/*
 * Runs the opt-out from the analytics services and the overlay that offers it. The service is
 * published once it may load and the backend data has come, in whichever order. StartOptingOut
 * calls the local adapters one by one and covers the remote ones with a single request; their
 * results meet in HandleResult, and CountDown ends the attempt with the last one. An adapter
 * leaves its list only on success, so a retry covers just those that failed.
 */
#include "analytics/privacy/ZMAnalyticsPrivacyController.h"

#include "analytics/AnalyticsRequests.h"
#include "analytics/privacy/PrivacyPages.h"
#include "analytics/privacy/ZMAnalyticsPlayerPrefs.h"
#include "analytics/privacy/ZMAnalyticsPrivacyOverlay.h"
#include "common/text/CommonTexts.h"
#include "engine/assets/Template.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "engine/input/Touches.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"
#include "framework/utilities/ZMBaseUIS.h"

using namespace engine;
using namespace ZM::Base;

namespace Inkleaf {
ENGINE_DESCRIBE(OptOutRequestData::AppsFlyerOptOutData, (), (identityValue, propertyId, apiToken))
ENGINE_DESCRIBE(OptOutRequestData::MixpanelOptOutData, (), (distinctId, projectToken))
ENGINE_DESCRIBE(OptOutRequestData::SensorsDataOptOutData, (), (distinctId, isLoginId, bundleId))
ENGINE_DESCRIBE(OptOutRequestData, (), (appsflyer, mixpanel, sensorsdata))

namespace {

using Controller = ZMAnalyticsPrivacyController;

void Log(const std::string& message) { ZMAnalyticsLogger::Log("ZMAnalyticsPrivacyController", message); }

template <class T>
auto& EventOf() {
  return ZMBaseEventAggregator::GetEvent<T>();
}

}  // namespace

void Controller::Initialize(std::vector<ILocalOptOutable*> localOptOutSDKs,
                            std::vector<IRemoteOptOutable*> remoteOptOutSDKs) {
  // A missing preference reads as 1, so analytics counts as enabled until an opt-out has stored 0.
  analyticsEnabled = Preferences::Integer(ZMAnalyticsPlayerPrefs::AnalyticsEnabledKey, 1) == 1;
  local = std::move(localOptOutSDKs);
  remote = std::move(remoteOptOutSDKs);
  if (!HasOptOutableSDKs()) {
    return Log("No Analytics SDKs available for opting out, won't show Privacy button in My Center.");
  }
  for (ILocalOptOutable* adapter : local) {
    adapter->OnOptOutSucceed.Add(this, [this](IOptOutable& one) { HandleResult(one, true); });
    adapter->OnOptOutFailed.Add(this, [this](IOptOutable& one) { HandleResult(one, false); });
  }
  EventOf<OnAllServicesCanEnable>().Subscribe(this, [this] {
    canLoadService = true;
    TryLoadService();
  });
  // Clearing serviceLoaded as well lets the service be published again when services are enabled
  // the next time.
  EventOf<OnAllServicesDisabled>().Subscribe(this, [this] { canLoadService = serviceLoaded = false; });
}

void Controller::DoOnBackendDataReceived() {
  if (!HasOptOutableSDKs()) return;
  hasCountryRequirements = true;
  TryLoadService();
  // The lists are cut only after TryLoadService, so the service can still be published when all
  // adapters have opted out already.
  std::erase_if(local, std::mem_fn(&IOptOutable::IsOptedOut));
  std::erase_if(remote, std::mem_fn(&IOptOutable::IsOptedOut));
  // The switch is off but an adapter is left, for instance one added after the earlier opt-out. It
  // is opted out without asking again.
  if (HasOptOutableSDKs() && !analyticsEnabled) StartOptingOut();
}

void Controller::TryLoadService() {
  // The exchange comes last, so serviceLoaded is set only when both conditions hold, and a second
  // call publishes nothing.
  if (!canLoadService || !hasCountryRequirements || std::exchange(serviceLoaded, true)) return;
  EventOf<OnSecondaryServiceInitialized>().Publish(ServiceName, ServiceOrder, Make("ZMAnalyticsPrivacyButtonContent"),
                                                   Bind(this, &Controller::OpenOverlay));
}

bool Controller::IsOnScreen() const { return static_cast<bool>(overlay); }

void Controller::OpenOverlay() {
  if (overlay) return;
  // A square screen gets the portrait layout.
  overlay = &Make<ZMAnalyticsPrivacyOverlay>(Screen::Size().x > Screen::Size().y ? "ZMAnalyticsPrivacyOverlayLandscape"
                                                                                 : "ZMAnalyticsPrivacyOverlayPortrait");
  overlay->OnOptOutButtonPressed.Add(this, &Controller::StartOptingOut);
  overlay->OnCloseButtonPressed.Add(this, &Controller::HandleOverlayClosed);
  overlay->OnPrivacyPolicyTextClicked.Add(+[] { PrivacyPages::Instance().Open(ZMPrivacyPolicy::GetURL(), {}); });
  // Remembered so that HandleOverlayClosed can restore the earlier setting instead of just turning
  // it on.
  multiTouchEnabled = Touches::IsMultiTouch();
  Touches::SetMultiTouch(false);
  // Closing the overlay doesn't end a running attempt, so an overlay opened meanwhile must show
  // its progress.
  if (awaited) {
    overlay->ShowOptOutProcessingScreen();
  } else if (analyticsEnabled || HasOptOutableSDKs()) {
    overlay->ShowOptOutScreen();
  } else {
    // Reached only if the switch is off and no adapter is left to opt out.
    overlay->ShowOptOutSuccessfulScreen();
  }
  EventOf<OnServiceOpened>().Publish(ServiceName);
  EventOf<OnModuleOnScreenEvent>().Publish("ZMAnalytics", true);
}

void Controller::HandleOverlayClosed() {
  Touches::SetMultiTouch(multiTouchEnabled);
  overlay = nullptr;
  EventOf<OnServiceClosed>().Publish(ServiceName);
  EventOf<OnModuleOnScreenEvent>().Publish("ZMAnalytics", false);
}

void Controller::StartOptingOut() {
  // A nonzero count means that an attempt is running, and a second one would overwrite its count.
  if (awaited) return;
  Files::TakeWriteError();  // clears earlier errors, so that only an error of this attempt is reported
  if (overlay) overlay->ShowOptOutProcessingScreen();
  // one more than there are services, until all have been called: some report their result at once
  awaited = local.size() + remote.size() + 1;
  // Loops over a copy, because an adapter that reports at once makes HandleResult erase it from
  // the list.
  for (ILocalOptOutable* adapter : std::vector(local)) adapter->OptOut();
  if (!remote.empty()) OptOutRemotely();
  // Takes away the extra one. With two local adapters and one remote, the count starts at 4, the
  // local results bring it to 2 and this call to 1, and the backend's answer ends the attempt.
  CountDown();
}

void Controller::OptOutRemotely() {
  if (Application::Platform() == RunPlatform::Editor) {
    Log("Opting out succeed for Editor only!");
    // No request is sent, but the adapters still stop and store their opt-outs as after a real
    // success.
    return HandleRemoteResult(true);
  }
  OptOutRequestData request;
  for (IRemoteOptOutable* adapter : remote) {
    Log("Trying to opt out of " + adapter->Label());  // never the request itself: it holds keys
    // Each adapter fills in its own part, so one request serves them all.
    adapter->OptOut(request);
  }
  AnalyticsRequests::Send(WebRequest::Post(ZMBaseUIS::GetRegionBasedUrl().value_or("") + "/ns/gdpr-optout",
                                           WriteRecord(request), "application/json"),
                          Bind(this, &Controller::HandleRemoteAnswer));
}

void Controller::HandleRemoteAnswer(WebTransfer& transfer) {
  const AnalyticsRequests::Answer answer = AnalyticsRequests::Read(transfer);
  Log(fmt::format("Opt Out Response: {} {}", answer.code, answer.msg));
  HandleRemoteResult(answer.code == 0);
}

void Controller::HandleRemoteResult(bool success) {
  // Loops over a copy, since HandleResult erases from the list. Even if the backend agreed, an
  // adapter counts as failed when its opt-out couldn't be stored.
  for (IRemoteOptOutable* adapter : std::vector(remote)) {
    HandleResult(*adapter, adapter->CompleteOptingOut(success));
  }
}

void Controller::HandleResult(IOptOutable& adapter, bool success) {
  // A result that comes outside an attempt is ignored; counting it would move the count away from
  // zero and block later attempts.
  if (!awaited) return;
  Log(adapter.Label() + (success ? " successfully opted out" : " failed to opt out"));
  if (success) {
    // Adapters are compared by address, and erasing changes nothing in a list that doesn't hold
    // this one.
    std::erase(local, &adapter);
    std::erase(remote, &adapter);
  }
  CountDown();
}

void Controller::CountDown() {
  if (--awaited) return;
  // Whatever is still listed has failed, so one failure is enough to keep the switch on.
  if (HasOptOutableSDKs()) return ShowFailure();
  Preferences::SetInteger(ZMAnalyticsPlayerPrefs::AnalyticsEnabledKey, 0);
  // The lists are empty by now. A retry after a failed save therefore starts with a count of 1 and
  // comes straight back here to save again.
  if (!Preferences::Save()) return ShowFailure();
  analyticsEnabled = false;
  if (overlay) overlay->ShowOptOutSuccessfulScreen();
}

void Controller::ShowFailure() {
  // With the overlay closed the failure isn't shown, but adapters that failed stay listed for the
  // next attempt.
  if (!overlay) return;
  const auto translated = [](const char* text) {
    return ZMBaseLanguageManager::Instance().GetModuleLocalizedText("ZMAnalytics", text);
  };
  // Closing the popup leads from the processing screen back to the opt-out screen, where the user
  // can try again.
  ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = CommonUtils::FailureText(translated("Something went wrong, please try again.")),
       .rightButton = translated("OK"),
       .isScalable = true,
       .onClosed = Bind(overlay.Get(), &ZMAnalyticsPrivacyOverlay::ShowOptOutScreen)});
}

}  // namespace Inkleaf
