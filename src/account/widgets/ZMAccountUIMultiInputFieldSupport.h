#pragma once

#include "account/widgets/ZMAccountUIInputFieldController.h"

namespace ZM::Account {

/// The one field that a phone's keyboard writes into, wherever it lies. Nothing can be selected in it.
class CorvelInputField : public engine::InputField {
 public:
  engine::Ref<CorvelInputField> handOffCorvelInputField;  // gets the focus with the return key

  void OnCreated() override;
  void OnFrame() override;
};
ENGINE_DESCRIBE(CorvelInputField, (engine::InputField), (handOffCorvelInputField))

/// For phones whose keyboard can't follow from field to field: lays one field over whichever is tapped, and copies what
/// is typed to it. Off unless a layout asks for it.
class ZMAccountUIMultiInputFieldSupport : public engine::Component {
 public:
  bool enableMultiInputField = false;
  engine::Ref<CorvelInputField> tmpInputField;
  std::vector<engine::Ref<ZMAccountUIInputFieldController>> inputFieldControllers;  // whose fields it serves

  void Initialize();
  bool IsInitialized() const { return isInitialized; }
  void TryDeactivateNativeInputField();

 private:
  void ActivateInputField(ZMAccountUIInputField& target);
  void HandleOnCurrentInputFieldFinished();

  engine::Ref<ZMAccountUIInputField> currentInputField;
  bool isInitialized = false;
};
ENGINE_DESCRIBE(ZMAccountUIMultiInputFieldSupport, (engine::Component),
                (enableMultiInputField, tmpInputField, inputFieldControllers))

}  // namespace ZM::Account
