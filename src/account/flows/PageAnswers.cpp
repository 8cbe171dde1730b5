#include "account/flows/PageAnswers.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "analytics/ZMAnalytics.h"

#include <algorithm>

namespace ZM::Account {

void ShowPageError(ZMAccountUIPanel& panel, const PageErrors& errors, int code) {
  const auto answer = std::ranges::find_if(
      errors.answers, [code](const PageAnswer& one) { return one.code == code || one.code == kAnyOther; });
  ShowPageMessage(panel, ZMAccountMessages::GetLocalizedMessage(answer->message),
                  errors.codePrefix + std::to_string(code));
  if (answer->field) panel.Blame(answer->field);
  if (errors.errorEvent) ZMAccountAnalyticErrorController::SendAnalyticsErrorEvent(errors.errorEvent, code);
  ZMAccountAnalyticsHelper::LogAccountUIError(answer->status, errors.panelName);
}

void ShowPageMessage(ZMAccountUIPanel& panel, const std::string& message, const std::string& errorCode) {
  Inkleaf::AnalyticsParameters parameters{{"ErrorID", errorCode}};
  Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_ErrorMessageSeen", parameters);
  panel.ShowErrorPopup(message, errorCode);
}

}  // namespace ZM::Account
