#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

namespace Inkleaf {

/// An offer that is shown over the parents' centre each time it opens. The first registered derived class is used, if
/// the runtime data enables marketing popups.
class ZMMyCenterMarketingPopup : public engine::Owner {
 public:
  engine::Event<> OnPopupHidden;
  engine::Event<> OnAndroidBackButtonPressed;

  bool IsOnScreen() const { return isOnScreen; }
  void Initialize() {
    OnPopupHidden.Add(this, [this] { isOnScreen = false; });
    HandleInitialize();
  }
  void ShowPopup() {
    if (!isOnScreen) isOnScreen = TryOpenPopup();
  }
  virtual void HidePopup() {}

 protected:
  virtual void HandleInitialize() {}
  /// Returns false if there is nothing to show.
  virtual bool TryOpenPopup() { return false; }

 private:
  bool isOnScreen = false;
};
ENGINE_DESCRIBE(ZMMyCenterMarketingPopup, (engine::Owner), ())

}  // namespace Inkleaf
