#pragma once

#include "account/family/AccountCodes.h"
#include "account/flows/PageAnswers.h"
#include "account/flows/ZMAccountFlowStep.h"
#include "analytics/ZMAnalyticsRuntimeUtils.h"

namespace ZM::Account {

/// The common base of the pages that sign in with a mobile number, typed or provided by the carrier.
class SignInStep : public ZMAccountFlowStep {
 protected:
  /// How most of these pages handle the backend's answers to a sign-in.
  static const PageAnswer kAnswers[9];

  SignInStep(const char* panelName, std::span<const PageAnswer> answers, bool tellsWrongCode = false)
      : signInErrors{.panelName = panelName,
                     .errorEvent = "ZMAccount_Mobile_TryToLogInSignUpError",
                     .codePrefix = ZMAccountErrorPrefixes::BackendError,
                     .answers = answers,
                     .tellsWrongCode = tellsWrongCode} {}

  /// The next step after signing in. A new user has seen the welcome message.
  virtual void GoOn(bool isNewAccount) = 0;
  /// The layout in analytics events: "Half" or "Full"; empty for pages with only one layout.
  virtual std::string LayoutName() const { return {}; }

  void HandleSignInAnswer(Visit& visit, ZMAccountUIPanel& panel, int code);
  void AskToAccept(ZMAccountUIPanel& panel);
  static void OpenTermsOfService();
  static void OpenPrivacyPolicy();
  void Count(const std::string& button, const std::string& accessPoint = {}) const;
  void LogToSensorsData(const std::string& event, Inkleaf::AnalyticsParameters parameters = {}) const;
  const char* PanelName() const { return signInErrors.panelName; }
  /// How the events of buttons, and of the page's appearing, name it.
  virtual const char* PageName() const { return PanelName(); }

 private:
  void WelcomeNewAccount(Visit& visit);

  PageErrors signInErrors;
};

}  // namespace ZM::Account
