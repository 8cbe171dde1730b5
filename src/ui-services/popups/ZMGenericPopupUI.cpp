#include "ui-services/popups/ZMGenericPopupUI.h"

#include "common/text/TextTools.h"
#include "engine/assets/Template.h"
#include "engine/run/Screen.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <algorithm>
#include <utility>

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
  auto& look = Object().GetOrAdd<engine::Fade>();
  look.alpha = 0;
  engine::Tween::Fade(look, 1, 0.15).Unscaled();
  OnLateFrame();  // an answer may open it after that of this frame
  fitted = false;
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
  const auto picture = engine::Resources::Load<engine::Template>(path);
  if (!picture)
    return engine::log::Write(engine::Severity::Error, "There is no header template " + path, Object().Path());
  engine::SceneObject& icon = picture->Make(headerArea.Get());
  engine::Rectangle& place = engine::Rectangle::Of(icon);
  place.SetAnchor(engine::Anchor::At({0.5f, 0}));  // stands on the bottom of the area
  place.SetPivot({0.5f, 0});
  place.SetOffset({0, 0});
  headerArea->SetActive(true);
}

void ZMGenericPopupUI::AdjustCanvasScalerForCurrentOrientation() {
  Object().Need<engine::Canvas>().SetMatch(engine::Screen::IsPortrait() ? PortraitCanvasScalerMatch : 1.f);
  fitted = false;
}

void ZMGenericPopupUI::OnLateFrame() {
  if (std::exchange(fitted, true) || !sheet || !card || !buttons || !messageView) return;
  constexpr float kWidest = 1000;
  if (usualWidth == 0) usualWidth = card->Size().x;
  const float room = std::min(sheet->Size().x, kWidest);
  if (!FitInto(usualWidth) && room > usualWidth) FitInto(room);
}

bool ZMGenericPopupUI::FitInto(float width) {
  card->SetWidth(width);
  const bool buttonsFit = FitButtons();
  return FitMessage() && buttonsFit;
}

bool ZMGenericPopupUI::FitButtons() {
  const bool stacked = buttons->WantedWidth() > engine::Rectangle::Of(*buttons).Size().x;
  buttons->SetEnabled(!stacked);
  buttons->Object().Need<engine::Column>().SetEnabled(stacked);
  for (const auto& label : {leftButtonText, rightButtonText}) engine::Rectangle::Of(*label).grow = stacked ? 1 : 0;
  if (stacked) card->SetHeight(std::nullopt);
  return !stacked;
}

bool ZMGenericPopupUI::FitMessage() {
  constexpr float kLeastHeight = 80;
  const auto lacks = [](const engine::Rectangle& column) {
    return column.Object().Need<engine::Column>().WantedHeight(column.Size().x) - column.Size().y;
  };
  engine::Rectangle& view = engine::Rectangle::Of(*messageView);
  const float whole = messageView->content->Size().y;
  view.SetHeight(whole);
  const float tooMuch = std::max(lacks(*sheet), lacks(*card));
  const bool scrolls = tooMuch > 1 && whole > kLeastHeight;
  if (scrolls) view.SetHeight(std::max(whole - tooMuch, kLeastHeight));
  messageView->SetPosition({0, 1});
  messageView->SetEnabled(scrolls);
  messageView->verticalBar->Object().SetActive(scrolls);
  return !scrolls;
}

void ZMGenericPopupUI::Dispose() { Object().Destroy(); }

}  // namespace ZM::Base::GenericPopup
