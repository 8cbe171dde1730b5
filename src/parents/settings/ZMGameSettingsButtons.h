#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A setting that is a button with an action.
class ZMGameSettingsButton : public engine::Component {
 public:
  engine::Ref<engine::Text> titleText;
  engine::Ref<engine::Image> iconImage;  // hidden together with its parent if there is no icon

  void SetVisuals(const std::string& title, const std::string& pathInResources);
  virtual void AddOnClickListener(const engine::Callback<>& action);
};
ENGINE_DESCRIBE(ZMGameSettingsButton, (engine::Component), (titleText, iconImage))

/// The colours of selected and unselected options.
struct ZMGameSettingToggleButtonColorHelper {
  engine::Color ToggledBackgroundColor{0.77f, 0.92f, 1};
  engine::Color ToggledTextColor{0, 0.51f, 0.8f};
  engine::Color UntoggledBackgroundColor;
  engine::Color UntoggledTextColor{0, 0, 0, 0.25f};

  void SetTextAndBackgroundColors(engine::Text& text, engine::Image& image, bool useEnabledColors) const;
};
ENGINE_DESCRIBE(ZMGameSettingToggleButtonColorHelper, (),
                (ToggledBackgroundColor, ToggledTextColor, UntoggledBackgroundColor, UntoggledTextColor))

/// A setting that is on or off.
class ZMGameSettingsToggleButton : public ZMGameSettingsButton {
 public:
  engine::Ref<engine::Image> onBg, offBg;
  engine::Ref<engine::Text> onText, offText;
  ZMGameSettingToggleButtonColorHelper colors;

  bool IsToggledOn() const { return isToggledOn; }
  void SetToggledState(bool isOn);
  /// The listener is called after the state has changed.
  void AddOnClickListener(const engine::Callback<>& action) override;

 private:
  bool isToggledOn = true;
};
ENGINE_DESCRIBE(ZMGameSettingsToggleButton, (ZMGameSettingsButton), (onBg, offBg, onText, offText, colors))

/// An option of a ZMGameSettingsMultiOptionButton.
class ZMGameSettingsMultiOptionSetting : public engine::Component {
 public:
  engine::Ref<engine::Text> buttonText;
  ZMGameSettingToggleButtonColorHelper colors;

  void SetToggledState(bool isOn);
};
ENGINE_DESCRIBE(ZMGameSettingsMultiOptionSetting, (engine::Component), (buttonText, colors))

/// A setting with several options.
class ZMGameSettingsMultiOptionButton : public ZMGameSettingsButton {
 public:
  engine::Asset<engine::Template> multiOptionSettingTemplate;
  engine::Ref<engine::SceneObject> settingsContainer;

  void SetToggleData(const std::vector<std::string>& settings, int currentButtonIndex);
  void SetState(int buttonIndex);
  /// Returns the label of the selected option.
  const std::string& CurrentSetting() const;
  int CurrentButtonIndex() const { return current; }
  /// The listener is called after the option was selected.
  void AddOnClickListener(const engine::Callback<>& action) override;

 private:
  void RefreshAllButtonsState(int buttonIndex);

  std::vector<engine::Ref<ZMGameSettingsMultiOptionSetting>> options;
  int current = 0;
};
ENGINE_DESCRIBE(ZMGameSettingsMultiOptionButton, (ZMGameSettingsButton),
                (multiOptionSettingTemplate, settingsContainer))

}  // namespace Inkleaf
