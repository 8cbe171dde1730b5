#pragma once

#include "engine/fields/Describe.h"
#include "engine/native/NativeDialogs.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace engine {

/// A dialog of the device's system as a person sees it.
class NativeDialogView : public Component {
 public:
  Ref<Text> title, message;
  Ref<Button> choice;  // the first one
  Ref<Button> other;   // copied for each of the others

  void Show(const NativeDialog& dialog, Callback<int> onChosen);
};
ENGINE_DESCRIBE(NativeDialogView, (Component), (title, message, choice, other))

/// Puts dialogs on the screen, over everything else.
struct DialogsOnScreen : DialogPresenter {
  void Show(const NativeDialog& dialog, Callback<int> onChosen) override;
};

}  // namespace engine
