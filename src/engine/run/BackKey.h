#pragma once

#include "engine/fields/Describe.h"
#include "engine/fields/WiredEvent.h"
#include "engine/scene/Component.h"

namespace engine {

/// The layers that can handle the back key, in drawing order: from the page at the bottom to the popup at the top. A
/// web page may open over the parents' lock, and the lock over a web page, so these share a layer.
enum class BackLayer { Page, Overlay, Settings, Module, ModulePopup, WebPageOrLock, LoadingPopup, Popup, Intro };
ENGINE_DESCRIBE_ENUM(BackLayer, Page, Overlay, Settings, Module, ModulePopup, WebPageOrLock, LoadingPopup, Popup, Intro)

/// Handles the back key (Escape, when it is released) while its object is shown. Each press goes to only one BackKey:
/// the one on the highest layer or, within a layer, the one shown last. To block the key for a while, keep the BackKey
/// and do nothing in onPressed.
class BackKey : public Component {
 public:
  BackLayer layer = BackLayer::Page;
  WiredEvent<> onPressed;

  void OnEnabled() override;
  void OnDisabled() override;
};
ENGINE_DESCRIBE(BackKey, (Component), (layer, onPressed))

}  // namespace engine
