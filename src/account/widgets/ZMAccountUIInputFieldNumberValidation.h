#pragma once

#include "account/widgets/ZMAccountUIInputField.h"
#include "engine/ui/Text.h"

namespace ZM::Account {

/// An invisible field for typing a code. Each digit is shown in a box.
class ZMAccountUIInputFieldNumberValidation : public ZMAccountUIInputField {
 public:
  std::vector<engine::Ref<engine::Text>> inputFieldTexts;  // from the left
  std::vector<engine::Ref<engine::Graphic>> inputFieldTextBGs;
  std::vector<engine::Ref<engine::SceneObject>> nextMarks;  // of the box that waits for its digit
  engine::Color inputFieldTextSelectedColor, inputFieldTextUnselectedColor;
  engine::Color inputFieldTextBGSelectedColor, inputFieldTextBGUnselectedColor;

  engine::Event<const std::string&> OnInputFieldFilled;  // with the last digit

  bool IsAllInputFieldFieldFilled() const;

  void OnLateFrame() override;

 protected:
  void ShowUse(bool isInUse) override;
  void HandleOnInputFieldValueChanged(const std::string& inputValue) override;
  void HandleOnEndEdit(const std::string&) override {}

 private:
  engine::Routine DelayedKeyboardHide();
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldNumberValidation, (ZMAccountUIInputField),
                (inputFieldTexts, inputFieldTextBGs, nextMarks, inputFieldTextSelectedColor,
                 inputFieldTextUnselectedColor, inputFieldTextBGSelectedColor, inputFieldTextBGUnselectedColor))

}  // namespace ZM::Account
