#pragma once

#include "engine/ui/ScrollView.h"

namespace Inkleaf {

/// Belongs on a list that scrolls sideways inside one that scrolls up and down. It limits each scroll view to its own
/// direction; the scroll views then decide by themselves which of them a drag moves.
class LKUINestedScrollRectHelper : public engine::Component {
 public:
  engine::Ref<engine::ScrollView> mainScrollRect;  // the outer one

  void OnStarted() override;
};
ENGINE_DESCRIBE(LKUINestedScrollRectHelper, (engine::Component), (mainScrollRect))

class LKUINestedScrollRectContentMessenger : public engine::Component {
 public:
  engine::Event<> OnContentSizeChanged;

  void OnRectChanged() override { OnContentSizeChanged(); }
};
ENGINE_DESCRIBE(LKUINestedScrollRectContentMessenger, (engine::Component), ())

}  // namespace Inkleaf
