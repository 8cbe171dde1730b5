#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Text.h"

namespace ZM::Base {

struct ZMBaseTestModeButtonConfig {
  std::string ButtonText;
  engine::Color ButtonColor;
};
ENGINE_DESCRIBE(ZMBaseTestModeButtonConfig, (), (ButtonText, ButtonColor))

/// A button of the testers' controls. All of them together are moved by dragging any of them.
class ZMBaseTestModeButton : public engine::Button, public engine::TakesDrags {
 public:
  engine::Event<const engine::Pointer&> OnButtonBeginDrag, OnButtonDrag, OnButtonEndDrag;

  bool IsDragged() const { return isDragged; }
  /// True while the button is being dragged, or the console covers everything.
  bool DeniesClick() const;

  ZMBaseTestModeButtonConfig GetConfig() const;
  void ApplyConfig(const ZMBaseTestModeButtonConfig& config);
  void ToggleButtonInstantly(bool shown);
  void AnimateButton(bool animateIn, double duration);

  void OnDragBegun(const engine::Pointer& pointer) override;
  void OnDragged(const engine::Pointer& pointer) override;
  void OnDragEnded(const engine::Pointer& pointer) override;
  void OnDisabled() override;

 private:
  engine::Text& Caption() const { return Object().NeedBelow<engine::Text>(); }

  bool isDragged = false;
};
ENGINE_DESCRIBE(ZMBaseTestModeButton, (engine::Button), ())

}  // namespace ZM::Base
