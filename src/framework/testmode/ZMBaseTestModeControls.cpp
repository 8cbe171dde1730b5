/*
 * Connects the buttons of a floating panel to events and decides where the panel lies. Clicks pass
 * a drag check and go out as events, while DisplayTestMode brings the resulting state back to the
 * buttons. A released drag goes through Settle, which snaps the panel and then moves it there or
 * below the console. The place in `last` survives a console detour, so the panel can return to it.
 * Initialize has to run first, since it connects the handlers and registers for console changes.
 */
#include "framework/testmode/ZMBaseTestModeControls.h"

#include "engine/tween/Tween.h"

#include <algorithm>

namespace ZM::Base {

using engine::Pointer;
using engine::Rectangle;
using engine::Tween;

void ZMBaseTestModeControls::Initialize() {
  modeToggle->onClick.Add(this, [this] {
    if (!modeToggle->DeniesClick()) OnClickTestModeToggle();
  });
  closeButton->onClick.Add(this, [this] {
    if (!closeButton->DeniesClick()) OnClickTestModeCloseButton();
  });
  tierSelector->Initialize();
  tierSelector->OnSelected.Add(this, [this](int tier) { OnTierSelected(static_cast<ZMBaseTestModeTierType>(tier)); });
  forcedRegionSelector->Initialize();
  forcedRegionSelector->OnSelected.Add(
      this, [this](int region) { OnForcedRegionSelected(static_cast<ZMBaseTestModeForcedRegion>(region)); });

  // Inactive buttons are included because the drag handlers are connected only here.
  for (auto* button : content->Object().GetAllBelow<ZMBaseTestModeButton>(engine::Include::Inactive)) {
    button->OnButtonBeginDrag.Add(this, &ZMBaseTestModeControls::BeginDrag);
    button->OnButtonDrag.Add(this, &ZMBaseTestModeControls::Drag);
    button->OnButtonEndDrag.Add(this, &ZMBaseTestModeControls::EndDrag);
  }
  redBar->Object().SetActive(false);
  DisableControls(true);
  ZMConsole::RegisterListener(*this);
}

// Showing and hiding the panel.

std::vector<ZMBaseTestModeButton*> ZMBaseTestModeControls::MainButtons() const {
  return {&*modeToggle, &*tierSelector->selectorButton, &*forcedRegionSelector->selectorButton, &*closeButton};
}

void ZMBaseTestModeControls::EnableControls(bool forcedModeOn) {
  redBar->Object().SetActive(forcedModeOn);
  content->Object().SetActive(true);
  // Stops a HideButtons still waiting, which would otherwise deactivate the content after it was
  // shown again.
  StopRoutines();
  Start(ShowButtons());
}

void ZMBaseTestModeControls::DisableControls(bool immediately) {
  StopRoutines();
  if (!immediately) {
    Start(HideButtons());
    return;
  }
  for (auto* button : MainButtons()) button->ToggleButtonInstantly(false);
  content->Object().SetActive(false);
}

engine::Routine ZMBaseTestModeControls::ShowButtons() {
  for (auto* button : MainButtons()) {
    button->AnimateButton(true, 0.6);
    // Half of a button's 0.6 seconds, so neighbours overlap: the four start at 0, 0.3, 0.6 and 0.9
    // seconds, and the last ends at 1.5.
    co_await engine::Seconds(0.3);
  }
}

engine::Routine ZMBaseTestModeControls::HideButtons() {
  constexpr double duration = 0.3;
  for (auto* button : MainButtons()) button->AnimateButton(false, duration);
  co_await engine::Seconds(duration);
  content->Object().SetActive(false);
}

void ZMBaseTestModeControls::DisplayTestMode(const ZMBaseTestModeData& data) {
  modeToggle->ApplyConfig(data._isTestModeEnabled ? modeToggleSettings.EnabledButtonConfig
                                                  : modeToggleSettings.DisabledButtonConfig);
  tierSelector->ShowSelected(static_cast<int>(data._testModeTierType));
  forcedRegionSelector->ShowSelected(static_cast<int>(data._testModeForcedRegion));
}

// The panel's position.

void ZMBaseTestModeControls::BeginDrag(const Pointer& pointer) {
  Tween::KillAll(content->Object());
  content->Object().Need<engine::Fade>().alpha = 0.5f;
  // Keeps the panel from jumping to the finger: with the panel at (100, 0) and the finger at (120,
  // -30), grip is (-20, 30), and a finger at (220, -130) puts the panel at (200, -100).
  grip = content->Offset() - pointer.In(Rectangle::Of(*this));
}

void ZMBaseTestModeControls::Drag(const Pointer& pointer) {
  content->SetOffset(pointer.In(Rectangle::Of(*this)) + grip);
}

void ZMBaseTestModeControls::EndDrag() {
  content->Object().Need<engine::Fade>().alpha = 1;
  Settle({content->Offset(), content->GetTransform().LocalAngles().z});
}

void ZMBaseTestModeControls::Settle(const Place& from) {
  // `from` may be `last` itself, as when the rectangle changes, so it isn't read after this
  // assignment.
  last = SnapTo(from, content->Size(), Rectangle::Of(*this).Size());
  hasConsoleMovedContent = false;
  if (ZMConsole::IsVisible() && IsUnderConsole()) {
    MoveBelowConsole();
  } else {
    MoveTo(last);
  }
}

// Picks the nearer edge, with y negative downwards; a tie goes to the top. In an area of 1000 by
// 600, an upright panel of 400 by 100 at (250, -80) is 80 from the top and 500 - 250 - 200 = 50
// from the side, so it goes to (500, -200), turned by -90. At (100, -80) the side is 200 away, so
// it goes to (100, 0).
ZMBaseTestModeControls::Place ZMBaseTestModeControls::SnapTo(const Place& from, glm::vec2 panel, glm::vec2 area) {
  const glm::vec2 at = from.offset;
  const float side = area.x / 2, half = panel.x / 2;
  const bool upright = std::abs(from.rotation) < 1;
  const float toTop = upright ? std::abs(at.y) : std::abs(at.y) - half;
  const float toSide = side - std::abs(at.x) - (upright ? half : panel.y / 2);
  if (toSide >= toTop) return {{std::clamp(at.x, half - side, side - half), 0}, 0};
  return {{at.x > 0 ? side : -side, std::clamp(at.y, half - area.y, -half)}, at.x > 0 ? -90.f : 90.f};
}

void ZMBaseTestModeControls::MoveTo(const Place& target) {
  Tween::KillAll(content->Object());
  content->GetTransform().SetLocalAngles({0, 0, target.rotation});
  // At 500 units a second, but never under 2 seconds: 1500 units take 3. The rotation is set at
  // once, only the offset glides.
  const double duration = std::max(glm::distance(content->Offset(), target.offset) / 500, 2.f);
  Tween::MoveOffset(content->Object(), target.offset, duration).Ease(engine::Ease::OutElastic);
}

bool ZMBaseTestModeControls::IsUnderConsole() const {
  const float console = Rectangle::Of(*this).Size().y / ConsoleHeightFactor;
  // At the top edge the panel is always covered. A turned panel reaches half its width above its
  // offset: with a height of 690 and a width of 400, it is covered while less than 300 + 200 = 500
  // down.
  return last.rotation == 0 || std::abs(last.offset.y) < console + content->Size().x / 2;
}

void ZMBaseTestModeControls::MoveBelowConsole() {
  hasConsoleMovedContent = true;
  const glm::vec2 area = Rectangle::Of(*this).Size(), at = content->Offset();
  const float half = content->Size().x / 2;
  // std::clamp needs its bounds in order. In that same case the console asks for -500, but the
  // area ends at -490, so both bounds become -490.
  const float lowest = half - area.y, highest = std::max(lowest, -area.y / ConsoleHeightFactor - half);
  MoveTo({{at.x > 0 ? area.x / 2 : -area.x / 2, std::clamp(at.y, lowest, highest)}, at.x > 0 ? -90.f : 90.f});
}

void ZMBaseTestModeControls::HandleOnConsoleToggled(bool isVisible) {
  if (isVisible && IsUnderConsole()) MoveBelowConsole();
  // Moves back only if the console had displaced the panel; a drag in between clears the flag in
  // Settle.
  if (!isVisible && std::exchange(hasConsoleMovedContent, false)) MoveTo(last);
  redBar->SetPivot({0.5f, isVisible ? 0.f : 1.f});
  redBar->SetAnchor(isVisible ? engine::Anchor{{0, 0}, {1, 0}} : engine::Anchor{{0, 1}, {1, 1}});
  redBar->SetOffset({0, isVisible ? 30.f : 0.f});
}

}  // namespace ZM::Base
