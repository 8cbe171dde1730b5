/*
 * Runs the settings for sounds and music and the page on which parents change them. Each core
 * setting has a stored value, changed by ToggleCoreSetting, and a current one in CoreSettings,
 * which modules can switch off for a while; both kinds of change go through Announce. The page
 * exists while the service is loaded and is made again when the orientation needs another
 * template. Opening it takes a request for the screen, and the page is shown when the grant
 * arrives.
 */
#include "parents/settings/ZMGameSettings.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Template.h"
#include "engine/fields/Enum.h"
#include "engine/files/Preferences.h"
#include "engine/run/Screen.h"
#include "framework/ZMBase.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/modules/ModuleInstance.h"
#include "parents/settings/ZMGameSettingsOverlay.h"
#include "ui-services/popups/StorageNotice.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <map>

namespace Inkleaf {

using namespace ZM::Base;
using engine::World;

namespace {

constexpr auto kKey = "ZMGameSettings";

/// The current state of the core settings. It can differ from the stored one, because modules can disable sounds
/// temporarily.
struct CoreSettings {
  std::map<ZMCoreGameSettingType, bool> on;

  CoreSettings() {
    // The current state starts as a copy of the stored one. Core uses at(), which throws for a
    // setting that isn't in this list.
    for (const auto setting : {ZMCoreGameSettingType::SFX, ZMCoreGameSettingType::Music}) {
      on[setting] = GameSettingsDataManager::GetToggleState(setting);
    }
  }
};
bool& Core(ZMCoreGameSettingType setting) { return World::Get().Part<CoreSettings>().on.at(setting); }

template <class TEventType>
TEventType& EventOf() {
  return ZMBaseEventAggregator::GetEvent<TEventType>();
}

}  // namespace

bool GameSettingsDataManager::GetToggleState(ZMCoreGameSettingType setting) {
  // The default of 1 makes a setting that was never stored count as on. A stored number other than
  // 1 counts as off.
  return engine::Preferences::Integer("ZMGameSettings_" + engine::EnumName(setting), 1) == 1;
}
void GameSettingsDataManager::SaveToggleState(ZMCoreGameSettingType setting, bool enabled) {
  engine::Preferences::SetInteger("ZMGameSettings_" + engine::EnumName(setting), enabled);
  StorageNotice::SavePreferences();
}

// Gives the current state, so a sound that a module has switched off temporarily reads as off here
// too.
bool ZMGameSettingsProxy::GetSettingState(ZMCoreGameSettingType setting) const { return Core(setting); }

ZMGameSettings& ZMGameSettings::Instance() { return ModuleInstance<ZMGameSettings>::Get(); }

void ZMGameSettings::Initialize() {
  ModuleInstance<ZMGameSettings>::Set(*this);
  ZMGameSettingsLogger::Log(kKey, ZMBase::Instance().RuntimeCoreData().gameSettingsInformationData.version);
  // Enabling goes back to the stored value instead of simply switching on: music that a parent has
  // turned off stays off after a disable and an enable. Neither handler stores anything, so the
  // parent's choice survives.
  EventOf<OnGameSettingShouldEnable>().Subscribe(this, [this](ZMCoreGameSettingType setting) {
    Announce(setting, GameSettingsDataManager::GetToggleState(setting));
  });
  EventOf<OnGameSettingShouldDisable>().Subscribe(this,
                                                  [this](ZMCoreGameSettingType setting) { Announce(setting, false); });
  EventOf<OnAllServicesCanEnable>().Subscribe(this, &ZMGameSettings::TryLoadGameSettingsService);
  // The module counts as initialised when its texts have been loaded, not when this method
  // returns.
  ZMBaseLanguageManager::Instance().LoadModuleLanguage(kKey, Bind(this, [this] { ReportInitialized(); }));
}

void ZMGameSettings::Launch() {
  TryLoadGameSettingsService();
  ReportLaunched();
}

bool ZMGameSettings::SFXEnabled() const { return Core(ZMCoreGameSettingType::SFX); }
bool ZMGameSettings::MusicEnabled() const { return Core(ZMCoreGameSettingType::Music); }

// Storing comes first, so a listener that reads the stored value already gets the new one.
void ZMGameSettings::ToggleCoreSetting(ZMCoreGameSettingType setting, bool enabled) {
  GameSettingsDataManager::SaveToggleState(setting, enabled);
  Announce(setting, enabled);
}

void ZMGameSettings::Announce(ZMCoreGameSettingType setting, bool enabled) {
  ZMGameSettingsLogger::Log(kKey, "Toggling " + engine::EnumName(setting) + " to " + (enabled ? "True" : "False"));
  // Written before the two events, so that listeners asking SFXEnabled or the proxy see the new
  // state.
  Core(setting) = enabled;
  OnCoreSettingToggled(setting, enabled);
  ZMGameSettingsProxyManager::Instance().OnSettingChanged(setting, enabled);
}

// The settings page, and its button in the parents' centre.

void ZMGameSettings::TryLoadGameSettingsService() {
  // Launch and OnAllServicesCanEnable both lead here. While the page exists, a second call must
  // not subscribe the handlers again.
  if (overlay) return;
  ZMLogger::Log(kKey, std::string(kKey) + " Loading Game Settings Service");
  MakeOverlay();
  // A change of the screen can need the template for the other orientation, and MakeOverlay
  // decides whether it does.
  engine::Screen::OnChanged().Add(this, &ZMGameSettings::MakeOverlay);
  EventOf<OnAllServicesDisabled>().Subscribe(this, &ZMGameSettings::UnloadService);
  EventOf<OnModuleScreenGrantedEvent>().Subscribe(this, &ZMGameSettings::HandleScreenGranted);
  EventOf<OnModuleScreenDeniedEvent>().Subscribe(this, &ZMGameSettings::HandleScreenDenied);
  const auto* face =
      AddButton("ZMGameSettingsButtonContent", Bind(this, [] { EventOf<OnModuleScreenRequestEvent>().Publish(kKey); }));
  if (face) ZMGameSettingsLanguageTextSnippet::AddBelow<ZMGameSettingsLanguageTextSnippet>(*face);
}

/// Makes the page for the current screen orientation, and takes over the game's custom settings from the previous one.
void ZMGameSettings::MakeOverlay() {
  const std::string fitting = ZMBaseOrientationController::Instance().TemplateOf("ZMGameSettingsOverlay");
  // A change of the screen that leads to the same template keeps the page. After an unload the
  // template name may still match, so the page itself is tested too.
  if (overlay && overlayTemplate == fitting) return;
  // Holds the old page while the member already points to the new one.
  const engine::Ref<ZMGameSettingsOverlay> before = overlay;
  overlayTemplate = fitting;
  overlay = &engine::Make<ZMGameSettingsOverlay>(fitting);
  overlay->Initialize();
  // A new page starts with the current states, which can differ from the stored ones.
  overlay->SetSFXAndMusicButtonState(SFXEnabled(), MusicEnabled());
  overlay->OnCloseButtonTapped.Add(this, &ZMGameSettings::Close);
  if (!before) return;
  // The custom settings must be taken over before the old page is destroyed.
  overlay->TakeOver(*before);
  before->Object().Destroy();
}

// Undoes the subscriptions made on loading. The one to OnAllServicesCanEnable, made in Initialize,
// stays, so the service can be loaded again later.
void ZMGameSettings::UnloadService() {
  if (!overlay) return;
  ZMLogger::Log(kKey, std::string(kKey) + " Unloading Game Settings Service");
  EventOf<OnAllServicesDisabled>().Unsubscribe(this, &ZMGameSettings::UnloadService);
  EventOf<OnModuleScreenGrantedEvent>().Unsubscribe(this, &ZMGameSettings::HandleScreenGranted);
  EventOf<OnModuleScreenDeniedEvent>().Unsubscribe(this, &ZMGameSettings::HandleScreenDenied);
  engine::Screen::OnChanged().RemoveAllOf(this);
  overlay->Object().DestroyNow();
  // Without this, the module would still report itself as in the background after its page is
  // gone.
  isInBackground = false;
}

void ZMGameSettings::HandleScreenGranted(const std::string& moduleKey) {
  // The event goes out with a module key, so grants for other modules have to be skipped.
  if (moduleKey != kKey) return;
  ZMLogger::Log(kKey, std::string(kKey) + " OnModuleScreenGrantedEvent");
  isInBackground = false;
  ToggleUI(true);
}
void ZMGameSettings::HandleScreenDenied(const std::string& moduleKey) {
  if (moduleKey == kKey) ZMLogger::Log(kKey, std::string(kKey) + " OnModuleScreenDeniedEvent");
}

void ZMGameSettings::Close() {
  // A closed page isn't a page in the background, so a later TryMoveModuleToScreen must not bring
  // it back.
  isInBackground = false;
  ToggleUI(false);
}

void ZMGameSettings::ToggleUI(bool show) {
  if (show) {
    overlay->Show();
  } else {
    overlay->Hide();
  }
  // Tells the framework about both directions, including moves to and from the background.
  EventOf<OnModuleOnScreenEvent>().Publish(kKey, show);
}

bool ZMGameSettings::IsModuleOnScreen() const { return overlay && overlay->IsShowing(); }

// Returns false if the page isn't showing. Otherwise the flag remembers that the page was hidden
// by this call and not closed by the parent.
bool ZMGameSettings::TryMoveModuleToBackground() {
  if (!IsModuleOnScreen()) return false;
  isInBackground = true;
  ToggleUI(false);
  return true;
}
bool ZMGameSettings::TryMoveModuleToScreen() {
  // exchange reads the flag and clears it in one step, so one move to the background allows one
  // return. If the flag wasn't set, the page is left alone, and the result tells whether it is
  // showing anyway.
  if (std::exchange(isInBackground, false) && overlay) ToggleUI(true);
  return IsModuleOnScreen();
}

// The game's own settings.

void ZMGameSettings::AddCustomSettingButton(const std::string& id, const std::string& title,
                                            const std::string& pathInResources) {
  if (overlay) overlay->AddCustomButton(id, title, pathInResources);
}
void ZMGameSettings::AddCustomToggleableSettingButton(const std::string& id, const std::string& title, bool toggleState,
                                                      const std::string& pathInResources) {
  if (overlay) overlay->AddCustomToggleButton(id, title, pathInResources, toggleState);
}
void ZMGameSettings::AddCustomMultiOptionSettingToggle(const ZMGameSettingsMutiOptionConfig& config) {
  if (overlay) overlay->AddCustomMultiOptionToggle(config);
}
void ZMGameSettings::SetCustomToggleButtonState(const std::string& id, bool targetState) {
  if (overlay) overlay->SetCustomToggleButtonState(id, targetState);
}
void ZMGameSettings::SetCustomMultiOptionToggleState(const std::string& id, int buttonIndex) {
  if (overlay) overlay->SetCustomMultiOptionToggleState(id, buttonIndex);
}

}  // namespace Inkleaf
