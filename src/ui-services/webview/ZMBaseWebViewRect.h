#pragma once

#include "engine/ui/Rectangle.h"

namespace ZM::Base::WebView {

/// Where the page lies: over the whole screen, or below a toolbar and between the sides of the safe area.
class ZMBaseWebViewRect : public engine::Component {
 public:
  engine::Ref<engine::Rectangle> webviewBorder, safeAreaReference;

  void RecalculateWebViewRectSize();
  void ToggleWebPageSafeArea(bool on);
  /// Null while there is no toolbar.
  void SetCustomToolbarRect(engine::Ref<engine::Rectangle> rect);

  void OnLateFrame() override { RecalculateWebViewRectSize(); }

 private:
  engine::Ref<engine::Rectangle> customToolbarRect;
  bool enableWebPageSafeArea = true;
};
ENGINE_DESCRIBE(ZMBaseWebViewRect, (engine::Component), (webviewBorder, safeAreaReference))

}  // namespace ZM::Base::WebView
