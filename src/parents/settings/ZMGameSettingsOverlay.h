#pragma once

#include "common/log/ColoredLogger.h"
#include "engine/ui/ScrollView.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"
#include "parents/settings/ZMGameSettings.h"
#include "parents/settings/ZMGameSettingsButtons.h"

#include <map>

namespace Inkleaf {

/// The settings' page. Sounds and music belong to its template; the game adds its own below them. Taps are told by the
/// events of ZMGameSettings.
class ZMGameSettingsOverlay : public engine::Component {
 public:
  static constexpr auto NormalButtonTemplateName = "ZMGameSettingsButton";
  static constexpr auto ToggleButtonTemplateName = "ZMGameSettingsToggleButton";
  static constexpr auto MultiOptionToggleTemplateName = "ZMGameSettingsMultiOptionButton";

  engine::Ref<engine::SceneObject> buttonParent;
  engine::Ref<engine::Button> closeButton;
  engine::Ref<ZMGameSettingsToggleButton> sfxButton, musicButton;
  engine::Ref<engine::ScrollView> scrollRect;

  engine::Event<> OnCloseButtonTapped;

  /// Hidden, and kept for the run.
  void Initialize();
  void Show() { Object().SetActive(true); }
  void Hide();
  /// Goes on where another one stops, with the buttons that the game has added.
  void TakeOver(ZMGameSettingsOverlay& other);
  bool IsShowing() const { return Object().IsActive(); }

  // No event tells of what is set here.
  void SetSFXAndMusicButtonState(bool sfxEnabled, bool musicEnabled);
  void AddCustomButton(const std::string& id, const std::string& title, const std::string& pathInResources);
  void AddCustomToggleButton(const std::string& id, const std::string& title, const std::string& pathInResources,
                             bool isOn);
  void AddCustomMultiOptionToggle(const ZMGameSettingsMutiOptionConfig& config);
  void SetCustomToggleButtonState(const std::string& id, bool targetState);
  void SetCustomMultiOptionToggleState(const std::string& id, int buttonIndex);

 private:
  void Listen(ZMGameSettingsToggleButton& button, ZMCoreGameSettingType setting, const char* event);
  bool IsNew(const std::string& id, const char* kind) const;
  template <class T>
  T& InstantiateButton(const char* path, const std::string& id, const std::string& title, const std::string& icon);
  template <class T>
  T* Find(const std::string& id, const char* kind) const;

  std::map<std::string, engine::Ref<ZMGameSettingsButton>> customButtons;
};
ENGINE_DESCRIBE(ZMGameSettingsOverlay, (engine::Component),
                (buttonParent, closeButton, sfxButton, musicButton, scrollRect))

class ZMGameSettingsLanguageTextSnippet : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMGameSettings"; }
};
ENGINE_DESCRIBE(ZMGameSettingsLanguageTextSnippet, (ZM::Base::ZMBaseLanguageTextSnippet), ())

struct ZMGameSettingsLogger : ZM::ColoredLogger<ZMGameSettingsLogger> {
  static constexpr std::string_view color = "brown";
};

}  // namespace Inkleaf
