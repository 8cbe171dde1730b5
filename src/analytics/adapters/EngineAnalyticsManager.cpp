/*
 * Sends events to the engine's analytics service and leads a parent through opting out on the
 * service's web page. In the editor events are only logged. An opt-out is a chain of callbacks:
 * ask the privacy service for the page's address, open the page, wait until the parent is back,
 * then ask again whether the opt-out took place. It ends in OnOptOutSucceed or OnOptOutFailed, and
 * only the service's second answer can lead to success.
 */
#include "analytics/adapters/EngineAnalyticsManager.h"

#include "analytics/AnalyticsRequests.h"
#include "analytics/privacy/PrivacyPages.h"
#include "analytics/privacy/ZMAnalyticsPlayerPrefs.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/testmode/ZMBaseTestMode.h"

using namespace engine;
using namespace ZM::Base;

namespace Inkleaf {

EngineAnalyticsManager::EngineAnalyticsManager()
    : ILocalOptOutable("EngineAnalyticsManager", ZMAnalyticsPlayerPrefs::EngineAnalyticsOptOutKey) {}

bool EngineAnalyticsManager::Start(const AnalyticsInformationData&) {
  // An opt-out known to the SDK outlives this module's own record, so it is copied there and the
  // service isn't started.
  if (sdk.HasOptedOut()) {
    (void)StoreOptOut();  // the service has stored the opt-out itself
    return false;
  }
  sdk.debugging = ZMBaseTestMode::Instance().IsEnabled();
  // Test mode sets the debugging flag at the start, and this keeps the two equal whenever it is
  // toggled later.
  ZMBaseTestMode::Instance().OnTestModeToggled.Add(this, [this](bool on) { sdk.debugging = on; });
  sdk.Start();
  return true;
}

void EngineAnalyticsManager::LogEvent(const std::string& eventName) {
  if (!IsStarted()) return;
  if (IsEditorRun()) return Log("Logging Fake Event: " + eventName);
  Log("Logging Event: " + eventName);
  sdk.Track(eventName);
}

void EngineAnalyticsManager::LogEvent(const std::string& eventName, AnalyticsParameters& parameters) {
  using namespace ZMAnalyticsRuntimeUtils;
  constexpr std::size_t kMostParameters = 10;
  if (!IsStarted()) return;
  // Runs only for a started service, so before that the caller's parameters stay as they were.
  std::erase_if(parameters, [&](const AnalyticsParameters::value_type& pair) {
    const auto* list = pair.second.As<AnalyticsList>();
    if (!list && !pair.second.IsNull()) return false;
    ZMAnalyticsLogger::LogWarning(Label(),
                                  fmt::format("Removed Parameters: Key = {}; Value = {}; from Event: {} ", pair.first,
                                              list ? ConvertCollectionToJSONArrayString(*list) : "null", eventName));
    return true;
  });
  const std::string said = eventName + " Parameters: " + DictionaryToString(parameters);
  if (!IsEditorRun()) {
    Log("Logging Event: " + said);
    // The limit below isn't tested on this path; only the editor checks it.
    sdk.Track(eventName, DictionaryToJSONString(parameters));
  } else if (parameters.size() > kMostParameters) {
    // Stands in for the service's refusal, so that the mistake shows up during development.
    // Removed entries no longer count: 11 parameters of which one is null leave 10 and pass.
    ZMAnalyticsLogger::LogError(Label(), "Failed to send " + eventName + " event (Result: 'TooManyItems')");
  } else {
    Log("Logging Fake Event: " + said);
  }
}

void EngineAnalyticsManager::OptOut() {
  if (!IsOptedOut()) AskPrivacyService(&EngineAnalyticsManager::OpenPrivacyPage);
}

// Both requests of the opt-out use this same address; only the method that receives the answer
// differs. The first reads the page's url from it, the second the opt-out status.
void EngineAnalyticsManager::AskPrivacyService(void (EngineAnalyticsManager::*then)(WebTransfer&)) {
  AnalyticsRequests::Send(
      WebRequest::Get(ZMBaseServers::Get().Address("{backend}/analytics/privacy?id=") + sdk.DistinctId()),
      Bind(this, then));
}

void EngineAnalyticsManager::OpenPrivacyPage(WebTransfer& transfer) {
  const auto answer = AnalyticsRequests::Read(transfer);
  if (answer.code != 0 || answer.data.url.empty()) {
    ZMAnalyticsLogger::LogError(Label(), "Failed to get privacy url: " + answer.msg);
    return OnOptOutFailed(*this);
  }
  using Place = IPrivacyPages::Place;
  const Place place =
      PrivacyPages::Instance().Open(answer.data.url, Bind(this, &EngineAnalyticsManager::TryCompleteOptingOut));
  // Nothing to watch for here: the callback given to Open continues the opt-out, while an external
  // browser has to be followed through focus and pause.
  if (place == Place::WebView) return;
  if (place == Place::Nowhere) {
    ZMAnalyticsLogger::LogError(Label(), "Failed to open the privacy page");
    return OnOptOutFailed(*this);
  }
  // While the browser is open, a phone pauses the application, but on a desktop it only loses the focus.
  World::Get().onFocus.Add(this, &EngineAnalyticsManager::HandleForeground);
  // Pausing has the opposite sense to focus: no longer paused means in front, hence the negation.
  World::Get().onPause.Add(this, [this](bool paused) { HandleForeground(!paused); });
}

// Opening the browser itself reports a loss of focus or a pause, which must not end the wait.
void EngineAnalyticsManager::HandleForeground(bool isInFront) {
  if (isInFront) TryCompleteOptingOut();
}

void EngineAnalyticsManager::TryCompleteOptingOut() {
  // A return to the application can raise both events. Removing both handlers first means that the
  // status is asked for once.
  World::Get().onFocus.RemoveAllOf(this);
  World::Get().onPause.RemoveAllOf(this);
  AskPrivacyService(&EngineAnalyticsManager::HandleStatus);
}

void EngineAnalyticsManager::HandleStatus(WebTransfer& transfer) {
  const bool optedOut = AnalyticsRequests::Read(transfer).data.optedOut;
  Log("Opt out status received: " + AnalyticsValue(optedOut).Text());
  // The parent may have closed the page without opting out, which is reported as a failure and
  // leaves the service running.
  if (!optedOut) return OnOptOutFailed(*this);
  sdk.OptOutTracking();
  // Success is reported only if the choice was also stored. The reference picks one of the two
  // callbacks without copying it.
  const auto& outcome = StoreOptOut() ? OnOptOutSucceed : OnOptOutFailed;
  outcome(*this);
}

}  // namespace Inkleaf
