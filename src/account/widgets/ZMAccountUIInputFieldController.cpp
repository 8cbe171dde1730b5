/*
 * Joins the text fields below one object into a single form entry and reports changes of its text,
 * validity and focus. Initialize must run before RegisterCallbacks, since the handlers go on the
 * fields that it collected, and Dispose takes them off again. A change in a field reaches
 * HandleOnInputChanged, which asks the virtual IsInputValid, so the derived entries plug in their
 * own rule there. While a field is selected, OnLateFrame lifts the container to suit the keyboard
 * or the screen.
 */
#include "account/widgets/ZMAccountUIInputFieldController.h"

#include "account/ZMAccountMessages.h"
#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {
namespace {

// Kept as a part of the World, so the height and its handlers belong to that World and not to one
// entry.
struct Keyboard {
  float height = 0;
  Event<> onHidden;
};

}  // namespace

void ZMAccountUIInputFieldController::Initialize(Canvas& canvas) {
  panelCanvas = &canvas;
  for (ZMAccountUIInputField* field : Object().GetAllBelow<ZMAccountUIInputField>(Include::Inactive)) {
    field->Initialize();
    inputFields.emplace_back(field);
  }
  // Throws if no main field was chosen and there is no field below this object either.
  if (!mainInputField) mainInputField = inputFields.at(0);
  if (moveUpContainer) containerDefaultPosition = moveUpContainer->Offset();
  // Taken after the fields are initialised, so that the first change is compared with the state
  // they start in.
  wasValid = IsInputValid();
}

void ZMAccountUIInputFieldController::RegisterCallbacks() {
  for (const auto& field : inputFields) {
    field->OnSelected.Add(this, &ZMAccountUIInputFieldController::InputFieldOnSelected);
    field->OnDeselected.Add(this, &ZMAccountUIInputFieldController::InputFieldOnDeselected);
    field->OnInputFieldValueChanged.Add(this, &ZMAccountUIInputFieldController::HandleOnInputChanged);
  }
}

void ZMAccountUIInputFieldController::Dispose() {
  for (const auto& field : inputFields) {
    field->OnSelected.RemoveAllOf(this);
    field->OnDeselected.RemoveAllOf(this);
    field->OnInputFieldValueChanged.RemoveAllOf(this);
  }
}

std::string ZMAccountUIInputFieldController::GetText() const {
  std::string all;
  for (const auto& field : inputFields) all += field->GetInputFieldText();
  return all;
}
bool ZMAccountUIInputFieldController::HasTextInputted() const { return !Inkleaf::Trimmed(GetText()).empty(); }
void ZMAccountUIInputFieldController::ClearAllText() {
  for (const auto& field : inputFields) field->ClearText();
}

void ZMAccountUIInputFieldController::ToggleWrong(bool isWrong) {
  if (wrong) wrong->SetActive(isWrong);
}

void ZMAccountUIInputFieldController::HandleOnInputChanged() {
  ToggleWrong(false);
  // wasValid holds the new state before the event is raised, so a handler that changes the text
  // again is compared with that state.
  if (std::exchange(wasValid, IsInputValid()) != IsInputValid()) OnInputValidChanged();
  OnInputChanged();
}

void ZMAccountUIInputFieldController::InputFieldOnSelected() {
  inputFieldSelected = true;
  if (inputFieldFocusedOverlay) inputFieldFocusedOverlay->SetActive(true);
  // Measured once on selection, because the rise of the container can move the field and would
  // then falsify a later measurement.
  if (moveUpOnSelect && moveUpInputField) {
    focusedObjectPosY = panelCanvas->ToScreen(moveUpInputField->GetTransform().Position()).y;
  }
}

void ZMAccountUIInputFieldController::InputFieldOnDeselected() {
  inputFieldSelected = false;
  if (inputFieldFocusedOverlay) inputFieldFocusedOverlay->SetActive(false);
  if (moveUpOnSelect && moveUpContainer) moveUpContainer->SetOffset(containerDefaultPosition);
  OnEndEdit();
}

