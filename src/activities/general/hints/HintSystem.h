#pragma once

#include "activities/general/hints/HintEntry.h"
#include "common/invokables/Invokable.h"
#include "input/single/UserInput.h"

namespace ZM::LK::Lesson {

/// Shows a child who has stopped playing what to do next: the first of its hints that is still valid. Any touch hides
/// it.
class HintSystem : public ZumokoWorld::Playables::ComponentUtils::Invokables::Invokable,
                   public Education::IUserInputListener {
 public:
  struct Hint {
    bool toggle = true;                                 // off: it never appears automatically
    float waitTime = 0;                                 // seconds without a touch
    engine::Ref<engine::SceneObject> hintDragVisual{};  // with a HintDragVisual; it is copied
  };
  static constexpr float InitialDelay = 7;  // seconds before the timer starts

  engine::Callback<> onHintDue;  // the last moment to add or clear hints

  /// Returns the system that was initialised last; null if it was destroyed.
  static HintSystem* Instance();
  void InitHint(const Hint& hint);
  /// Starts the timer, and listens for touches.
  void InvokeAction() override;

  // These do nothing if there is no hintDragVisual.
  void AddHintDrag(engine::SceneObject& slotTransform, engine::Collider& objectCollider, float zOffset = 0);
  void AddHintDrag(glm::vec3 slotPos, engine::Collider& objectCollider, float zOffset = 0);
  /// Removes all hints. The next one is shown after four seconds at the latest.
  void ClearHints();

  void PlayHints();
  void HideHints();
  void ResetTouchTime() { waitTimeHint = 0; }
  /// Also restarts the timer, with its initial delay.
  void InstantlyDisplayHint();

  void DoTouchDown(glm::vec2) override { DoTouchUp(); }
  void DoTouching(glm::vec2) override { DoTouchUp(); }
  void DoTouchUp() override;

 private:
  engine::Routine LoopCheck();
  engine::SceneObject& MakeEntryObject();
  void AddEntry(engine::SceneObject& on, engine::SceneObject& slot, engine::Collider& objectCollider, float zOffset);

  Hint hintConfig;
  engine::Ref<HintDragVisual> visual;
  std::vector<engine::Ref<HintEntry>> hintEntries;
  std::unique_ptr<Education::UserInput> input;
  float waitTimeHint = 0;  // seconds without a touch so far
  engine::RoutineHandle routineLoopCheck;
};
ENGINE_DESCRIBE(HintSystem::Hint, (), (toggle, waitTime, hintDragVisual))
ENGINE_DESCRIBE(HintSystem, (ZumokoWorld::Playables::ComponentUtils::Invokables::Invokable),
                (ClearHints, InstantlyDisplayHint))

namespace HintSystemHelper {
/// Creates a hint system, which replaces the current one.
HintSystem& InstantiateHint(engine::SceneObject& root, const HintSystem::Hint& hintData);
}  // namespace HintSystemHelper

}  // namespace ZM::LK::Lesson
