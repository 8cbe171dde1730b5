#pragma once

#include "analytics/ZMAnalyticsRuntimeUtils.h"

#include <map>
#include <optional>
#include <string>

// The analytics events of the account's pages. Panels have short names: "Login", "Create", "Mobile", "OneClick".

namespace ZM::Account {

/// The way through the pages, from opening one that signs in to success or leaving.
struct ZMAccountAnalyticsHelper {
  // One sign-in or sign-up at a time. Ending one that isn't running, or starting a second one, sends nothing.
  static void LogLoginSignUpStart(const std::string& panelName);
  static void LogLoginSignUpQuit(const std::string& panelName);
  static void LogAccountLoginSignUpSuccess(const std::string& panelName, const std::string& loginType);  // "signup"

  static void LogAccountUIOpen();
  static void LogAccountFlowPageshow(const std::string& panelName);
  static void LogAccountUIButtonClick(const std::string& buttonName, const std::string& panelName = {},
                                      const std::string& accessPoint = {});
  /// The error after a button was pressed: "WrongPassword".
  static void LogAccountUIError(const std::string& error, const std::string& panelName,
                                std::optional<int> errorCode = {});

  // The carrier's sign-in with one tap.
  static void LogAccountGetOneClickInfoQDSRequest(bool hasOneClickLoginPhoneInfo, int errorCode,
                                                  const std::string& errorMessage, const std::string& accessPoint);
  static void LogAccountGetOneClickInfoResult(bool hasOneClickLoginPhoneInfo, int errorCode,
                                              const std::string& errorMessage, int times,
                                              const std::string& accessPoint);
  static void LogAccountGetOneClickInfoTimeoutResult(const std::string& accessPoint);

  /// Sends an event to SensorsData and to the engine's service, with the application's parameters for this event.
  static void ReportEvent(const std::string& eventName, Inkleaf::AnalyticsParameters parameters = {});
  using CustomEventProperties = std::map<std::string, Inkleaf::AnalyticsParameters>;  // by event
  static void SetupCustomAnalyticsProperties(CustomEventProperties properties);

  static std::string GetRegion();  // "China", "EU" or "Oversea"
  static std::string GetLayoutOrientationName(const std::string& panelName);
  static std::string GetAccountUILayoutName(const std::string& region, const std::string& panelName);
  static std::string GetAccountLoginFlowDurationSegment(int seconds);
};

struct ZMAccountAnalyticErrorController {
  static void SendAnalyticsErrorEvent(const std::string& eventName, int errorCode);
  /// Why somebody was signed out: "LogoutButton".
  static void SendAnalyticsErrorLogoutEvent(const std::string& logoutFrom);
  static Inkleaf::AnalyticsParameters AnalyticsParametersErrorCode(int errorCode);
};

struct ZMAccountAnalyticEvents {
  /// Sends the profiles of all children, after a change.
  static void SendAccountProfileKidsInfoEvent();
  static void SendAddNewKidInfoTapEvent();
  static void SendAddNewKidInfoCompletedEvent();
  static void SendAccountThirdPartyLoginOpenEvent(const std::string& eventName);
  static void SendSetUserIdEvent();
};

struct ZMAccountBindingAnalyticsEvents {
  static void SendAccountBindingButtonTapEvent();
  static void SendAccountBindingSuccessEvent();
  static void SendAccountBindingStatusEvent(bool isBinding);
  static void SendUnbindingButtonTapEvent();
  static void SendAccountUnbindingPopupConfirmedEvent();
  static void SendAccountUnbindingPopupCloseEvent();
};

/// Measures durations by name, in whole seconds of real time.
struct ZMAccountTimeTracker {
  static void StartTimeTracking(const std::string& key);  // a running one continues
  static int StopTimeTracking(const std::string& key);
  static int GetCurrentTimeTracking(const std::string& key);
};

}  // namespace ZM::Account
