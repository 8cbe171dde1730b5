/*
 * Turns the moments of the connection's start into analytics events. Each public method chooses a
 * name and passes its data to Send, directly or through SendDuration or SendError, and Send hands
 * the event to the proxy manager once for each listed service. Nothing is stored here, so the
 * caller has to supply the durations and the popup count.
 */
#include "framework/connection/ZMBaseConnectionAnalyticsLogger.h"

#include "framework/connection/ZMBaseConnectionAnalyticsEvents.h"
#include "framework/connection/ZMBaseConnectionUtilities.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

#include <fmt/ranges.h>

namespace ZM::Base {
namespace {

using Events = ZMBaseConnectionAnalyticsEvents;

void Send(const std::string& name, const IZMBaseAnalyticsProxy::Parameters& parameters = {}) {
  using enum IZMBaseAnalyticsProxy::Service;
  // The services are listed by hand, so one that is added to the enum gets no events until it is
  // named here too.
  for (const auto service : {EngineAnalytics, SensorsData}) {
    ZMBaseAnalyticsProxyManager::Instance().LogEvent(service, name, parameters);
  }
}
void SendDuration(const std::string& name, int duration) {
  // Both values are computed from the duration as it was passed; the segment isn't taken from the
  // clamped number.
  Send(name, {{Events::DurationParam, std::int64_t{ZMBaseConnectionUtilities::GetClampedDuration(duration)}},
              {Events::DurationSegmentParam, std::string(ZMBaseConnectionUtilities::GetDurationSegment(duration))}});
}
// The error parameter also carries reasons that aren't errors, such as why offline mode was
// selected.
void SendError(const std::string& name, const std::string& error) { Send(name, {{Events::ErrorParam, error}}); }

}  // namespace

using Logger = ZMBaseConnectionAnalyticsLogger;

void Logger::LogConnectionDurationEvent(int duration) { SendDuration(Events::ConnectionDurationEvent, duration); }
void Logger::LogConnectionScreenVisibleDurationEvent(int duration) {
  SendDuration(Events::ConnectionScreenVisibleDurationEvent, duration);
}
void Logger::LogConnectionScreenNotSeenEvent() { Send(Events::ConnectionScreenNotSeenEvent); }
void Logger::LogConnectToZMBackendDurationEvent(int duration) {
  SendDuration(Events::ConnectionToZMBackendDurationEvent, duration);
}
void Logger::LogConnectToZMBackendErrorEvent(const std::string& error) {
  SendError(Events::ConnectionToZMBackendErrorEvent, error);
}
void Logger::LogConnectionErrorEvent(const std::string& error) {
  SendError(Events::ConnectionGenericErrorEvent, error);
}
void Logger::LogConnectToZMBackendFailedPopupEvent() { Send(Events::ConnectionToZMBackendFailedPopupEvent); }
void Logger::LogConnectToZMBackendTimeOutPopupShownPerSessionEvent(int count) {
  // A session without a popup sends no event, so the smallest count that is sent is 1.
  if (count < 1) return;
  Send(Events::ConnectionToZMBackendFailedPopupPerSessionEvent, {{Events::PopupCountParam, std::int64_t{count}}});
}
void Logger::LogOnModuleFailedToLaunchOnline(const std::string& failureReason) {
  SendError(Events::ConnectionModuleFailedToLaunchOnline, failureReason);
}
void Logger::LogOfflineModeSelectedEvent(const std::string& offlineReason) {
  SendError(Events::ConnectionOfflineModeSelectedEvent, offlineReason);
}
void Logger::LogConnectionInterfaceOnline(const std::string& interfaceId, int duration) {
  // The module's key comes first: account gives account_ConnectionDuration.
  SendDuration(interfaceId + Events::ModuleConnectionDurationEvent, duration);
}
void Logger::LogConnectionDurationAfterBackendDataEvent(const std::string& eventName, int duration) {
  // The name comes from the caller and is sent as it is; it isn't looked up in the table of names.
  SendDuration(eventName, duration);
}
void Logger::LogConnectionStateCheckEvent(const std::string& type, const std::vector<std::string>& unfinishedModules) {
  // Modules x and y are sent as the single text "x, y". An empty list is sent as None, so the
  // parameter is present in each state event.
  Send(Events::ConnectionStateCheckEvent,
       {{Events::ConnectionStateCheckTypeParam, type},
        {Events::ConnectionStateUnfinishedModuleParam, unfinishedModules.empty()
                                                           ? std::string(Events::ConnectionStateAllDoneValue)
                                                           : fmt::format("{}", fmt::join(unfinishedModules, ", "))}});
}

}  // namespace ZM::Base
