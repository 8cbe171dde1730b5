#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace ZM::LK::Core {

enum class HintItemState {
  Idle,   // paused
  Hint,   // active
  Froze,  // already placed
  Fall,   // falling off the screen; can't be stopped
};
enum class HintMode { Jump, Scale };
ENGINE_DESCRIBE_ENUM(HintMode, Jump, Scale)

struct HintItemConfig {
  engine::Ref<engine::SceneObject> item;
  glm::vec3 initialPos{0};  // in the world
  HintItemState state = HintItemState::Hint;
  glm::vec3 restingScale{1};
  double pulsesUntil = 0;
};

/// While a game waits for the child, the possible answers hop or pulse one after another, every three seconds.
class HintBehavior : public engine::Component {
 public:
  /// The items move in turn from left to right; if they are in several rows, row by row from the top.
  void StartHint(const std::vector<engine::Ref<engine::SceneObject>>& items, HintMode hintMode = HintMode::Jump,
                 bool isOneRow = true);
  void CloseHint();
  /// When paused, the items stop where they are, in their normal size.
  void ToggleHint(bool canHint);
  /// Returns all items but this one to their positions.
  void ResetToInitialPos(const engine::SceneObject* item);
  void SetItemState(const engine::SceneObject* item, HintItemState state);

 private:
  engine::Routine Count(HintMode mode);

  std::vector<HintItemConfig> hintItems;
  engine::RoutineHandle counter;
};
ENGINE_DESCRIBE(HintBehavior, (engine::Component), (CloseHint, ToggleHint))

}  // namespace ZM::LK::Core
