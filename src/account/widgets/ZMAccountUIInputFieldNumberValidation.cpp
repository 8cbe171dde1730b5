/*
 * Turns one typed text into a row of single digits and reports the code once there are as many
 * digits as boxes. Each change is cleaned first, then spread over the boxes, and a full code also
 * gives up the focus at the end of the frame.
 */
#include "account/widgets/ZMAccountUIInputFieldNumberValidation.h"

#include "engine/base/Utf8.h"

using namespace engine;

namespace ZM::Account {

bool ZMAccountUIInputFieldNumberValidation::IsAllInputFieldFieldFilled() const {
  // Bytes can be compared with boxes because KeepOnly leaves plain digits of one byte each.
  return GetInputFieldText().size() == inputFieldTexts.size();
}

void ZMAccountUIInputFieldNumberValidation::HandleOnInputFieldValueChanged(const std::string&) {
  KeepOnly([](char32_t c) { return c >= '0' && c <= '9'; });
  // Read again after KeepOnly, since the text may have become shorter. With four boxes, "12" fills
  // two and empties the other two.
  const std::string& code = GetInputFieldText();
  for (std::size_t i = 0; i < inputFieldTexts.size(); ++i) {
    inputFieldTexts[i]->SetText(i < code.size() ? code.substr(i, 1) : "");
  }
  if (!IsAllInputFieldFieldFilled()) return;
  if (IsRunning()) Start(DelayedKeyboardHide());
  // Passes a copy, because code refers to the field's own text, which a handler may clear.
  OnInputFieldFilled(std::string(code));
}

void ZMAccountUIInputFieldNumberValidation::ShowUse(bool isInUse) {
  ZMAccountUIInputField::ShowUse(isInUse);
  for (std::size_t i = 0; i < nextMarks.size(); ++i) {
    // After two digits the mark with index 2 shows. This asks for the focus itself, as isInUse can
    // also be true for a field that merely has a text.
    nextMarks[i]->SetActive(InputField().IsFocused() && i == GetInputFieldText().size());
  }
  for (const auto& text : inputFieldTexts) {
    text->color = isInUse ? inputFieldTextSelectedColor : inputFieldTextUnselectedColor;
  }
  for (const auto& box : inputFieldTextBGs) {
    box->SetTint(isInUse ? inputFieldTextBGSelectedColor : inputFieldTextBGUnselectedColor);
  }
}

Routine ZMAccountUIInputFieldNumberValidation::DelayedKeyboardHide() {
  co_await EndOfFrame();
  InputField().Unfocus();
}

void ZMAccountUIInputFieldNumberValidation::OnLateFrame() {
  const int end = static_cast<int>(GetInputFieldText().size());
  // Keeps typing and deleting at the end, so digits can't be inserted between filled boxes.
  if (InputField().IsFocused() && InputField().Caret() != end) InputField().SetCaret(end);
}

}  // namespace ZM::Account
