#pragma once

#include "engine/ui/Toggle.h"

#include <vector>

namespace ZM::Account {

/// For a Toggle on the same object that a user may forget. Its marks stay visible until the toggle is on.
class ZMAccountToggle : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> uncheckedMarks;

  void Initialize();
  bool IsOn() const { return Control().IsOn(); }
  void SetIsOn(bool isOn) { Control().SetOn(isOn); }
  void AddOnValueChangedListener(engine::Callback<bool> listener);
  void SetVisibilityOfToggle(bool isVisible) { Object().SetActive(isVisible); }
  bool IsVisible() const { return Object().IsActive(); }
  void ForceToggleUncheckedMarks(bool isShown);

 private:
  engine::Toggle& Control() const { return Object().Need<engine::Toggle>(); }

  bool isInitialized = false;
};
ENGINE_DESCRIBE(ZMAccountToggle, (engine::Component), (uncheckedMarks))

/// Shows its object while a toggle is on: wire it to onChanged.
class ZMAccountUIToggleListener : public engine::Component {
 public:
  void OnValueChange(bool isOn) { Object().SetActive(isOn); }
};
ENGINE_DESCRIBE(ZMAccountUIToggleListener, (engine::Component), (OnValueChange))

}  // namespace ZM::Account
