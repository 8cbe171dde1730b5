#pragma once

#include "common/text/DataHelpers.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Buttons that test the device's message dialogs, sharing, and a native setting.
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
