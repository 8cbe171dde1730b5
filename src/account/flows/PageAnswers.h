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
  const char* field = nullptr;     // to blame: "Email" is the panel's EmailInputFieldController
};
constexpr int kAnyOther = -999;

/// How a page shows and reports its errors. Each call has a table of answers.
struct PageErrors {
  const char* panelName;             // for analytics: "Login", "Create", "Mobile"; null: not reported by page
  const char* errorEvent = nullptr;  // "ZMAccount_Email_TryToLogInError"
  const char* codePrefix = "";       // "AccB", where the page shows the code so
  std::span<const PageAnswer> answers;
  bool countsPlainCodes = false;  // analytics hear "1012" where the page shows "AccB1012"
  bool tellsWrongCode = false;    // and the number beside the status
};

const PageAnswer& AnswerFor(std::span<const PageAnswer> answers, int code);
/// Its message, translated. Who only came too soon learns how long to wait, on every page.
std::string TextFor(std::span<const PageAnswer> answers, int code);
/// Shows the code's message in the panel's banner, marks the field that it blames, and reports it. A text that is given
/// stands in place of the table's.
void ShowPageError(ZMAccountUIPanel& panel, const PageErrors& errors, int code, std::string text = {});
/// The same for what no table can say. The message is translated already.
void ShowPageMessage(ZMAccountUIPanel& panel, const std::string& message, const std::string& errorCode);
/// Reports a message that is shown in another way to analytics.
void CountMessageSeen(const std::string& errorCode);

/// Shows a popup with one button, which says that a letter was sent to this address: "[Email]" in the message.
void ShowLetterNews(Visit& visit, const char* message, const std::string& email,
                    ZMAccountUIPanelCompletePopupIconType icon, engine::Callback<> confirmed);

}  // namespace ZM::Account
