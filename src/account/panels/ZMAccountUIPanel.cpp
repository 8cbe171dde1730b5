#include "account/panels/ZMAccountUIPanel.h"

#include "account/ZMAccountMessages.h"
#include "account/panels/ZMAccountUIManager.h"
#include "account/widgets/ZMAccountButton.h"
#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {

void ZMAccountUIPanel::LoadPanel() {
  SceneObject* root = &Object();
  if (landscapeUIComponet && portraitUIComponet) {
    landscapeUIComponet->SetActive(!Screen::IsPortrait());
    portraitUIComponet->SetActive(Screen::IsPortrait());
    root = (Screen::IsPortrait() ? portraitUIComponet : landscapeUIComponet).Get();
  }
  OrientationUiComponent = root->Get<ZMAccountUIPanelOrientationComponent>();
  panelCanvas = root->Get<Canvas>();
  Initialize();
}

void ZMAccountUIPanel::Initialize() {
  Translate(Object());
  for (auto* button : Object().GetAllBelow<ZMAccountButton>(Include::Inactive)) {
    button->Initialize();
    accountButtons.emplace_back(button);
  }
  // Not the entries of the other orientation's layout, which have the same names.
  const SceneObject& layout = panelCanvas ? panelCanvas->Object() : Object();
  for (auto* entry : layout.GetAllBelow<ZMAccountUIInputFieldController>(Include::Inactive)) {
    entry->Initialize(*panelCanvas);
    entry->OnEndEdit.Add(this, &ZMAccountUIPanel::TellWrongEntry);
    entries.emplace_back(entry);
  }
  for (InputField* field : Object().GetAllBelow<InputField>(Include::Inactive)) {
    field->onSubmitted.Add(this, [this, field](const std::string&) {
      if (!Base::Utilities::ZMLoadingPopup::IsShowing()) GoOnFrom(*field);  // the loading ring also blocks taps
    });
  }
  const Ref<Button> close = OrientationUiComponent ? OrientationUiComponent->BtnClose : nullptr;
  if (close) close->onClick.Add(this, [this] { OnBtnCloseClicked(); });
  auto& backKey = Object().Add<BackKey>(
      [this](BackKey& key) { key.layer = IsPopup() ? BackLayer::ModulePopup : BackLayer::Module; });
  backKey.onPressed.Add(this, [this, close] {
    OnPanelAndroidBackButtonTapped();
    if (close) OnBtnCloseClicked();
  });
  Object().SetActive(false);
}

void ZMAccountUIPanel::Translate(const SceneObject& object) {
  for (Text* label : object.GetAllBelow<Text>(Include::Inactive)) {
    if (!label->text.empty()) label->SetText(ZMAccountMessages::GetLocalizedMessage(label->text));
  }
}

void ZMAccountUIPanel::Open() {
  if (currentPanelState == PanelState::Showing) return;
  if (InputField* behind = InputField::Focused()) behind->Unfocus();
  Object().SetActive(true);
  OnPanelShown();
  currentPanelState = PanelState::Showing;
  MultiTouchStateWhenOpened = Touches::IsMultiTouch();
  Touches::SetMultiTouch(false);
  for (const auto& entry : entries) {
    entry->RegisterCallbacks();
    entry->OnInputChanged.Add(this, &ZMAccountUIPanel::HandleOnInputChanged);
  }
  HandleOnPanelOpened();
  HandleOnInputChanged();
  Appear();
  FocusFirstField();
  if (IsPopup()) return;
  ZMAccountUIManager::Instance().ReadAhead();
  ZMAccountUIManager::Instance().OnPageShown(*this);
}

void ZMAccountUIPanel::Close() {
  for (const auto& button : accountButtons) button->ResetButton();
  if (currentPanelState == PanelState::Hidden) return;
  Object().SetActive(false);
  OnPanelHidden();
  currentPanelState = PanelState::Hidden;
  for (const auto& entry : entries) {
    entry->Dispose();
    entry->OnInputChanged.RemoveAllOf(this);
  }
  HandleOnPanelClosed();
  Touches::SetMultiTouch(MultiTouchStateWhenOpened);
  if (!IsPopup()) ZMAccountUIManager::Instance().NotePageLeft();
}

void ZMAccountUIPanel::DestroyUIPanel() {
  Close();
  if (Object().IsDestroyed()) return;  // a popup destroys itself
  OnPanelDestroyPending(*this);
  Object().Destroy();
}

