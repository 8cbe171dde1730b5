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

  /// In the device's language; in English where there are none.
  static PopUpText GetPopUpLocalisation();
};
ENGINE_DESCRIBE(ZMAndroidNativePopUpLocalisation, (engine::DataAsset), (texts))

enum class UserResponse { YES, NO };
ENGINE_DESCRIBE_ENUM(UserResponse, YES, NO)

/// A dialog of the device's own, for a time when the application has no pictures yet.
class ZMAndroidNativePopUp : public engine::Component {
 public:
  static void CreateAndroidNativePopUp(const PopUpText& text, engine::Callback<UserResponse> onPopupComplete);
  /// What the device sends: the number of the button.
  void OnDialogPopUpCallBack(std::string buttonIndex);

 private:
  engine::Callback<UserResponse> onPopupComplete;
};
ENGINE_DESCRIBE(ZMAndroidNativePopUp, (engine::Component), (OnDialogPopUpCallBack))

}  // namespace Inkleaf
