#pragma once

#include "engine/ui/ScrollView.h"

namespace Inkleaf {

/// On a list that scrolls sideways inside one that scrolls up and down. Scroll views decide by themselves whose a drag
/// is, once each has only its own direction.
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
