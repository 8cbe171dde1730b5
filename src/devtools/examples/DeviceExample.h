#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// Buttons for what the device's own system does: dialogs, sharing and switches.
class DeviceExample : public engine::Component {
 public:
  engine::Ref<engine::Text> answer;

  void ShowPopup();
  void ShowActionSheet();
  void ShowMessage();
  void ShowDialog();
  void Share();
  void ToggleSetting();

 private:
  void Say(const std::string& text) { answer->SetText(text); }
};
ENGINE_DESCRIBE(DeviceExample, (engine::Component),
                (answer, ShowPopup, ShowActionSheet, ShowMessage, ShowDialog, Share, ToggleSetting))

}  // namespace Inkleaf
