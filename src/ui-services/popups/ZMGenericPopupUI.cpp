#include "ui-services/popups/ZMGenericPopupUI.h"

#include "common/text/TextTools.h"
#include "engine/assets/Template.h"
#include "engine/run/Screen.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

namespace ZM::Base::GenericPopup {

void ZMGenericPopupUI::OnCreated() {
  ZMBaseOrientationController::Instance().OnScreenOrientationChanged.Add(
      this, &ZMGenericPopupUI::AdjustCanvasScalerForCurrentOrientation);
  engine::Screen::OnChanged().Add(this, &ZMGenericPopupUI::AdjustCanvasScalerForCurrentOrientation);
  Object().SetActive(false);
}

void ZMGenericPopupUI::SetupPopupAndShow(const ZMGenericPopupBaseConfiguration& configuration) {
  AdjustCanvasScalerForCurrentOrientation();
  background->color = configuration.IsTransparent ? transparentBackgroundColor : defaultBackgroundColor;
  messageText->SetText(configuration.MessageText);
  messageText->OnLinkClicked().Add(this, [this](const std::string& target) { OnHrefTextTapped(target); });
  rightButtonText->SetText(configuration.RightButtonText);
  watermarkText->SetText(configuration.WatermarkText);
  watermarkText->Object().SetActive(!configuration.WatermarkText.empty());
  rightButton->onClick.Add(this, [this] { PopupButtonOneTapped(true); });
  leftButton->Object().SetActive(!configuration.LeftButtonText.empty());
  if (!configuration.LeftButtonText.empty()) {
    leftButtonText->SetText(configuration.LeftButtonText);
    leftButton->onClick.Add(this, [this] { PopupButtonOneTapped(false); });
  }
  Object().Need<engine::Canvas>().order = configuration.UseMaxCameraDepth ? MaxCameraDepth : DefaultCameraDepth;
  Object().SetActive(true);
}

void ZMGenericPopupUI::SetHeaderIcon(HeaderIcons headerIcon) {
  for (const HeaderIconConfig& config : headerIconConfigs) {
    if (config.IconType != headerIcon) continue;
    config.icon->SetActive(true);
    headerArea->SetActive(true);
    return;
  }
}

void ZMGenericPopupUI::SetCustomHeaderIcon(const std::string& path) {
  if (Inkleaf::Trimmed(path).empty()) return;
  engine::SceneObject& icon = engine::Resources::Load<engine::Template>(path)->Make(headerArea.Get());
  engine::Rectangle& place = engine::Rectangle::Of(icon);
  place.SetAnchor(engine::Anchor::At({0.5f, 0}));  // stands on the bottom of the area
  place.SetPivot({0.5f, 0});
  place.SetOffset({0, 0});
  headerArea->SetActive(true);
}

void ZMGenericPopupUI::AdjustCanvasScalerForCurrentOrientation() {
  Object().Need<engine::Canvas>().SetMatch(engine::Screen::IsPortrait() ? PortraitCanvasScalerMatch : 1.f);
}

void ZMGenericPopupUI::Dispose() { Object().Destroy(); }

}  // namespace ZM::Base::GenericPopup
