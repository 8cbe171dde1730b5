#include "account/panels/ZMAccountUIPanelCompletePopup.h"

namespace ZM::Account {

void ZMAccountUIPanelCompletePopup::Initialize() {
  ZMAccountUIPanel::Initialize();
  const auto& layout = Layout<ZMAccountUIPanelCompletePopupOrientationComponent>();
  OnBtnCloseClicked.Add(this, &ZMAccountUIPanelCompletePopup::HandleOnClick);
  layout.CustomBtn->onClick.Add(this, &ZMAccountUIPanelCompletePopup::HandleOnClick);
}

void ZMAccountUIPanelCompletePopup::SetMessageAndButtonText(const ZMAccountUIPanelCompletePopupConfig& config) {
  const auto& layout = Layout<ZMAccountUIPanelCompletePopupOrientationComponent>();
  layout.MessageText->SetText(config.Message);
  layout.CustomBtnText->SetText(config.ButtonText);
  const auto shownIcon = static_cast<std::size_t>(config.IconType);
  for (std::size_t i = 0; i < layout.CompletePopupIcons.size(); ++i) {
    layout.CompletePopupIcons[i]->SetActive(i == shownIcon);
  }
  autoClosePopup = config.AutoClose;
}

void ZMAccountUIPanelCompletePopup::HandleOnClick() {
  OnBtnPopupClicked();
  if (autoClosePopup) Close();
}

}  // namespace ZM::Account
