/*
 * Turns the application's data fetch events into the connection events that the manager listens
 * to. A failure leads to a popup if there is a connection screen, and otherwise to a limited
 * number of retries in the background. Both ways ask for a new fetch by event, and its failure
 * comes back to HandleDataFetchFailure. Receiving all data or giving up ends the listening.
 */
#include "framework/connection/ZMBaseDataFetchingConnectionInterface.h"

#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionAnalyticsLogger.h"
#include "framework/connection/ZMBaseConnectionErrors.h"
#include "framework/connection/ZMBaseConnectionLocalizedMessages.h"
#include "framework/connection/ZMBaseConnectionLogger.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace ZM::Base {
namespace {

using Analytics = ZMBaseConnectionAnalyticsLogger;
using Errors = ZMBaseConnectionErrors;
using Messages = ZMBaseConnectionLocalizedMessages;

void Log(const std::string& message) { ZMBaseConnectionLogger::Log("ZMBaseDataFetchingConnectionInterface", message); }
void FetchAgain() { ZMBaseEventAggregator::GetEvent<OnDataReFetchRequestedEvent>().Publish(); }

}  // namespace

using Self = ZMBaseDataFetchingConnectionInterface;

Self::ZMBaseDataFetchingConnectionInterface()
    : showConnectionScreen(ZMBase::Instance().RuntimeCoreData().baseInformationData.showConnectionScreen) {
  // Each subscription here needs its counterpart in StopListening, or its handler would still run
  // after the end.
  ZMBaseEventAggregator::GetEvent<OnDataFetchStartedEvent>().Subscribe(this, &Self::HandleDataFetchStarted);
  ZMBaseEventAggregator::GetEvent<OnDataFetchFailureEvent>().Subscribe(this, &Self::HandleDataFetchFailure);
  ZMBaseEventAggregator::GetEvent<OnDataFetchedEvent>().Subscribe(this, &Self::HandleDataFetched);
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Subscribe(this, &Self::HandleAllDataReceived);
  ZMBaseEventAggregator::GetEvent<OnDataFetchNotAllowedEvent>().Subscribe(this, &Self::HandleDataFetchNotAllowed);
}

void Self::StopListening() {
  ZMBaseEventAggregator::GetEvent<OnDataFetchStartedEvent>().Unsubscribe(this, &Self::HandleDataFetchStarted);
  ZMBaseEventAggregator::GetEvent<OnDataFetchFailureEvent>().Unsubscribe(this, &Self::HandleDataFetchFailure);
  ZMBaseEventAggregator::GetEvent<OnDataFetchedEvent>().Unsubscribe(this, &Self::HandleDataFetched);
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Unsubscribe(this, &Self::HandleAllDataReceived);
  ZMBaseEventAggregator::GetEvent<OnDataFetchNotAllowedEvent>().Unsubscribe(this, &Self::HandleDataFetchNotAllowed);
}

void Self::HandleDataFetchStarted() {
  // Each new fetch may announce its start again, but the manager must hear of the first one only.
  if (!std::exchange(isTracking, true)) OnDataFetchingStarted();
}

void Self::HandleDataFetchFailure(int code) {
  // Code 7 is sent as "ZMBackend_7".
  Analytics::LogConnectToZMBackendErrorEvent("ZMBackend_" + std::to_string(code));
  if (showConnectionScreen) {
    RequestTryAgainPopup(code);
  } else {
    RetryInBackground();
  }
}

void Self::RetryInBackground() {
  // Counts retries, not failures: if the limit were 3, the fourth failure would give up.
  if (backgroundAttempts >= MaxDataFetchingAttempts) {
    Log("Data fetching retry limit reached, no more retrying, going offline.");
    return GiveUp(Errors::ConnectToZMBackendFailed);
  }
  // The counter is raised inside this log call, so removing the line would also remove the limit.
  Log(fmt::format("Data fetching failed, will retry in background. Retry Count: {}", ++backgroundAttempts));
  FetchAgain();
}

void Self::RequestTryAgainPopup(int code) {
  // On iOS the user may have to allow the use of the network in the settings, and the application can't ask for that.
  const bool tellOfSettings = engine::Application::Platform() == engine::RunPlatform::IOS && tryAgainPopupShowCount > 0;
  TryAgainConnectionPopupConfig config;
  // The count rises when a popup is shown, so on iOS the first one has the plain text and later
  // ones the link to the settings.
  config.Message = tellOfSettings ? Messages::ConnectToZMBackendFailedPopupOpenSettingsMessage()
                                  : Messages::ConnectToZMBackendFailedPopupMessage();
  config.Watermark = Errors::DataFetchingErrorPrefix + std::to_string(code);
  config.PopupReason = Errors::ConnectToZMBackendFailed;
  config.CancelButtonText = Messages::PlayOffline();
  config.PopupShownCallback = Bind(this, &Self::HandlePopupShown);
  config.TryAgainCallback = Bind(this, &Self::HandlePopupAnswer);
  OnTryAgainPopupRequested(*this, config);
}

void Self::HandlePopupShown() {
  // The manager also reads this count for analytics when the start ends.
  ++tryAgainPopupShowCount;
  Analytics::LogConnectToZMBackendFailedPopupEvent();
}

void Self::HandlePopupAnswer(bool tryAgain) {
  // Keeps listening, so another failure brings another popup.
  if (tryAgain) return FetchAgain();
  Analytics::LogOfflineModeSelectedEvent(Errors::ConnectToZMBackendCanceledByUser);
  GiveUp(Errors::ConnectToZMBackendCanceledByUser);
}

void Self::HandleAllDataReceived() {
  receivedData = true;
  // From here on a late failure can't open a popup or start a retry.
  StopListening();
  OnAllDataReceived();
}

// A refusal is final at once, with neither retry nor popup.
void Self::HandleDataFetchNotAllowed() { GiveUp(Errors::DataFetchNotAllowed); }

void Self::GiveUp(const std::string& reason) {
  // Stops listening before telling the manager, which then goes offline or prepares to close, so
  // no later fetch event interferes.
  StopListening();
  OnFailedToConnectOnline(*this, reason);
}

}  // namespace ZM::Base
