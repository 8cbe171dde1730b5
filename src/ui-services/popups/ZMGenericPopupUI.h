#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Line.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "ui-services/popups/ZMGenericPopupConfiguration.h"
#include "ui-services/text/UIClickableText.h"

#include <vector>

namespace ZM::Base::GenericPopup {

struct HeaderIconConfig {
  HeaderIcons IconType = HeaderIcons::None;
  engine::Ref<engine::SceneObject> icon;
};
ENGINE_DESCRIBE(HeaderIconConfig, (), (IconType, icon))

/// The graphics of a popup. Inactive until SetupPopupAndShow.
class ZMGenericPopupUI : public engine::Component {
 public:
  static constexpr int DefaultCameraDepth = 98;
  static constexpr int MaxCameraDepth = 100;
  static constexpr float PortraitCanvasScalerMatch = 0.25f;

  engine::Ref<engine::SceneObject> headerArea;
  engine::Ref<engine::Panel> background;
  engine::Ref<UIClickableText> messageText;
  engine::Ref<engine::Button> leftButton, rightButton;
  engine::Ref<engine::Text> leftButtonText, rightButtonText, watermarkText;
  // If all of these are set, a long text can be scrolled, and long buttons are stacked. The Row's object must also have
  // a Column.
  engine::Ref<engine::Rectangle> sheet, card;
  engine::Ref<engine::Row> buttons;
  engine::Ref<engine::ScrollView> messageView;
  engine::Color defaultBackgroundColor, transparentBackgroundColor;
  std::vector<HeaderIconConfig> headerIconConfigs;

  engine::Event<bool> OnPopupButtonOneTapped;  // true for the main button
  engine::Event<const std::string&> OnHrefTextTapped;

  void SetupPopupAndShow(const ZMGenericPopupBaseConfiguration& configuration);
  void SetHeaderIcon(HeaderIcons headerIcon);
  void SetCustomHeaderIcon(const std::string& path);
  void AdjustCanvasScalerForCurrentOrientation();
  void PopupButtonOneTapped(bool isMainButton) { OnPopupButtonOneTapped(isMainButton); }
  void Dispose();

  void OnCreated() override;
  void OnLateFrame() override;

 private:
  /// Lays out the card with this width. Returns whether everything fits without stacking buttons or scrolling.
  bool FitInto(float width);
  bool FitButtons();
  bool FitMessage();

  bool fitted = false;
  float usualWidth = 0;
};
ENGINE_DESCRIBE(ZMGenericPopupUI, (engine::Component),
                (headerArea, background, messageText, leftButton, rightButton, leftButtonText, rightButtonText,
                 watermarkText, sheet, card, buttons, messageView, defaultBackgroundColor, transparentBackgroundColor,
                 headerIconConfigs, PopupButtonOneTapped))

}  // namespace ZM::Base::GenericPopup
