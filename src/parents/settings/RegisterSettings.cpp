/*
 * Registers the component and proxy classes of both settings pages with the engine, together with
 * the version information of the game settings module. RegisterSettings is outside the namespace,
 * while the version class is local to this source and so has to be registered here.
 */
#include "engine/fields/RegisterClass.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "parents/settings/LKSettingOverlay.h"
#include "parents/settings/ZMGameSettingsOverlay.h"

namespace Inkleaf {
namespace {

// Ties the module's changelog to GameSettingsInformationData, the type by which its version data
// is identified.
struct ZMGameSettingsModuleVersionInformation : ZM::Base::IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(ZM::Base::GameSettingsInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMGameSettings/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMGameSettingsModuleVersionInformation, (ZM::Base::IModuleVersionInformation), ())

}  // namespace
}  // namespace Inkleaf

void RegisterSettings() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZMGameSettingsProxy, LKSettingOverlay, ZMGameSettingsLanguageTextSnippet,
                          ZMGameSettingsButton, ZMGameSettingsToggleButton, ZMGameSettingsMultiOptionSetting,
                          ZMGameSettingsMultiOptionButton, ZMGameSettingsOverlay,
                          ZMGameSettingsModuleVersionInformation>();
}
