#pragma once

#include <string>
#include <vector>

namespace ZM::Base {

/// Sends the course of the connection's start to both analytics services. Durations are in whole seconds.
struct ZMBaseConnectionAnalyticsLogger {
  static void LogConnectionDurationEvent(int duration);
  static void LogConnectionScreenVisibleDurationEvent(int duration);
  static void LogConnectionScreenNotSeenEvent();
  static void LogConnectToZMBackendDurationEvent(int duration);
  static void LogConnectToZMBackendErrorEvent(const std::string& error);
  static void LogConnectionErrorEvent(const std::string& error);
  static void LogConnectToZMBackendFailedPopupEvent();
  /// Sends nothing if the popup wasn't shown.
  static void LogConnectToZMBackendTimeOutPopupShownPerSessionEvent(int count);
  static void LogOnModuleFailedToLaunchOnline(const std::string& failureReason);
  static void LogOfflineModeSelectedEvent(const std::string& offlineReason);
  static void LogConnectionInterfaceOnline(const std::string& interfaceId, int duration);
  static void LogConnectionDurationAfterBackendDataEvent(const std::string& eventName, int duration);
  static void LogConnectionStateCheckEvent(const std::string& type, const std::vector<std::string>& unfinishedModules);
};

}  // namespace ZM::Base
