#pragma once

#include "common/log/ColoredLogger.h"
#include "engine/ui/ScrollView.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"
#include "parents/settings/ZMGameSettings.h"
#include "parents/settings/ZMGameSettingsButtons.h"

#include <map>

namespace Inkleaf {

/// The settings page. Its template has the buttons for sounds and music, and the game adds custom ones below them. Taps
/// raise the events of ZMGameSettings.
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

  /// Hides the page, and keeps it across scene loads.
  void Initialize();
  void Show() { Object().SetActive(true); }
  void Hide();
  /// Takes over the game's custom buttons from the previous page, which was made for the other screen orientation.
  void TakeOver(ZMGameSettingsOverlay& other);
  bool IsShowing() const { return Object().IsActive(); }

  // These change the page without raising events.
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
