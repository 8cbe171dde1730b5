#pragma once

#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

enum class ZMAccountUIPanelCompletePopupIconType { ZumoQuestion = 0, ZumoAndFenno = 1 };

struct ZMAccountUIPanelCompletePopupConfig {
  std::string Message, ButtonText;  // translated already
  bool AutoClose;
  ZMAccountUIPanelCompletePopupIconType IconType;
};

class ZMAccountUIPanelCompletePopupOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> CustomBtn;
  engine::Ref<engine::Text> MessageText, CustomBtnText;
  std::vector<engine::Ref<engine::SceneObject>> CompletePopupIcons;  // by their type
};
ENGINE_DESCRIBE(ZMAccountUIPanelCompletePopupOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (CustomBtn, MessageText, CustomBtnText, CompletePopupIcons))

/// Says that something has succeeded, and that a letter was sent.
class ZMAccountUIPanelCompletePopup : public ZMAccountUIPanel {
 public:
  engine::Event<> OnBtnPopupClicked;  // either of its buttons, or the back key

  void Initialize() override;
  void SetMessageAndButtonText(const ZMAccountUIPanelCompletePopupConfig& config);

 private:
  void HandleOnClick();

  bool autoClosePopup = false;
};
ENGINE_DESCRIBE(ZMAccountUIPanelCompletePopup, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
