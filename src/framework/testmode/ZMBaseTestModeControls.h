#pragma once

#include "engine/stage/Groups.h"
#include "engine/ui/Rectangle.h"
#include "framework/testmode/ZMBaseTestModeData.h"
#include "framework/testmode/ZMBaseTestModeSelector.h"
#include "framework/testmode/ZMConsole.h"

namespace ZM::Base {

/// How the switch looks while test mode is on and off.
struct ZMBaseTestModeButtonSettings {
  ZMBaseTestModeButtonConfig EnabledButtonConfig, DisabledButtonConfig;
};
ENGINE_DESCRIBE(ZMBaseTestModeButtonSettings, (), (EnabledButtonConfig, DisabledButtonConfig))

/// The floating panel with which a tester controls test mode. It can be dragged by its buttons, snaps to the upper edge
/// or to a side, and moves out of the way of the developer console.
class ZMBaseTestModeControls : public engine::Component, public ZMConsole::IZMConsoleListener {
 public:
  /// Where the panel lies: from the middle of the upper edge, and turned by so many degrees.
  struct Place {
    glm::vec2 offset{0};
    float rotation = 0;
    friend bool operator==(const Place&, const Place&) = default;
  };
  static constexpr float ConsoleHeightFactor = 2.3f;  // the console covers this part of the height

  ZMBaseTestModeButtonSettings modeToggleSettings;
  engine::Ref<ZMBaseTestModeButton> modeToggle, closeButton;
  engine::Ref<ZMBaseTestModeSelector> tierSelector, forcedRegionSelector;
  engine::Ref<engine::Rectangle> content;  // the panel; its pivot is the middle of its upper edge
  engine::Ref<engine::Rectangle> redBar;   // marks a build that is always in test mode

  engine::Event<> OnClickTestModeToggle;
  engine::Event<> OnClickTestModeCloseButton;
  engine::Event<ZMBaseTestModeTierType> OnTierSelected;
  engine::Event<ZMBaseTestModeForcedRegion> OnForcedRegionSelected;

  /// The controls stay hidden until they are enabled.
  void Initialize();
  void EnableControls(bool forcedModeOn);
  void DisableControls(bool immediately);
  void DisplayTestMode(const ZMBaseTestModeData& data);

  /// Where a panel of this size snaps to when it is released at `from`.
  static Place SnapTo(const Place& from, glm::vec2 panel, glm::vec2 area);
  void HandleOnConsoleToggled(bool isVisible) override;
  void OnRectChanged() override { Settle(last); }

 private:
  std::vector<ZMBaseTestModeButton*> MainButtons() const;
  engine::Routine ShowButtons();
  engine::Routine HideButtons();

  void BeginDrag(const engine::Pointer& pointer);
  void Drag(const engine::Pointer& pointer);
  void EndDrag();
  void Settle(const Place& from);
  void MoveTo(const Place& target);
  void MoveBelowConsole();
  bool IsUnderConsole() const;

  glm::vec2 grip{0};  // from the finger to the panel's place
  Place last;         // the place to which a finger has dragged the panel
  bool hasConsoleMovedContent = false;
};
ENGINE_DESCRIBE(ZMBaseTestModeControls, (engine::Component),
                (modeToggleSettings, modeToggle, closeButton, tierSelector, forcedRegionSelector, content, redBar))

}  // namespace ZM::Base
