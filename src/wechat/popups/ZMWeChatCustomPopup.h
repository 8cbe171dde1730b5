#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "wechat/data/ZMWeChatData.h"

namespace ZM::WeChat {

/// A message about WeChat with one or two buttons. Only one is shown at a time: a call while it is open gets the answer
/// to the open one.
class ZMWeChatCustomPopup : public engine::Component {
 public:
  engine::Ref<engine::Text> txt_Message, txt_OK, txt_Cancel;
  engine::Ref<engine::Button> btn_OK, btn_Cancel;  // the second is null in the popup with one button
  engine::Ref<engine::SceneObject> img_Blocker, tr_Panel;

  static void ShowOneButton(const std::string& message, const std::string& okText, engine::Callback<> callback);
  /// The callback gets true for OK. Any other way to close it counts as cancelling.
  static void ShowTwoButton(const ZMWeChatCustomPopupData& texts, engine::Callback<bool> callback);
  static void Close();

 private:
  static ZMWeChatCustomPopup& Setup(const char* path, const ZMWeChatCustomPopupData& texts);
  void AnimateIn();
  void CloseWith(bool isOKButtonTapped);
  void ToggleButtons(bool on);

  engine::Event<bool> OnPopupClose;
};
ENGINE_DESCRIBE(ZMWeChatCustomPopup, (engine::Component),
                (txt_Message, txt_OK, txt_Cancel, btn_OK, btn_Cancel, img_Blocker, tr_Panel))

}  // namespace ZM::WeChat
