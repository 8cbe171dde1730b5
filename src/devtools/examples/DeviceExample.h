#pragma once

#include "common/text/DataHelpers.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Buttons for messages of the device's own system, for sharing, and for a switch that the device keeps.
class DeviceExample : public engine::Component {
 public:
  engine::Ref<engine::Text> answer;

  void ShowMessage();
  void ShowDialog();
  void Share();
  void ToggleSetting();

  void OnStarted() override { Say(TimeService::GetTodayDate()); }

 private:
  void Say(const std::string& text) { answer->SetText(text); }
};
ENGINE_DESCRIBE(DeviceExample, (engine::Component), (answer, ShowMessage, ShowDialog, Share, ToggleSetting))

}  // namespace Inkleaf
