/*
 * Derives the page's anchors and height from the toolbar and the safe area. Both setters store
 * their input and recalculate at once, and OnLateFrame recalculates too, so that later changes of
 * the toolbar's size or the safe area are followed.
 */
#include "ui-services/webview/ZMBaseWebViewRect.h"

namespace ZM::Base::WebView {

using engine::Anchor;

void ZMBaseWebViewRect::RecalculateWebViewRectSize() {
  Anchor anchor = Anchor::Stretch();
  float toolbar = 0;
  if (customToolbarRect) {
    const Anchor safe = safeAreaReference->anchor;
    if (enableWebPageSafeArea) anchor.min.x = safe.min.x, anchor.max.x = safe.max.x;
    anchor.max.y = safe.max.y;
    toolbar = customToolbarRect->Size().y;
  }
  const auto place = [toolbar](engine::Rectangle& rect, const Anchor& at) {
    // Nothing is written if the place is unchanged, because this runs on late frames too.
    if (rect.anchor == at && rect.size.height == -toolbar) return;
    rect.SetAnchor(at);
    rect.SetSize({0, -toolbar});  // leaves room at the top, because the pivot is at the bottom
  };
  place(engine::Rectangle::Of(*this), anchor);
  // The border keeps the full width and shares only the page's top edge.
  place(*webviewBorder, {{0, 0}, {1, anchor.max.y}});
}

void ZMBaseWebViewRect::ToggleWebPageSafeArea(bool on) {
  enableWebPageSafeArea = on;
  RecalculateWebViewRectSize();
}

void ZMBaseWebViewRect::SetCustomToolbarRect(engine::Ref<engine::Rectangle> rect) {
  customToolbarRect = rect;
  RecalculateWebViewRectSize();
}

}  // namespace ZM::Base::WebView
