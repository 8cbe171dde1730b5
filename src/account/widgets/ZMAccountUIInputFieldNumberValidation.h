#pragma once

#include "account/widgets/ZMAccountUIInputField.h"
#include "engine/ui/Text.h"

namespace ZM::Account {

/// Takes the typing of a code unseen, while boxes show a digit each.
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
