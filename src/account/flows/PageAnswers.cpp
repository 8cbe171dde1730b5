#include "account/flows/PageAnswers.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "account/widgets/ZMAccountSMSCodeButton.h"
#include "analytics/ZMAnalytics.h"

#include <boost/algorithm/string/replace.hpp>

#include <algorithm>

namespace ZM::Account {

void CountMessageSeen(const std::string& errorCode) {
  Inkleaf::AnalyticsParameters parameters{{"ErrorID", errorCode}};
  Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_ErrorMessageSeen", parameters);
}

const PageAnswer& AnswerFor(std::span<const PageAnswer> answers, int code) {
  return *std::ranges::find_if(answers,
                               [code](const PageAnswer& one) { return one.code == code || one.code == kAnyOther; });
}

void ShowPageError(ZMAccountUIPanel& panel, const PageErrors& errors, int code, std::string text) {
  const PageAnswer& answer = AnswerFor(errors.answers, code);
  const std::string number = std::to_string(code), shown = errors.codePrefix + number;
  CountMessageSeen(errors.countsPlainCodes ? number : shown);
  if (text.empty()) text = ZMAccountMessages::GetLocalizedMessage(answer.message);
  panel.ShowErrorPopup(text, shown);
  if (answer.field) panel.Blame(answer.field);
  if (errors.errorEvent) ZMAccountAnalyticErrorController::SendAnalyticsErrorEvent(errors.errorEvent, code);
  if (!errors.panelName) return;
  ZMAccountAnalyticsHelper::LogAccountUIError(answer.status, errors.panelName,
                                              errors.tellsWrongCode ? std::optional(code) : std::nullopt);
}

void ShowPageMessage(ZMAccountUIPanel& panel, const std::string& message, const std::string& errorCode) {
  CountMessageSeen(errorCode);
  panel.ShowErrorPopup(message, errorCode);
}

std::string AskToWait() {
  return boost::replace_all_copy(ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::RemainingTimeToGetSMSCode),
                                 "[Time]", std::to_string(ZMAccountAuthenticationSMSCodeButton::DefaultCountdownTime));
}

void ShowLetterNews(Visit& visit, const char* message, ZMAccountUIPanelCompletePopupIconType icon,
                    engine::Callback<> confirmed) {
  auto& popup = visit.Get<ZMAccountUIPanelCompletePopup>();
  popup.SetMessageAndButtonText({ZMAccountMessages::GetLocalizedMessage(message),
                                 ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::OK), true, icon});
  popup.OnBtnPopupClicked.Add(std::move(confirmed));
  popup.Open();
}

}  // namespace ZM::Account
