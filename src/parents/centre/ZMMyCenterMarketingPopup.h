#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

namespace Inkleaf {

/// An offer that lies over the parents' centre each time it opens. The first registered class that derives from it is
/// shown, where the runtime data allows it.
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
  /// Whether it had something to show.
  virtual bool TryOpenPopup() { return false; }

 private:
  bool isOnScreen = false;
};
ENGINE_DESCRIBE(ZMMyCenterMarketingPopup, (engine::Owner), ())

}  // namespace Inkleaf