void ZMAccountUIPanel::Appear() {
  if (!panelCanvas) return;
  if (IsPopup()) {
    SceneObject& content = *OrientationUiComponent->LayoutContentRoot;
    content.transform.SetLocalScale(glm::vec3(0.8f));
    Tween::Scale(content, 1, 0.25).Ease(Ease::OutBack);
    return;
  }
  constexpr double kSeconds = 0.2;
  SceneObject* appears = &panelCanvas->Object();
  if (OrientationUiComponent && OrientationUiComponent->Card && ZMAccountUIManager::Instance().HasJustLeftAPage()) {
    appears = OrientationUiComponent->Card.Get();  // the wall doesn't move
    const glm::vec2 place = Rectangle::Of(*appears).Offset();
    Rectangle::Of(*appears).SetOffset(place - glm::vec2(0, 24));
    Tween::MoveOffset(*appears, place, kSeconds).Ease(Ease::OutCubic);
  }
  auto& fade = appears->GetOrAdd<Fade>();
  fade.alpha = 0;
  Tween::Fade(fade, 1, kSeconds).Ease(Ease::OutCubic);
}

void ZMAccountUIPanel::FocusFirstField() {
  const std::vector<InputField*> fields = InputField::InReadingOrder(Object());
  auto first = std::ranges::find_if(fields, [](const InputField* field) { return field->Text().empty(); });
  // Otherwise focus a field whose text is only a proposal.
  if (first == fields.end()) first = std::ranges::find(fields, true, &InputField::selectsAll);
  if (first != fields.end()) (*first)->Focus();
}

void ZMAccountUIPanel::GoOnFrom(InputField& field) {
  field.Unfocus();  // which cleans what was typed
  if (InputField* next = field.NextField(Object())) return next->Focus();
  if (mainButton && mainButton->IsInteractable()) return mainButton->Click();
  FocusUnfinishedEntry();
}

void ZMAccountUIPanel::FocusUnfinishedEntry() {
  const auto unfinished =
      std::ranges::find_if(entries, [](const auto& entry) { return entry->IsRunning() && !entry->IsInputValid(); });
  if (unfinished != entries.end()) (*unfinished)->mainInputField->InputField().Focus();
}

/// Called whenever an entry loses the focus. Repeats the message for a wrong entry further up, which keeps the main
/// button disabled.
void ZMAccountUIPanel::TellWrongEntry() {
  if (!Object().IsActiveInScene() || !OrientationUiComponent->ErrorPopupComponent) return;
  const auto wrong =
      std::ranges::find_if(entries, [](const auto& entry) { return entry->IsRunning() && entry->Complaint(); });
  if (wrong == entries.end()) return;
  (*wrong)->ToggleWrong(true);
  // Doesn't use ShowErrorPopup, which would take the focus from the next field.
  OrientationUiComponent->ErrorPopupComponent->Show(ZMAccountMessages::GetLocalizedMessage((*wrong)->Complaint()), "");
}

bool ZMAccountUIPanel::IsInputValid() const {
  return std::ranges::all_of(entries, [](const auto& entry) { return !entry->IsRunning() || entry->IsInputValid(); });
}

void ZMAccountUIPanel::HandleOnInputChanged() {
  if (mainButton) mainButton->SetInteractable(IsInputValid());
}

void ZMAccountUIPanel::ShowErrorPopup(const std::string& message, const std::string& errorCode, Callback<> closed) {
  OrientationUiComponent->ErrorPopupComponent->Show(message, errorCode, std::move(closed));
  if (!InputField::Focused()) FocusUnfinishedEntry();
}

ZMAccountUIInputFieldController* ZMAccountUIPanel::Entry(const std::string& field) const {
  const auto found = std::ranges::find(entries, field + "InputFieldController",
                                       [](const auto& entry) { return entry->Object().Name(); });
  return found == entries.end() ? nullptr : found->Get();
}

void ZMAccountUIPanel::Blame(const std::string& field) {
  ZMAccountUIInputFieldController* entry = Entry(field);
  if (!entry) return;
  entry->ToggleWrong(true);
  entry->mainInputField->InputField().Focus();
}

void ZMAccountUIPanel::Share(const std::string& field, std::string& text) {
  ZMAccountUIInputFieldController* entry = Entry(field);
  entry->SetText(text);
  entry->OnInputChanged.Add(this, [entry, &text] { text = entry->GetText(); });
}

}  // namespace ZM::Account
