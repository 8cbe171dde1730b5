#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace Inkleaf {

/// The name of a kind is also the name of its template and its name in analytics.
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
  /// Where that kind is shown already, that one is returned and keeps its own callback.
  static engine::SceneObject& ShowPopup(LKPopupType popupType, engine::Callback<bool> callback = {},
                                        std::string accessPoint = {});
  static bool IsPopupShowing();
  /// The one that was shown last.
  static void ClosePopup();
  static void ClosePopup(LKPopupType popupType);

  engine::Event<bool> OnPopupButtonTap;  // the answer, for others than who showed it

  void OnPopupTapped(bool isOKButtonTapped);

 private:
  LKPopupType popupType{};
  std::string accessPoint;
};
ENGINE_DESCRIBE(LKGeneralPopup, (engine::Component), (OnPopupTapped))

}  // namespace Inkleaf
