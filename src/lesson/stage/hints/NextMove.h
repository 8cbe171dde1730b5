#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "lesson/stage/hints/TeachHintConfig.h"

#include <optional>

namespace ZM::LK::Core {

/// The next right thing that a child can do.
struct NextMove {
  TeachState gesture = TeachState::TapScale;
  // In the world: one place for a tap, else from the thing to where it belongs. Empty while the thing is out of sight.
  std::vector<glm::vec3> way;
  int done = 0;                                    // right moves before this one. When it changes, the child has come further
  engine::Ref<const engine::SceneObject> thing{};  // to tap; the finger moves along with it

  // Null if a finger can't reach the thing now.
  static std::optional<NextMove> Tap(const engine::Component& thing, int done = 0);
  static std::optional<NextMove> Drag(const engine::Component& thing, glm::vec3 to, int done);
  /// Where a finger gets this thing and no other: as near to its middle as possible.
  static std::optional<glm::vec3> PlaceOn(const engine::Component& thing);
};

/// Waits for the child: a game, or a button that leads on.
struct KnowsNextMove {
  virtual ~KnowsNextMove() = default;
  /// Null while the child has to wait.
  virtual std::optional<NextMove> FindNextMove() const = 0;
};

/// Marks a button without which the child doesn't get on.
class LeadsOn : public engine::Component, public KnowsNextMove {
 public:
  TeachState gesture = TeachState::TapScale;

  std::optional<NextMove> FindNextMove() const override;
};
ENGINE_DESCRIBE(LeadsOn, (engine::Component), (gesture))

}  // namespace ZM::LK::Core
