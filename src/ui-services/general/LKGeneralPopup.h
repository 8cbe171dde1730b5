#pragma once

#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace Inkleaf {

/// A kind's name is that of its template, and what analytics calls it.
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

/// One of the product's own popups, at most one of each kind. The answer is true for OK; closing it in any other way
/// answers false.
class LKGeneralPopup : public engine::Component {
 public:
  /// Where that kind is shown already, that one is returned and keeps its own callback.
  static engine::SceneObject& ShowPopup(LKPopupType popupType, engine::Callback<bool> callback = {},
                                        std::string accessPoint = {});
  static bool IsPopupShowing();
  /// The one that was shown last.
  static void ClosePopup();
  static void ClosePopup(LKPopupType popupType);

  void OnPopupTapped(bool isOKButtonTapped);

 private:
  engine::Callback<bool> OnPopupButtonTap;
  LKPopupType popupType{};
  std::string accessPoint;
};
ENGINE_DESCRIBE(LKGeneralPopup, (engine::Component), (OnPopupTapped))

}  // namespace Inkleaf
