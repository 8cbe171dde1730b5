#pragma once

#include "account/flows/ZMAccountFlowStep.h"
#include "account/panels/ZMAccountUIPanelCompletePopup.h"

#include <span>
#include <string>

namespace ZM::Account {

/// The message of a page when the backend answers a call with this code.
struct PageAnswer {
  int code;                        // kAnyOther closes a table
  const char* message;             // a key of the module's language files
  const char* status = "Unknown";  // for analytics
  const char* field = nullptr;     // the field to mark: "Email" is the panel's EmailInputFieldController
};
constexpr int kAnyOther = -999;

/// How a page shows and reports its errors. Each call has a table of answers.
struct PageErrors {
  const char* panelName;             // for analytics: "Login", "Create", "Mobile"; null: not reported by page
  const char* errorEvent = nullptr;  // "ZMAccount_Email_TryToLogInError"
  const char* codePrefix = "";       // "AccB", if the page shows the code with a prefix
  std::span<const PageAnswer> answers;
  bool countsPlainCodes = false;  // analytics get "1012" when the page shows "AccB1012"
  bool tellsWrongCode = false;    // analytics get the number with the status
};

const PageAnswer& AnswerFor(std::span<const PageAnswer> answers, int code);
/// Returns the translated message for a code. If a limit was reached, it says on every page how long to wait.
std::string TextFor(std::span<const PageAnswer> answers, int code);
/// Shows the code's message in the panel's banner, marks the wrong field, and reports the error to analytics. `text`
/// replaces the message of the table.
void ShowPageError(ZMAccountUIPanel& panel, const PageErrors& errors, int code, std::string text = {});
/// The same for a message that is in no table. It must already be translated.
void ShowPageMessage(ZMAccountUIPanel& panel, const std::string& message, const std::string& errorCode);
/// Reports a message that is shown in another way to analytics.
void CountMessageSeen(const std::string& errorCode);

/// Shows a popup with one button, which says that a letter was sent to this address: "[Email]" in the message.
void ShowLetterNews(Visit& visit, const char* message, const std::string& email,
                    ZMAccountUIPanelCompletePopupIconType icon, engine::Callback<> confirmed);

}  // namespace ZM::Account
