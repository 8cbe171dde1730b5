#pragma once

#include "engine/page/WebPage.h"
#include "engine/ui/Button.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Text.h"
#include "ui-services/webview/ZMBaseWebViewConfig.h"
#include "ui-services/webview/ZMBaseWebViewRect.h"

namespace ZM::Base::WebView {

/// One design of the toolbar.
class ZMBaseWebViewToolbarCustomVisual : public engine::Component {
 public:
  engine::Ref<engine::Panel> toolbackBackground;
  engine::Ref<engine::Button> doneButton, backButton, forwardButton;
  engine::Ref<engine::Text> doneButtonText;
};
ENGINE_DESCRIBE(ZMBaseWebViewToolbarCustomVisual, (engine::Component),
                (toolbackBackground, doneButton, backButton, forwardButton, doneButtonText))

/// The toolbar above a page, with the buttons done, back and forward. Its design depends on the screen's orientation.
class ZMBaseWebViewToolbarCustom : public engine::Component {
 public:
  engine::Ref<ZMBaseWebViewToolbarCustomVisual> portraitToolbarVisual, landscapeToolbarVisual;
  engine::Ref<engine::WebPage> page;

  void Setup(engine::Callback<> closeAction);
  bool IsShowing() const { return isShowing; }
  void Show() { SetShowing(true); }
  void Hide() { SetShowing(false); }
  void ShowNavigationButtons(bool show);
  /// Hides the forward button until the next call of ShowNavigationButtons.
  void DisableForwardNavigationButtons();
  void SetDoneButtonText(const std::string& text);
  void SetToolbarColors(const ZMBaseWebViewConfig::ToolbarColorConfiguration& colors);

  void OnFrame() override { Execute(); }

 private:
  std::array<ZMBaseWebViewToolbarCustomVisual*, 2> Designs() const;
  void SetShowing(bool show);
  void Execute();

  bool isShowing = false;
};
ENGINE_DESCRIBE(ZMBaseWebViewToolbarCustom, (engine::Component), (portraitToolbarVisual, landscapeToolbarVisual, page))

}  // namespace ZM::Base::WebView
