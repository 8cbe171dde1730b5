#include "account/panels/ZMAccountUIPanelDeleteAccount.h"

#include "account/ZMAccountMessages.h"
#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"

using engine::utf8::Lowered;

namespace ZM::Account {

void ZMAccountUIPanelDeleteAccount::Initialize() {
  ZMAccountUIPanel::Initialize();
  SetMainButton(*Page().DeleteAccountButton,
                [this] { OnBtnConfirmClicked(Page().PasswordInputFieldController->GetText()); });
}

void ZMAccountUIPanelDeleteAccount::HandleOnPanelOpened() {
  Page().PasswordInputFieldController->ClearAllText();
  Page().DeleteTextInputFieldController->ClearAllText();
}

bool ZMAccountUIPanelDeleteAccount::IsInputValid() const {
  const std::string word = ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::Delete);
  return Page().PasswordInputFieldController->HasTextInputted() &&
         Lowered(Inkleaf::Trimmed(Page().DeleteTextInputFieldController->GetText())) == Lowered(word);
}

}  // namespace ZM::Account
