/*
 * Turns the backend's numeric codes into what a page shows and what analytics receive. A code is
 * looked up in the page's table, whose row gives the message key, the status and the field to
 * mark. If a limit was reached, a waiting time replaces the row's message.
 */
#include "account/flows/PageAnswers.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "analytics/ZMAnalytics.h"

#include <boost/algorithm/string/replace.hpp>

#include <algorithm>

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

/// The message for a request that was correct, but came too soon.
std::string AskToWait(int seconds) {
  const auto ask = [](const char* message, int time) {
    return boost::replace_all_copy(M::GetLocalizedMessage(message), "[Time]", std::to_string(time));
  };
  // Rounds up, so nobody is told to come back too early: 61 seconds become 2 minutes. Anything up
  // to one minute, even zero, is shown as 60.
  const int minutes = (seconds + 59) / 60;
  if (minutes <= 1) return ask(M::RemainingTimeToGetSMSCode, 60);
  // Hours are rounded up as well: 5401 seconds are 91 minutes, which is over the limit and shows
  // as 2 hours.
  return minutes <= 90 ? ask(M::TooManyTriesMinutes, minutes) : ask(M::TooManyTriesHours, (minutes + 59) / 60);
}

}  // namespace

void CountMessageSeen(const std::string& errorCode) {
  Inkleaf::AnalyticsParameters parameters{{"ErrorID", errorCode}};
  Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_ErrorMessageSeen", parameters);
}

const PageAnswer& AnswerFor(std::span<const PageAnswer> answers, int code) {
  // The result isn't compared with the end, so a table must close with kAnyOther. The first match
  // wins, so that row hides the ones below it.
  return *std::ranges::find_if(answers,
                               [code](const PageAnswer& one) { return one.code == code || one.code == kAnyOther; });
}

std::string TextFor(std::span<const PageAnswer> answers, int code) {
  if (code == SMSCodeLimitReached) return AskToWait(ZMAccountManager::Instance().SecondsToWait());
  return M::GetLocalizedMessage(AnswerFor(answers, code).message);
}

void ShowPageError(ZMAccountUIPanel& panel, const PageErrors& errors, int code, std::string text) {
  // The row is needed even if `text` or a waiting time replaces its message, because the field and
  // the status come from it.
  const PageAnswer& answer = AnswerFor(errors.answers, code);
  const std::string number = std::to_string(code), shown = errors.codePrefix + number;
  CountMessageSeen(errors.countsPlainCodes ? number : shown);
  if (text.empty()) text = TextFor(errors.answers, code);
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

void ShowLetterNews(Visit& visit, const char* message, const std::string& email,
                    ZMAccountUIPanelCompletePopupIconType icon, engine::Callback<> confirmed) {
  auto& popup = visit.Get<ZMAccountUIPanelCompletePopup>();
  popup.SetMessageAndButtonText({M::LetterTo(email, message), M::GetLocalizedMessage(M::OK), true, icon});
  popup.OnBtnPopupClicked.Add(std::move(confirmed));
  popup.Open();
}

}  // namespace ZM::Account
