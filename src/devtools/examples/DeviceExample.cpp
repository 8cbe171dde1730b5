#include "devtools/examples/DeviceExample.h"

#include "ui-services/native/ZMBaseNativeSettings.h"
#include "ui-services/native/ZMBaseNativeSharing.h"
#include "ui-services/native/ZMNativePopup.h"

namespace Inkleaf {

using ZM::Base::Utilities::ZMBaseNativeSettings;

void DeviceExample::ShowMessage() {
  ZM::Base::Utilities::ZMNativePopup::DisplayMessage("Snail", "It is on its way.", "Good",
                                                     Bind(this, [this] { Say("It was read"); }));
}

void DeviceExample::ShowDialog() {
  ZM::Base::Utilities::ZMNativePopup::DisplayDialog(
      "Snail", "Shall it hurry?", "Yes", "No", Bind(this, [this](bool yes) { Say(yes ? "It runs" : "It rests"); }));
}

void DeviceExample::Share() { ZM::Base::NativeSharing::ZMBaseNativeSharing::Instance().Share("你好"); }

void DeviceExample::ToggleSetting() {
  const bool on = !ZMBaseNativeSettings::GetBoolValue("Example");
  ZMBaseNativeSettings::SetBoolValue("Example", on);
  Say(on ? "On" : "Off");
}

}  // namespace Inkleaf
