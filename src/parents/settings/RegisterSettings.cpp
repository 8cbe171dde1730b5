#include "engine/fields/RegisterClass.h"
#include "parents/settings/LKSettingOverlay.h"
#include "parents/settings/ZMGameSettingsOverlay.h"

void RegisterSettings() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZMGameSettingsProxy, LKSettingOverlay, ZMGameSettingsLanguageTextSnippet,
                          ZMGameSettingsButton, ZMGameSettingsToggleButton, ZMGameSettingsMultiOptionSetting,
                          ZMGameSettingsMultiOptionButton, ZMGameSettingsOverlay>();
}
