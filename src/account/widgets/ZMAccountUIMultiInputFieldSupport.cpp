/*
 * Lets a single input field do the typing for many on Android. Initialize makes the served fields
 * deaf to direct input and listens for clicks on them; a click lays the shared field over the
 * clicked one. From then on its text is copied to the target, and focus, submit and end are raised
 * on the target as if it had been edited itself. Finishing the edit hides the shared field and
 * returns it to its home place.
 */
#include "account/widgets/ZMAccountUIMultiInputFieldSupport.h"

#include "engine/run/Application.h"
#include "engine/ui/PointerEvents.h"

#include <utility>

using namespace engine;

namespace ZM::Account {

namespace {

void CopyPlace(const Rectangle& from, Rectangle& to) {
  to.anchor = from.anchor, to.pivot = from.pivot, to.size = from.size;
  to.offset = from.offset, to.margin = from.margin;
}

}  // namespace

void CorvelInputField::OnCreated() {
  onSubmitted.Add(this, [this](const std::string&) {
    if (handOffCorvelInputField) handOffCorvelInputField->Focus();
  });
}

void CorvelInputField::OnFrame() {
  InputField::OnFrame();
  // Setting the caret where it already is drops the selection.
  if (!Selected().empty()) SetCaret(Caret());
}

void ZMAccountUIMultiInputFieldSupport::Initialize() {
  if (!enableMultiInputField || Application::Platform() != RunPlatform::Android) return;
  for (const auto& controller : inputFieldControllers) {
    for (auto* field : controller->Object().GetAllBelow<ZMAccountUIInputField>(Include::Inactive)) {
      // The field must not take the focus itself; its clicks arrive through PointerEvents instead.
      field->InputField().SetInteractable(false);
      field->Object().GetOrAdd<PointerEvents>().onClicked.Add(
          this, [this, field](const Pointer&) { ActivateInputField(*field); });
    }
  }
  tmpInputField->onChanged.Add(this, [this](const std::string& text) {
    if (currentInputField) currentInputField->InputField().SetText(text);
  });
  tmpInputField->onSubmitted.Add(this, [this](const std::string& text) {
    if (currentInputField) currentInputField->InputField().onSubmitted(text);
  });
  tmpInputField->onEnded.Add(this, [this](const std::string&) { HandleOnCurrentInputFieldFinished(); });
  tmpInputField->Object().SetActive(false);
  // Remembers the original parent and layout, so it has to be made before the first LayOver moves
  // the shared field.
  home = &SceneObject::Make("Home", tmpInputField->Object().Parent());
  home->SetActive(false);
  CopyPlace(Rectangle::Of(*tmpInputField), Rectangle::Of(*home));
  ZMAccountUIInputFieldKeyboardListener::OnKeyboardHidden().Add(
      this, &ZMAccountUIMultiInputFieldSupport::TryDeactivateNativeInputField);
  isInitialized = true;
}

void ZMAccountUIMultiInputFieldSupport::LayOver(SceneObject& place) {
  // The parent comes first, because the copied anchor, offset and margin are relative to it.
  tmpInputField->Object().SetParent(place.Parent(), false);
  CopyPlace(Rectangle::Of(place), Rectangle::Of(*tmpInputField));
}

void ZMAccountUIMultiInputFieldSupport::ActivateInputField(ZMAccountUIInputField& target) {
  // Ends the previous edit while currentInputField still names its target, so that field gets its
  // own onEnded before the new one starts.
  HandleOnCurrentInputFieldFinished();
  currentInputField = &target;
  const engine::InputField& shown = target.InputField();
  LayOver(target.Object());
  tmpInputField->Object().SetActive(true);

  tmpInputField->limit = shown.limit;
  tmpInputField->SetType(shown.type);
  // Quietly, so that filling in the target's text doesn't come back to it as a typed change. The
  // handler below does the same for the other direction and so avoids a loop.
  tmpInputField->SetTextQuietly(shown.Text());
  tmpInputField->Focus();
  // The panel may clear or clean it meanwhile.
  target.OnInputFieldValueChanged.Add(this, [this](const std::string& text) { tmpInputField->SetTextQuietly(text); });
  shown.onFocused();
}

void ZMAccountUIMultiInputFieldSupport::HandleOnCurrentInputFieldFinished() {
  // Cleared first, so a second call caused by the steps below finds nothing and returns. This also
  // makes the call harmless when no field is being edited.
  const Ref<ZMAccountUIInputField> finished = std::exchange(currentInputField, nullptr);
  if (!finished) return;
  finished->OnInputFieldValueChanged.RemoveAllOf(this);
  finished->InputField().onEnded(finished->GetInputFieldText());
  tmpInputField->Object().SetActive(false);
  if (home && !home->IsDestroyed()) LayOver(*home);
}

void ZMAccountUIMultiInputFieldSupport::TryDeactivateNativeInputField() {
  // Initialize returns early on other platforms or when disabled, and then the shared field must
  // be left alone. Otherwise losing the focus ends the edit through onEnded.
  if (isInitialized) tmpInputField->Unfocus();
}

}  // namespace ZM::Account
