#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Text.h"
#include "lesson/props/frames/LKSVGFrameAnimationPlayer.h"

namespace Inkleaf {

/// The look of a main page's button in the menu, on that page and on others.
struct LKNavigationUIMenuButtonConfig {
  using Pictures = std::vector<engine::Asset<engine::VectorPicture>>;

  std::string ButtonId;
  std::string ButtonText;

  engine::Asset<engine::VectorPicture> SelectedButtonIcon;
  engine::Color SelectedBackgroundColor{42 / 255.f, 118 / 255.f, 251 / 255.f, 1};
  engine::Color SelectedTextColor{1, 1, 1, 1};
  Pictures SelectesSVGAnimationFrames;  // instead of an icon
  int selectedFps = 0;

  engine::Asset<engine::VectorPicture> UnselectedButtonIcon;
  engine::Color UnselectedBackgroundColor{1, 1, 1, 1};
  engine::Color UnselectedTextColor{42 / 255.f, 118 / 255.f, 251 / 255.f, 1};
  Pictures UnselectedSVGAAnimationFrames;
  int unselectedFps = 0;
};
ENGINE_DESCRIBE(LKNavigationUIMenuButtonConfig, (),
                (ButtonId, ButtonText, SelectedButtonIcon, SelectedBackgroundColor, SelectedTextColor,
                 SelectesSVGAnimationFrames, selectedFps, UnselectedButtonIcon, UnselectedBackgroundColor,
                 UnselectedTextColor, UnselectedSVGAAnimationFrames, unselectedFps))

/// Opens a main page.
class LKNavigationUIMenuButton : public engine::Component {
 public:
  engine::Ref<engine::Panel> background;
  engine::Ref<engine::Image> buttonIcon;
  engine::Ref<engine::Text> buttonText;
  engine::Ref<ZM::LK::Core::LKSVGFrameAnimationPlayer> svgFrameAnimationPlayer;

  engine::Event<const std::string&> OnButtonPressed;

  const std::string& ButtonId() const { return config.ButtonId; }
  void SetupNavigationUIMenuButton(const std::string& buttonId, LKNavigationUIMenuButtonConfig config);
  void ShowAsSelected();
  void ShowAsUnselected();

 private:
  void Show(const engine::Asset<engine::VectorPicture>& icon, engine::Color back, engine::Color text);
  void PlaySVGFrameAnimation(const LKNavigationUIMenuButtonConfig::Pictures& frames, int fps);

  LKNavigationUIMenuButtonConfig config;
};
ENGINE_DESCRIBE(LKNavigationUIMenuButton, (engine::Component),
                (background, buttonIcon, buttonText, svgFrameAnimationPlayer))

}  // namespace Inkleaf
