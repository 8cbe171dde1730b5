#pragma once

#include "account/panels/ZMAccountUIPanel.h"

#include <optional>

namespace ZM::Account {

struct ZMAccountUIGenericPopupButtonConfig {
  std::string ButtonText;
  engine::Callback<> OnButtonClick;
  bool AutoClose = false;  // closes the popup after that
};

enum class ZMAccountUIGenericPopupIconType { ZumoWave = 0, ZumoQuestion = 1 };

/// Empty fields aren't shown. The texts are already translated.
struct ZMAccountUIGenericPopupConfig {
  std::string Title;
  std::string Message;  // a backslash and an n are a line break
  std::optional<ZMAccountUIGenericPopupButtonConfig> ButtonOne, ButtonTwo;
  ZMAccountUIGenericPopupIconType GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoWave;
  std::string ErrorCode;
};

class ZMAccountUIGenericPopupOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Text> Title, Message, ErrorCode;
  engine::Ref<engine::Button> ButtonOne, ButtonTwo;
  std::vector<engine::Ref<engine::SceneObject>> Icons;  // by their type
};
ENGINE_DESCRIBE(ZMAccountUIGenericPopupOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (Title, Message, ErrorCode, ButtonOne, ButtonTwo, Icons))

/// A question or a piece of news. Closing destroys it.
class ZMAccountUIGenericPopup : public ZMAccountUIPanel {
 public:
  void SetGenericPopupConfig(const ZMAccountUIGenericPopupConfig& genericPopupConfig);
  void ClearButtonAction();

 protected:
  void HandleOnPanelClosed() override { DestroyUIPanel(); }

 private:
  void SetUpButton(engine::Button& button, const std::optional<ZMAccountUIGenericPopupButtonConfig>& config);
};
ENGINE_DESCRIBE(ZMAccountUIGenericPopup, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
