#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace ZM::LK::Core {

enum class HintItemState {
  Idle,   // rests for now
  Hint,   // takes its turn
  Froze,  // has found its place
  Fall,   // is falling away, and nothing stops it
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

/// While a game waits for the child, its answers hop or pulse one after the other, every three seconds.
class HintBehavior : public engine::Component {
 public:
  /// From left to right; where they aren't one row, row by row from the top.
  void StartHint(const std::vector<engine::Ref<engine::SceneObject>>& items, HintMode hintMode = HintMode::Jump,
                 bool isOneRow = true);
  void CloseHint();
  /// Paused, they stop where they are, in their own size.
  void ToggleHint(bool canHint);
  /// Puts all but this one back to their places.
  void ResetToInitialPos(const engine::SceneObject* item);
  void SetItemState(const engine::SceneObject* item, HintItemState state);

 private:
  engine::Routine Count(HintMode mode);

  std::vector<HintItemConfig> hintItems;
  engine::RoutineHandle counter;
};
ENGINE_DESCRIBE(HintBehavior, (engine::Component), (CloseHint, ToggleHint))

}  // namespace ZM::LK::Core
