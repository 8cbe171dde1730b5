#include "parents/settings/ZMGameSettingsOverlay.h"

#include "common/log/ZMLogger.h"
#include "engine/run/BackKey.h"
#include "engine/scene/World.h"
#include "parents/centre/ZMMyCenterData.h"

namespace Inkleaf {
namespace {

void LogError(const std::string& message) { ZMGameSettingsLogger::LogError("ZMGameSettingsOverlay", message); }

void LogEvent(const std::string& event, const std::string& state) {
  ZMMyCenterAnalytics::Log(event, {{"State", state}});
}
const char* OnOrOff(bool on) { return on ? "On" : "Off"; }

}  // namespace

void ZMGameSettingsOverlay::Initialize() {
  engine::World::Get().scenes.Keep(Object());
  ZMGameSettingsLanguageTextSnippet::AddBelow<ZMGameSettingsLanguageTextSnippet>(Object());
  closeButton->onClick.Add(this, [this] { OnCloseButtonTapped(); });
  Object().Need<engine::BackKey>().onPressed.Add(this, [this] { OnCloseButtonTapped(); });
  Listen(*sfxButton, ZMCoreGameSettingType::SFX, "GameSettings_SFX_Toggle");
  Listen(*musicButton, ZMCoreGameSettingType::Music, "GameSettings_BGM_Toggle");
  Hide();
}

void ZMGameSettingsOverlay::TakeOver(ZMGameSettingsOverlay& other) {
  customButtons = std::exchange(other.customButtons, {});
  const auto children = other.buttonParent->Children();
  for (engine::SceneObject* child : std::vector(children.begin(), children.end())) {
    const auto isItsButton = [child](const auto& one) { return one.second && &one.second->Object() == child; };
    if (std::ranges::any_of(customButtons, isItsButton)) child->SetParent(buttonParent.Get(), false);
  }
  Object().SetActive(other.IsShowing());
}

void ZMGameSettingsOverlay::Listen(ZMGameSettingsToggleButton& button, ZMCoreGameSettingType setting,
                                   const char* event) {
  button.AddOnClickListener(Bind(&button, [&button, setting, event] {
    LogEvent(event, OnOrOff(button.IsToggledOn()));
    ZMGameSettings::Instance().ToggleCoreSetting(setting, button.IsToggledOn());
  }));
}

void ZMGameSettingsOverlay::Hide() {
  Object().SetActive(false);
  scrollRect->SetPosition({0, 1});
}

void ZMGameSettingsOverlay::SetSFXAndMusicButtonState(bool sfxEnabled, bool musicEnabled) {
  sfxButton->SetToggledState(sfxEnabled);
  musicButton->SetToggledState(musicEnabled);
}

bool ZMGameSettingsOverlay::IsNew(const std::string& id, const char* kind) const {
  if (customButtons.contains(id)) LogError(std::string(kind) + " with the id: " + id + " already exists.");
  return !customButtons.contains(id);
}

template <class T>
T& ZMGameSettingsOverlay::InstantiateButton(const char* path, const std::string& id, const std::string& title,
                                            const std::string& icon) {
  T& button = engine::Make<T>(path, buttonParent.Get());
  button.Object().SetName(id);
  button.SetVisuals(title, icon);
  ZMGameSettingsLanguageTextSnippet::AddBelow<ZMGameSettingsLanguageTextSnippet>(button.Object());
  customButtons.emplace(id, &button);
  return button;
}

void ZMGameSettingsOverlay::AddCustomButton(const std::string& id, const std::string& title,
                                            const std::string& pathInResources) {
  if (!IsNew(id, "A custom button")) return;
  auto& button = InstantiateButton<ZMGameSettingsButton>(NormalButtonTemplateName, id, title, pathInResources);
  button.AddOnClickListener(Bind(&button, [id] {
    ZMMyCenterAnalytics::Log("GameSettings_" + id + "_Tap");
    ZMGameSettings::Instance().OnCustomButtonTapped(id);
  }));
}

void ZMGameSettingsOverlay::AddCustomToggleButton(const std::string& id, const std::string& title,
                                                  const std::string& pathInResources, bool isOn) {
  if (!IsNew(id, "A custom toggle button")) return;
  auto& button = InstantiateButton<ZMGameSettingsToggleButton>(ToggleButtonTemplateName, id, title, pathInResources);
  button.SetToggledState(isOn);
  button.AddOnClickListener(Bind(&button, [id, &button] {
    LogEvent("GameSettings_" + id + "_Toggle", OnOrOff(button.IsToggledOn()));
    ZMGameSettings::Instance().OnCustomSettingToggled(id, button.IsToggledOn());
  }));
}

void ZMGameSettingsOverlay::AddCustomMultiOptionToggle(const ZMGameSettingsMutiOptionConfig& config) {
  if (config.Settings.empty()) return LogError("A custom multi-option toggle doesn't have any data!");
  if (!IsNew(config.Id, "A custom multi-option toggle")) return;
  auto& button = InstantiateButton<ZMGameSettingsMultiOptionButton>(MultiOptionToggleTemplateName, config.Id,
                                                                    config.Title, config.IconPathInResources);
  button.SetToggleData(config.Settings, config.DefaultSelectedSettingIndex);
  button.AddOnClickListener(Bind(&button, [id = config.Id, &button] {
    LogEvent("GameSettings_" + id + "_Toggle", button.CurrentSetting());
    ZMGameSettings::Instance().OnCustomMultiOptionToggleToggled(id, button.CurrentButtonIndex());
  }));
}

template <class T>
T* ZMGameSettingsOverlay::Find(const std::string& id, const char* kind) const {
  const auto found = customButtons.find(id);
  if (found == customButtons.end()) {
    LogError(fmt::format("No custom {} with the id: {} found.",
                         std::is_same_v<T, ZMGameSettingsToggleButton> ? "button" : kind, id));
    return nullptr;
  }
  T* button = dynamic_cast<T*>(found->second.Get());
  if (!button) LogError(fmt::format("Button with the id: {} is not a {}.", id, kind));
  return button;
}

void ZMGameSettingsOverlay::SetCustomToggleButtonState(const std::string& id, bool targetState) {
  if (auto* button = Find<ZMGameSettingsToggleButton>(id, "toggle button")) button->SetToggledState(targetState);
}
void ZMGameSettingsOverlay::SetCustomMultiOptionToggleState(const std::string& id, int buttonIndex) {
  if (auto* button = Find<ZMGameSettingsMultiOptionButton>(id, "multi-option toggle")) button->SetState(buttonIndex);
}

}  // namespace Inkleaf
