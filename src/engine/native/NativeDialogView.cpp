#include "engine/native/NativeDialogView.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

void SetOrHide(Text& text, const std::string& words) {
  text.SetText(words);
  text.Object().SetActive(!words.empty());
}

}  // namespace

void NativeDialogView::Show(const NativeDialog& dialog, Callback<int> onChosen) {
  SetOrHide(*title, dialog.title);
  SetOrHide(*message, dialog.message);
  for (std::size_t i = 0; i < dialog.choices.size(); ++i) {
    Button& button = i == 0 ? *choice : Duplicate(*other);
    button.Object().SetActive(true);
    button.Object().SetName(dialog.choices[i]);
    button.Object().NeedBelow<Text>().SetText(dialog.choices[i]);
    button.onClick.Add(this, [this, i, onChosen] {
      Object().Destroy();
      onChosen(static_cast<int>(i));
    });
  }
  if (!dialog.sheet) choice->Object().SetAsLastSibling();  // in a row the first choice is on the right
}

void DialogsOnScreen::Show(const NativeDialog& dialog, Callback<int> onChosen) {
  NativeDialogView& view = Make<NativeDialogView>(dialog.sheet ? "system/ActionSheet" : "system/Dialog");
  World::Get().scenes.Keep(view.Object());
  view.Show(dialog, std::move(onChosen));
}

}  // namespace engine
