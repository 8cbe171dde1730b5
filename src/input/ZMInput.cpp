#include "input/ZMInput.h"

#include "engine/input/Touches.h"
#include "engine/scene/World.h"
#include "engine/ui/Pointers.h"

using engine::TouchPhase;

namespace ZMCommon {

ZMInput& ZMInput::Instance() { return engine::World::Get().Persistent<ZMInput>("ZMInput"); }

std::span<const engine::Ref<ZMTouch>> ZMInput::Touches() {
  const ZMInput& input = Instance();
  return {&input.tracked, input.tracked ? 1u : 0u};
}

ZMTouch* ZMInput::GetTouch(int fingerId) {
  ZMTouch* touch = Instance().tracked.Get();
  return touch && touch->fingerId == fingerId ? touch : nullptr;
}

void ZMInput::OnCreated() {
  engine::Pointers::Instance();  // must exist before the first touch
}

void ZMInput::OnFrame() {
  const auto touches = engine::Touches::All();
  for (std::size_t i = 0; i < touches.size() && enableInput; ++i) {
    const engine::Touch& touch = touches[i];
    const bool isOverUI = engine::Pointers::IsOverInterface(touch.id);
    if (touch.phase == TouchPhase::Began) {
      if (tracked) continue;
      tracked = &own.Init(touch.id, TouchPhase::Began, touch.position, {0, 0}, engine::Time::Delta(), isOverUI, false);
      Tell(OnTouchDown, own);
      continue;
    }
    ZMTouch* record = GetTouch(touch.id);
    if (!record) continue;
    record->touchPhase = touch.phase;
    record->deltaPosition = touch.position - record->touchPosition;
    record->touchPosition = touch.position;
    record->deltaTime = engine::Time::Delta();
    record->isOverUI = isOverUI;
    if (touch.IsOver()) {
      End();
    } else {
      Tell(OnTouching, *record);
    }
  }
}

void ZMInput::OnPause(bool) { End(); }

void ZMInput::DisableInput() {
  enableInput = false;
  End();
}

/// If a handler ends the touch, the remaining handlers are called first, so that OnTouchUp always comes last.
void ZMInput::Tell(const engine::Event<ZMTouch&>& event, ZMTouch& touch) {
  const bool nested = std::exchange(telling, true);
  event(touch);
  telling = nested;
  if (std::exchange(endAsked, false)) End();
}

/// A handler of OnTouchUp may call this again, by disabling the input.
void ZMInput::End() {
  const engine::Ref<ZMTouch> touch = tracked;
  if (touch && !ending) {
    endAsked = telling;
    if (endAsked) return;
    // With the phase Began, the receiver would be touched a second time.
    if (touch->touchPhase == TouchPhase::Began) touch->touchPhase = TouchPhase::Canceled;
    ending = true;
    OnTouchUp(*touch);
    ending = false;
  }
  if (tracked == touch) tracked = nullptr;
  if (touch == &own && !ending) own.Reset();
}

void ZMInput::HandleFakeTouch(ZMTouch& fakeTouch) {
  switch (fakeTouch.touchPhase) {
    case TouchPhase::Began:
      if (tracked) break;
      tracked = &fakeTouch;
      Tell(OnTouchDown, fakeTouch);
      break;
    case TouchPhase::Moved:
    case TouchPhase::Stationary: Tell(OnTouching, fakeTouch); break;
    case TouchPhase::Ended:
    case TouchPhase::Canceled:
      if (tracked == &fakeTouch) {
        End();
      } else {
        OnTouchUp(fakeTouch);
      }
      break;
  }
}

}  // namespace ZMCommon
