#include "app/start/ZMAndroidNativePopUp.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Resources.h"
#include "engine/fields/Enum.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/SceneObject.h"
#include "framework/language/ZMBaseLanguageChecker.h"

namespace Inkleaf {

PopUpText ZMAndroidNativePopUpLocalisation::GetPopUpLocalisation() {
  ZM::ZMLogger::Log("OBB", "trying to get the device language");
  const auto all = engine::Resources::Load<ZMAndroidNativePopUpLocalisation>("StoragePermissionTexts");
  const auto own = all->texts.find(engine::EnumName(ZM::Base::ZMBaseLanguageChecker::GetLanguage()));
  return own == all->texts.end() ? all->texts.at("English") : own->second;
}

void ZMAndroidNativePopUp::CreateAndroidNativePopUp(const PopUpText& text, engine::Callback<UserResponse> callback) {
  auto& popup = engine::SceneObject::Make("ZMAndroidNativePopUp").Add<ZMAndroidNativePopUp>();
  popup.onPopupComplete = std::move(callback);
  engine::NativeObject::Class("EngineToAndroidBridge")
      .Call("ShowDialogPopup", text.Heading, text.MainText, text.Yes, text.No);
}

void ZMAndroidNativePopUp::OnDialogPopUpCallBack(std::string buttonIndex) {
  const UserResponse answer = buttonIndex == "0" ? UserResponse::YES : UserResponse::NO;
  ZM::ZMLogger::Log("OBB", answer == UserResponse::YES ? "Yes button pressed" : "No button pressed");
  Object().Destroy();
  onPopupComplete(answer);
}

}  // namespace Inkleaf
