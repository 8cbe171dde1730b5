#pragma once

#include "engine/ui/Rectangle.h"

namespace ZM::Base::WebView {

/// Places the page: on the whole screen, or below a toolbar and within the sides of the safe area.
class ZMBaseWebViewRect : public engine::Component {
 public:
  engine::Ref<engine::Rectangle> webviewBorder, safeAreaReference;

  void RecalculateWebViewRectSize();
  void ToggleWebPageSafeArea(bool on);
  /// Pass null if there is no toolbar.
  void SetCustomToolbarRect(engine::Ref<engine::Rectangle> rect);

  void OnLateFrame() override { RecalculateWebViewRectSize(); }

 private:
  engine::Ref<engine::Rectangle> customToolbarRect;
  bool enableWebPageSafeArea = true;
};
ENGINE_DESCRIBE(ZMBaseWebViewRect, (engine::Component), (webviewBorder, safeAreaReference))

}  // namespace ZM::Base::WebView
