#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "framework/modules/IServiceImplementer.h"
#include "framework/modules/IZMBaseModuleProxy.h"
#include "framework/proxies/ZMGameSettingsProxyManager.h"

namespace Inkleaf {

class ZMGameSettingsOverlay;
using ZMCoreGameSettingType = ZM::Base::ZMGameSettingsProxySetting;

/// A setting with several options, of which one is selected.
struct ZMGameSettingsMutiOptionConfig {
  std::string Id;  // unique among all custom settings
  std::string Title;
  std::string IconPathInResources;  // empty: no icon
  std::vector<std::string> Settings;
  int DefaultSelectedSettingIndex = 0;
};

/// The settings for sounds and music, and custom settings that the game adds. The game has to store the values of
/// custom settings itself.
class ZMGameSettings : public ZM::Base::IZMBaseModuleProxy, public ZM::Base::IServiceImplementer {
 public:
  /// Before the framework has initialised the module, this returns an instance without a page.
  static ZMGameSettings& Instance();

  // Raised when a parent changes a setting, with the setting's id.
  engine::Event<ZMCoreGameSettingType, bool> OnCoreSettingToggled;
  engine::Event<const std::string&, bool> OnCustomSettingToggled;
  engine::Event<const std::string&, int> OnCustomMultiOptionToggleToggled;
  engine::Event<const std::string&> OnCustomButtonTapped;

  bool SFXEnabled() const;
  bool MusicEnabled() const;
  /// Changes a setting and stores it.
  void ToggleCoreSetting(ZMCoreGameSettingType setting, bool enabled);

  // These do nothing while the page isn't loaded.
  void AddCustomSettingButton(const std::string& id, const std::string& title, const std::string& pathInResources);
  void AddCustomToggleableSettingButton(const std::string& id, const std::string& title, bool toggleState,
                                        const std::string& pathInResources);
  void AddCustomMultiOptionSettingToggle(const ZMGameSettingsMutiOptionConfig& config);
  // These raise no event.
  void SetCustomToggleButtonState(const std::string& id, bool targetState);
  void SetCustomMultiOptionToggleState(const std::string& id, int buttonIndex);

  std::string GetModuleKey() const override { return "ZMGameSettings"; }
  void Initialize() override;
  void Launch() override;
  bool IsModuleOnScreen() const override;
  bool IsModuleInTheBackground() const override { return isInBackground; }
  bool TryMoveModuleToScreen() override;
  bool TryMoveModuleToBackground() override;
  std::string ServiceName() const override { return "ZMGameSettings"; }
  int ServiceOrder() const override { return 20; }

 private:
  void TryLoadGameSettingsService();
  void MakeOverlay();
  void UnloadService();
  void HandleScreenGranted(const std::string& moduleKey);
  void HandleScreenDenied(const std::string& moduleKey);
  void Close();
  void ToggleUI(bool show);
  void Announce(ZMCoreGameSettingType setting, bool enabled);

  engine::Ref<ZMGameSettingsOverlay> overlay;  // while the service is loaded
  std::string overlayTemplate;
  bool isInBackground = false;
};
ENGINE_DESCRIBE(ZMGameSettings, (ZM::Base::IZMBaseModuleProxy), ())

/// Lets the framework, which is in a lower layer, read the settings for sounds and music.
class ZMGameSettingsProxy : public ZM::Base::IZMGameSettingsProxy {
 public:
  bool GetSettingState(ZMCoreGameSettingType setting) const override;
};
ENGINE_DESCRIBE(ZMGameSettingsProxy, (ZM::Base::IZMGameSettingsProxy), ())

/// The stored core settings. On a new device all of them are on.
struct GameSettingsDataManager {
  static bool GetToggleState(ZMCoreGameSettingType setting);
  static void SaveToggleState(ZMCoreGameSettingType setting, bool enabled);
};

}  // namespace Inkleaf
