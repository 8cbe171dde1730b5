#pragma once

#include "account/widgets/ZMAccountUIInputFieldController.h"

namespace ZM::Account {

/// The only field that a phone's keyboard writes into; see ZMAccountUIMultiInputFieldSupport. No text can be selected
/// in it.
class CorvelInputField : public engine::InputField {
 public:
  engine::Ref<CorvelInputField> handOffCorvelInputField;  // gets the focus with the return key
  bool onlyManualKeyboardHide = false;                    // a tap outside doesn't end the edit

  void OnCreated() override;
  void OnFrame() override;

 protected:
  bool LeavesByTap() const override { return !onlyManualKeyboardHide; }
};
ENGINE_DESCRIBE(CorvelInputField, (engine::InputField), (handOffCorvelInputField, onlyManualKeyboardHide))

/// For phones whose keyboard can't follow from field to field. Places one field over the one that was tapped, and
/// copies the typed text to it. The edit also ends when the keyboard hides or the application loses the focus. Used
/// only if a layout contains this component.
class ZMAccountUIMultiInputFieldSupport : public engine::Component {
 public:
  bool enableMultiInputField = false;
  engine::Ref<CorvelInputField> tmpInputField;
  std::vector<engine::Ref<ZMAccountUIInputFieldController>> inputFieldControllers;  // whose fields it serves

  void Initialize();
  bool IsInitialized() const { return isInitialized; }
  void TryDeactivateNativeInputField();

  void OnFocus(bool focused) override {
    if (!focused) TryDeactivateNativeInputField();
  }

 private:
  void ActivateInputField(ZMAccountUIInputField& target);
  void HandleOnCurrentInputFieldFinished();
  void LayOver(engine::SceneObject& place);

  engine::Ref<engine::SceneObject> home;  // of the one field, while it isn't needed
  engine::Ref<ZMAccountUIInputField> currentInputField;
  bool isInitialized = false;
};
ENGINE_DESCRIBE(ZMAccountUIMultiInputFieldSupport, (engine::Component),
                (enableMultiInputField, tmpInputField, inputFieldControllers))

}  // namespace ZM::Account
