#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <map>
#include <string>

namespace Inkleaf {

struct PopUpText {
  std::string Heading, MainText, Yes, No;
};
ENGINE_DESCRIBE(PopUpText, (), (Heading, MainText, Yes, No))

/// The texts that explain a permission, by language.
class ZMAndroidNativePopUpLocalisation : public engine::DataAsset {
 public:
  std::map<std::string, PopUpText> texts;

  /// Returns the texts in the device's language, or in English if there are none.
  static PopUpText GetPopUpLocalisation();
};
ENGINE_DESCRIBE(ZMAndroidNativePopUpLocalisation, (engine::DataAsset), (texts))

enum class UserResponse { YES, NO };
ENGINE_DESCRIBE_ENUM(UserResponse, YES, NO)

/// A dialog of the operating system, for use before the application's own pictures are available.
class ZMAndroidNativePopUp : public engine::Component {
 public:
  static void CreateAndroidNativePopUp(const PopUpText& text, engine::Callback<UserResponse> onPopupComplete);
  /// Called by the device with the index of the tapped button.
  void OnDialogPopUpCallBack(std::string buttonIndex);

 private:
  engine::Callback<UserResponse> onPopupComplete;
};
ENGINE_DESCRIBE(ZMAndroidNativePopUp, (engine::Component), (OnDialogPopUpCallBack))

}  // namespace Inkleaf