void ZMAccountUIInputFieldController::OnLateFrame() {
  if (!inputFieldSelected || !moveUpOnSelect || !moveUpContainer) return;
  const float unit = panelCanvas->Scale();
  // Pixels become canvas units: 900 pixels at scale 3 give 300, which beats a resting offset of
  // 40. With height 0, that offset of 40 stays.
  float y = std::max(ZMAccountUIInputFieldKeyboardListener::GetKeyboardHeight() / unit, containerDefaultPosition.y);
  if (moveUpInputField) {
    // With 2000 pixels of screen and 5 percent more, target is 1600. A field selected at 1000
    // lacks 600, so at scale 2 the container rises 300 units above its rest. A field already
    // higher gives 0. The keyboard's height plays no part in this case.
    const float target = static_cast<float>(Screen::Size().y) * (75 + moveUpPercentOffcet) / 100;
    y = containerDefaultPosition.y + std::max(target - focusedObjectPosY, 0.f) / unit;
  }
  moveUpContainer->SetOffset({containerDefaultPosition.x, y});
}

bool ZMAccountUIInputFieldControllerEmail::IsEmailInputValid() const {
  const std::string email = GetText();
  return email.find('@') != std::string::npos && email.find('.') != std::string::npos;
}

const char* ZMAccountUIInputFieldControllerEmail::Complaint() const {
  return HasTextInputted() && !IsEmailInputValid() ? ZMAccountMessages::InvalidEmailFormat : nullptr;
}

bool ZMAccountUIInputFieldControllerLengthValidation::IsInputValid() const {
  const auto& counted = inputFieldChangedListener ? inputFieldChangedListener : mainInputField;
  return utf8::Count(counted->GetInputFieldText()) >= minValidLength;
}

DialledNumber ZMAccountUIInputFieldControllerMobileNumber::Number() const {
  // What one country removes as a prefix belongs to the number in another, and the dial code may be corrected last.
  const std::string& text = mobileNumberText->GetInputFieldText();
  return ZMAccountDialCodes::Read(dialCodeText->GetInputFieldText(), text == shown.number ? shown.typed : text);
}

void ZMAccountUIInputFieldControllerMobileNumber::Show(const DialledNumber& number) {
  // Number() recognises a cleaned text by comparing it with shown.number, so shown must change
  // together with the fields.
  shown = number;
  dialCodeText->SetText(number.dialCode);
  mobileNumberText->SetText(number.number);
}

bool ZMAccountUIInputFieldControllerMobileNumber::IsInputValid() const {
  // The dial code doesn't count towards the minimum, unlike in GetText, which includes it.
  return std::ssize(MobileNumber()) >= minValidLength;
}

const char* ZMAccountUIInputFieldControllerMobileNumber::Complaint() const {
  return !MobileNumber().empty() && !IsInputValid() ? ZMAccountMessages::InvalidMobileNumberFormat : nullptr;
}

void ZMAccountUIInputFieldControllerMobileNumber::RegisterCallbacks() {
  ZMAccountUIInputFieldControllerLengthValidation::RegisterCallbacks();
  // Leaving either field reads both again, so a corrected dial code also changes how the number is
  // split. Dispose removes these handlers too if both fields lie below this object.
  for (const auto& field : {dialCodeText, mobileNumberText}) {
    field->OnDeselected.Add(this, [this] { Show(Number()); });
  }
}

bool ZMAccountUIInputFieldControllerProfileName::IsName(std::string_view text) {
  return std::ranges::any_of(utf8::Characters(text), utf8::IsLetterOrDigit);
}

float ZMAccountUIInputFieldKeyboardListener::GetKeyboardHeight() { return World::Get().Part<Keyboard>().height; }
void ZMAccountUIInputFieldKeyboardListener::SetKeyboardHeight(float height) {
  // The new height is stored before the event, so handlers already read it. A change from 300 to 0
  // raises the event; 300 to 200 or 0 to 0 doesn't.
  const bool wasShown = std::exchange(World::Get().Part<Keyboard>().height, height) > 0;
  if (wasShown && height <= 0) OnKeyboardHidden()();
}
Event<>& ZMAccountUIInputFieldKeyboardListener::OnKeyboardHidden() { return World::Get().Part<Keyboard>().onHidden; }

}  // namespace ZM::Account
