/*
 * Implements the buttons of the settings page: a plain one, one with an on and an off half, and
 * one with a row of options of which one is selected. Each sets its own colours and state first
 * and then calls the listener's action, so the action can read the new state. Changing a state
 * from code goes through SetToggledState or SetState and calls no action.
 */
#include "parents/settings/ZMGameSettingsButtons.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"
#include "parents/settings/ZMGameSettingsOverlay.h"

namespace Inkleaf {

void ZMGameSettingsButton::SetVisuals(const std::string& title, const std::string& pathInResources) {
  titleText->SetText(title);
  const auto picture = engine::Resources::Load<engine::VectorPicture>(pathInResources);
  // The icon's parent is switched, so whatever else is below it disappears together with a missing
  // icon.
  iconImage->Object().Parent()->SetActive(picture != nullptr);
  iconImage->SetPicture(picture);
  // A blank path means that no icon is wanted, so just a path that leads to no picture is an
  // error.
  if (!picture && !IsBlank(pathInResources)) {
    ZMLogger::LogError(Label(), "Path (" + pathInResources + ") doesn't have any asset");
  }
}

void ZMGameSettingsButton::AddOnClickListener(const engine::Callback<>& action) {
  Object().Need<engine::Button>().onClick.Add(action);
}

void ZMGameSettingToggleButtonColorHelper::SetTextAndBackgroundColors(engine::Text& text, engine::Image& image,
                                                                      bool useEnabledColors) const {
  text.SetTint(useEnabledColors ? ToggledTextColor : UntoggledTextColor);
  image.SetTint(useEnabledColors ? ToggledBackgroundColor : UntoggledBackgroundColor);
}

void ZMGameSettingsToggleButton::SetToggledState(bool isOn) {
  isToggledOn = isOn;
  colors.SetTextAndBackgroundColors(*onText, *onBg, isOn);
  // The off half gets the opposite colours, so one half is highlighted at a time.
  colors.SetTextAndBackgroundColors(*offText, *offBg, !isOn);
}

void ZMGameSettingsToggleButton::AddOnClickListener(const engine::Callback<>& action) {
  // The base class's listener is wrapped, so the flip happens before the action runs.
  ZMGameSettingsButton::AddOnClickListener(Bind(this, [this, action] {
    SetToggledState(!isToggledOn);
    action();
  }));
}

void ZMGameSettingsMultiOptionSetting::SetToggledState(bool isOn) {
  colors.SetTextAndBackgroundColors(*buttonText, Object().Need<engine::Image>(), isOn);
}

// Makes one copy of the template for each setting, in the order of the list. This order gives the
// indices that the other methods use.
void ZMGameSettingsMultiOptionButton::SetToggleData(const std::vector<std::string>& settings, int currentButtonIndex) {
  for (const std::string& setting : settings) {
    auto& option = multiOptionSettingTemplate->Make(settingsContainer.Get()).Need<ZMGameSettingsMultiOptionSetting>();
    option.Object().SetName(setting);
    option.buttonText->SetText(setting);
    options.emplace_back(&option);
  }
  // With three options, 0 to 2 are valid. For -1 or 3 an error is logged and option 0 is selected
  // instead.
  const bool isInside = currentButtonIndex >= 0 && currentButtonIndex < static_cast<int>(options.size());
  if (!isInside) {
    ZMGameSettingsLogger::LogError("ZMGameSettingsMultiOptionButton", "Default setting index is out of bounds!");
  }
  RefreshAllButtonsState(isInside ? currentButtonIndex : 0);
}

void ZMGameSettingsMultiOptionButton::SetState(int buttonIndex) {
  // Unlike in SetToggleData, an index out of range leaves the selection as it was.
  if (buttonIndex >= 0 && buttonIndex < static_cast<int>(options.size())) return RefreshAllButtonsState(buttonIndex);
  ZMGameSettingsLogger::LogError("ZMGameSettingsMultiOptionButton", "Current setting index is out of bounds!");
}

void ZMGameSettingsMultiOptionButton::RefreshAllButtonsState(int buttonIndex) {
  current = buttonIndex;
  for (int i = 0; i < static_cast<int>(options.size()); ++i) {
    options[static_cast<std::size_t>(i)]->SetToggledState(i == buttonIndex);
  }
}

const std::string& ZMGameSettingsMultiOptionButton::CurrentSetting() const {
  // The option's label is also its value. If there are no options, at() throws.
  return options.at(static_cast<std::size_t>(current))->buttonText->text;
}

// Connects the options that exist at this moment, so SetToggleData has to come first.
void ZMGameSettingsMultiOptionButton::AddOnClickListener(const engine::Callback<>& action) {
  for (int i = 0; i < static_cast<int>(options.size()); ++i) {
    // The index is captured by value, so each option keeps its own and doesn't follow the loop.
    options[static_cast<std::size_t>(i)]->Object().Need<engine::Button>().onClick.Add(this, [this, i, action] {
      RefreshAllButtonsState(i);
      action();
    });
  }
}

}  // namespace Inkleaf
