#include "app/navigation/LKNavigationUIMenuButton.h"

namespace Inkleaf {

void LKNavigationUIMenuButton::SetupNavigationUIMenuButton(const std::string& buttonId,
                                                           LKNavigationUIMenuButtonConfig looks) {
  config = std::move(looks);
  config.ButtonId = buttonId;
  Object().Need<engine::Button>().onClick.Add(this, [this] { OnButtonPressed(ButtonId()); });
  buttonText->SetText(config.ButtonText);
  ShowAsUnselected();
}

void LKNavigationUIMenuButton::ShowAsSelected() {
  PlaySVGFrameAnimation(config.SelectesSVGAnimationFrames, config.selectedFps);
  Show(config.SelectedButtonIcon, config.SelectedBackgroundColor, config.SelectedTextColor);
}

void LKNavigationUIMenuButton::ShowAsUnselected() {
  PlaySVGFrameAnimation(config.UnselectedSVGAAnimationFrames, config.unselectedFps);
  Show(config.UnselectedButtonIcon, config.UnselectedBackgroundColor, config.UnselectedTextColor);
}

void LKNavigationUIMenuButton::Show(const engine::Asset<engine::VectorPicture>& icon, engine::Color back,
                                    engine::Color text) {
  background->SetTint(back);
  if (icon) buttonIcon->SetPicture(icon);
  buttonText->SetTint(text);
}

void LKNavigationUIMenuButton::PlaySVGFrameAnimation(const LKNavigationUIMenuButtonConfig::Pictures& frames, int fps) {
  if (!svgFrameAnimationPlayer) return;
  svgFrameAnimationPlayer->Stop();
  if (frames.empty()) return;
  svgFrameAnimationPlayer->useStandardFPS = false;
  svgFrameAnimationPlayer->SetFramePerSecond(static_cast<float>(fps));
  svgFrameAnimationPlayer->SetFrames(frames);
  svgFrameAnimationPlayer->Restart();
}

}  // namespace Inkleaf
