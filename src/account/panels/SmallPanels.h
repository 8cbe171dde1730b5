#pragma once

#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

/// A button that opens the account's settings from anywhere in the application.
class ZMAccountUIPanelLandingPage : public ZMAccountUIPanel {
 public:
  engine::Ref<engine::Button> btnAccountSettings;

  engine::Event<>& OnBtnAccountSettingsClicked() { return btnAccountSettings->onClick; }
  void ToggleAccountSettingsButton(bool isShown) { btnAccountSettings->Object().SetActive(isShown); }
  void AnimateOut() { Close(); }
};
ENGINE_DESCRIBE(ZMAccountUIPanelLandingPage, (ZMAccountUIPanel), (btnAccountSettings))

/// A message while the application starts.
class ZMAccountUIPanelStarter : public ZMAccountUIPanel {
 public:
  engine::Ref<engine::Text> informationText;

  void SetInformationText(const std::string& message);
};
ENGINE_DESCRIBE(ZMAccountUIPanelStarter, (ZMAccountUIPanel), (informationText))

/// The garden wall, behind a popup or while waiting between two pages.
class ZMAccountUIPanelWall : public ZMAccountUIPanel {};
ENGINE_DESCRIBE(ZMAccountUIPanelWall, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
