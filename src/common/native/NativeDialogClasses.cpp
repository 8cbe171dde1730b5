#include "common/native/NativeDialogClasses.h"

#include "engine/native/NativeDialogs.h"

namespace Inkleaf {

using namespace engine;

namespace {

void Ask(NativeDialog dialog, Callback<int> onChosen) {
  NativeDialogs::Instance().Ask(std::move(dialog), std::move(onChosen));
}

}  // namespace

NativePopup::NativePopup() { Offer("ShowNativePopup", &NativePopup::Show); }
void NativePopup::Show(const std::string& title, const std::string& message, const std::string& yes,
                       const std::string& no, NativeAnswer answer) {
  Ask({.title = title, .message = message, .choices = {yes, no}},
      Bind(this, [answer](int choice) { answer(choice == 0 ? "1" : "0"); }));
}

NativeActionSheet::NativeActionSheet() { Offer("startActivity", &NativeActionSheet::Start); }
void NativeActionSheet::Start(const std::string& titleText, const std::string& messageText,
                              const std::string& cancelText, const std::vector<std::string>& actions,
                              const std::string& callbackObject, const std::string& callbackMethod) {
  NativeDialog sheet{.title = titleText, .message = messageText, .choices = actions, .sheet = true};
  if (!cancelText.empty()) sheet.choices.push_back(cancelText);
  const int count = static_cast<int>(actions.size());
  // The caller doesn't keep this object, so the callback is bound to NativeDialogs.
  Ask(std::move(sheet), Bind(&NativeDialogs::Instance(), [=](int choice) {
        Send(callbackObject, callbackMethod, std::to_string(choice < count ? choice : -1));
      }));
}

NativeUpdateAlert::NativeUpdateAlert() {
  Offer("_ZMUpdaterShowAlertTwoButtons", &NativeUpdateAlert::ShowTwoButtons);
  Offer("_ZMUpdaterShowAlertOneButton", &NativeUpdateAlert::ShowOneButton);
}
void NativeUpdateAlert::ShowTwoButtons(const std::string& title, const std::string& message, const std::string& okay,
                                       const std::string& cancel) {
  Ask({.title = title, .message = message, .choices = {okay, cancel}},
      Bind(this, [](int choice) { Send("ZMUpdater", "OnAlertClosed", std::to_string(choice)); }));
}
void NativeUpdateAlert::ShowOneButton(const std::string& title, const std::string& message, const std::string& okay) {
  Ask({.title = title, .message = message, .choices = {okay}},
      Bind(this, [](int) { Send("ZMUpdater", "OnAlertClosed", "0"); }));
}

NativeStorageDialog::NativeStorageDialog() { Offer("ShowDialogPopup", &NativeStorageDialog::Show); }
void NativeStorageDialog::Show(const std::string& title, const std::string& message, const std::string& yes,
                               const std::string& no) {
  Ask({.title = title, .message = message, .choices = {yes, no}},
      Bind(this, [](int choice) { Send("ZMAndroidNativePopUp", "OnDialogPopUpCallBack", std::to_string(choice)); }));
}

}  // namespace Inkleaf
