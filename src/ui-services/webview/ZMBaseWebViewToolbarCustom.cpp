/*
 * Keeps two designs of one toolbar in step and shows the one that fits the screen. Texts, colours
 * and handlers are applied to both designs, so a rotation only has to switch which one is active.
 * Execute does that on each frame and also tells ZMBaseWebViewRect how much room the toolbar
 * takes.
 */
#include "ui-services/webview/ZMBaseWebViewToolbarCustom.h"

#include "engine/run/Screen.h"

namespace ZM::Base::WebView {

constexpr engine::Color kDefaultDisabledButtonColor{0.7f, 0.7f, 0.7f, 1};

std::array<ZMBaseWebViewToolbarCustomVisual*, 2> ZMBaseWebViewToolbarCustom::Designs() const {
  return {&*portraitToolbarVisual, &*landscapeToolbarVisual};
}

// Needs the page and both designs to be set, because the back and forward handlers are bound to
// the page here.
void ZMBaseWebViewToolbarCustom::Setup(engine::Callback<> closeAction) {
  for (auto* design : Designs()) {
    design->doneButton->onClick.Add(closeAction);
    design->backButton->onClick.Add(&*page, &engine::WebPage::GoBack);
    design->forwardButton->onClick.Add(&*page, &engine::WebPage::GoForward);
  }
}

void ZMBaseWebViewToolbarCustom::SetShowing(bool show) {
  isShowing = show;
  Execute();
}

void ZMBaseWebViewToolbarCustom::Execute() {
  auto& current = engine::Screen::IsPortrait() ? *portraitToolbarVisual : *landscapeToolbarVisual;
  // At most one design is active; if the toolbar is hidden, neither is.
  for (auto* design : Designs()) design->Object().SetActive(isShowing && design == &current);
  current.backButton->SetInteractable(page->CanGoBack());
  current.forwardButton->SetInteractable(page->CanGoForward());
  // Null gives the page the whole screen again.
  page->Object().Need<ZMBaseWebViewRect>().SetCustomToolbarRect(isShowing ? &engine::Rectangle::Of(current) : nullptr);
}

void ZMBaseWebViewToolbarCustom::ShowNavigationButtons(bool show) {
  for (auto* design : Designs()) {
    design->backButton->Object().SetActive(show);
    design->forwardButton->Object().SetActive(show);
  }
}

void ZMBaseWebViewToolbarCustom::DisableForwardNavigationButtons() {
  // Execute only changes whether the button can be pressed, so it doesn't undo this.
  for (auto* design : Designs()) design->forwardButton->Object().SetActive(false);
}

void ZMBaseWebViewToolbarCustom::SetDoneButtonText(const std::string& text) {
  for (auto* design : Designs()) design->doneButtonText->SetText(text);
}

void ZMBaseWebViewToolbarCustom::SetToolbarColors(const ZMBaseWebViewConfig::ToolbarColorConfiguration& colors) {
  const engine::Color text = colors.toolbarTextColor;
  for (auto* design : Designs()) {
    design->toolbackBackground->color = colors.toolbarBackgroundColor;
    design->doneButtonText->color = text;
    // Four states share the text colour, so only a disabled button looks different.
    design->backButton->colors =
        design->forwardButton->colors = {text, text, text, text, kDefaultDisabledButtonColor, 1, 0};
  }
}

}  // namespace ZM::Base::WebView
