#include "account/widgets/ZMAccountUIInputField.h"

#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"
#include "engine/input/Touches.h"
#include "engine/ui/Pointers.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {
namespace {

/// Emoji, symbols and the punctuation of Chinese and Japanese.
bool IsSymbol(char32_t c) {
  return c == U'©' || c == U'®' || c == U'|' || c == U'[' || (c >= 0x2000 && c <= 0x3300) ||
         (c >= 0x1F000 && c <= 0x1FBFF);
}

}  // namespace

void ZMAccountUIInputField::Initialize() {
  engine::InputField& field = InputField();
  field.onFocused.Add(this, [this] {
    ShowUse();
    OnSelected();
  });
  field.onChanged.Add(this, &ZMAccountUIInputField::HandleOnValueChanged);
  field.onEnded.Add(this, &ZMAccountUIInputField::OnEndEdit);
  ShowUse();
}

void ZMAccountUIInputField::SetText(const std::string& text) {
  InputField().SetText(text);
  ShowUse();
}

void ZMAccountUIInputField::ShowUse() { ShowUse(InputField().IsFocused() || !GetInputFieldText().empty()); }
void ZMAccountUIInputField::ShowUse(bool isInUse) {
  if (selectedVisualObject) selectedVisualObject->SetActive(isInUse);
}

void ZMAccountUIInputField::HandleOnValueChanged(const std::string& inputValue) {
  HandleOnInputFieldValueChanged(inputValue);
  ShowUse();
  OnInputFieldValueChanged(GetInputFieldText());
}

void ZMAccountUIInputField::OnEndEdit(const std::string& inputValue) {
  if (IsFocusKept()) return InputField().Focus();
  HandleOnEndEdit(inputValue);
  ShowUse();
  OnDeselected();
}

bool ZMAccountUIInputField::IsFocusKept() const {
  const auto touches = Touches::All();
  if (touches.empty() || touches.front().phase != TouchPhase::Began) return false;
  const SceneObject* over = Pointers::At(touches.front().position);
  return over && std::ranges::any_of(inputFieldButtonFocusConfig, [over](const InputFieldSelectableFocusConfig& one) {
           return one.keepFocusOnInputField && one.selectable && over->IsUnder(*one.selectable);
         });
}

void ZMAccountUIInputField::HandleOnEndEdit(const std::string& inputValue) {
  // A field for names has already refused invalid characters.
  if (InputField().type == InputType::Name) return InputField().SetText(std::string(Inkleaf::Trimmed(inputValue)));
  KeepOnly([](char32_t c) { return !IsSymbol(c); });
}

void ZMAccountUIInputField::KeepOnly(const std::function<bool(char32_t)>& isKept) {
  engine::InputField& field = InputField();
  const int caretBefore = field.Caret();
  std::string kept;
  int at = 0, caret = 0;
  for (const char32_t character : utf8::Characters(field.Text())) {
    const bool isBeforeCaret = at++ < caretBefore;
    if (!isKept(character)) continue;
    utf8::Append(kept, character);
    if (isBeforeCaret) ++caret;
  }
  if (kept == field.Text()) return;
  field.SetText(kept);
  field.SetCaret(caret);
}

void ZMAccountUIInputFieldDynamicTitle::ShowUse(bool isInUse) {
  ZMAccountUIInputField::ShowUse(isInUse);
  if (imageToChangeColor) imageToChangeColor->SetTint(isInUse ? selectedColor : unselectedColor);
  for (const auto& object : objectsToToggleOnSelect) object->SetActive(!isInUse);
}

void ZMAccountUIInputFieldDynamicTitle::HandleOnInputFieldValueChanged(const std::string&) {
  if (cleanSpecialCharacters) KeepOnly(utf8::IsLetterOrDigit);
}

void ZMAccountUIInputFieldDialCode::Initialize() {
  if (plusText) plusTextDefaultColor = plusText->Tint();
  InputField().onFocused.Add(this, [this] { last = GetInputFieldText(); });
  ZMAccountUIInputFieldDynamicTitle::Initialize();
}

void ZMAccountUIInputFieldDialCode::HandleOnEndEdit(const std::string& inputValue) {
  if (inputValue.empty()) InputField().SetText(last);
}

void ZMAccountUIInputFieldDialCode::HandleOnInputFieldValueChanged(const std::string& inputValue) {
  ZMAccountUIInputFieldDynamicTitle::HandleOnInputFieldValueChanged(inputValue);
  constexpr std::size_t kLongest = 3;
  const std::string& typed = GetInputFieldText();  // perhaps "0044"
  InputField().SetText(typed.substr(std::min(typed.find_first_not_of('0'), typed.size()), kLongest));
}

void ZMAccountUIInputFieldDialCode::ShowUse(bool isInUse) {
  ZMAccountUIInputFieldDynamicTitle::ShowUse(isInUse);
  if (plusText) plusText->SetTint(GetInputFieldText().empty() ? plusTextDefaultColor : plusTextSelectedColor);
}

void ZMAccountUIInputFieldPassword::Initialize() {
  ZMAccountUIInputFieldDynamicTitle::Initialize();
  if (!showPasswordInputToggle) return;
  const auto apply = [this](bool isHidden) { SetContentType(isHidden ? InputType::Password : InputType::Standard); };
  showPasswordInputToggle->onChanged.Add(this, apply);
  apply(showPasswordInputToggle->IsOn());
}

void ZMAccountUIInputFieldPassword::HandleOnInputFieldValueChanged(const std::string& inputValue) {
  ZMAccountUIInputFieldDynamicTitle::HandleOnInputFieldValueChanged(inputValue);
  KeepOnly([](char32_t c) { return !utf8::IsBlank(c); });
}

}  // namespace ZM::Account
