#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace Inkleaf {

/// Each name is also the name of the popup's template, and its name in analytics events.
enum class LKPopupType {
  LKRequestRetryNotice,
  LKRequestRetryAgainNotice,
  LKRequestRetryPopup,
  LKAgeSelectPopup,
  FollowOfficialAccountPopup,
  LKOfficalWeChatPopup,
  LKUpdatePopup
};
ENGINE_DESCRIBE_ENUM(LKPopupType, LKRequestRetryNotice, LKRequestRetryAgainNotice, LKRequestRetryPopup,
                     LKAgeSelectPopup, FollowOfficialAccountPopup, LKOfficalWeChatPopup, LKUpdatePopup)

/// A popup with its own design, at most one of each kind. The result is true for OK, and false if it is closed in any
/// other way.
class LKGeneralPopup : public engine::Component {
 public:
  /// Shows a popup and returns it. If this kind is already shown, returns the existing one, which keeps its own
  /// callback.
  static engine::SceneObject& ShowPopup(LKPopupType popupType, engine::Callback<bool> callback = {},
                                        std::string accessPoint = {});
  static bool IsPopupShowing();
  /// Closes the popup that was shown last.
  static void ClosePopup();
  static void ClosePopup(LKPopupType popupType);

  engine::Event<bool> OnPopupButtonTap;  // raised with the answer, for listeners other than the caller of ShowPopup

  void OnPopupTapped(bool isOKButtonTapped);

 private:
  LKPopupType popupType{};
  std::string accessPoint;
};
ENGINE_DESCRIBE(LKGeneralPopup, (engine::Component), (OnPopupTapped))

}  // namespace Inkleaf
