/*
 * Keeps named switches as integers in the device settings; both methods must use the same
 * "setting." prefix to find each other's values.
 */
#include "common/native/NativeSettings.h"

#include "engine/native/DeviceSettings.h"

namespace Inkleaf {

using namespace engine;

NativeSettings::NativeSettings() {
  Offer("getBoolean", &NativeSettings::GetBoolean);
  Offer("setBoolean", &NativeSettings::SetBoolean);
}

bool NativeSettings::GetBoolean(const std::string& key, bool otherwise) const {
  // The default goes in as 1 or 0, and any result but 0 is true.
  return DeviceSettings::Instance().Integer("setting." + key, otherwise) != 0;
}
void NativeSettings::SetBoolean(const std::string& key, bool value) {
  DeviceSettings::Instance().SetInteger("setting." + key, value);
}

}  // namespace Inkleaf
