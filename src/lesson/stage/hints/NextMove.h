#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "lesson/stage/hints/TeachHintConfig.h"

#include <optional>

namespace ZM::LK::Core {

/// The next right thing that a child can do.
struct NextMove {
  TeachState gesture = TeachState::TapScale;
  // World positions: one for a tap, otherwise from the object to where it belongs. Empty while the object is out of
  // sight.
  std::vector<glm::vec3> way;
  int done = 0;  // number of right moves before this one; a higher one than ever means that the child gets on
  engine::Ref<const engine::SceneObject> thing{};  // the object to tap, which the finger follows

  // Null if a finger can't touch the object now.
  static std::optional<NextMove> Tap(const engine::Component& thing, int done = 0);
  static std::optional<NextMove> Drag(const engine::Component& thing, glm::vec3 to, int done);
  /// Returns a point near the object's middle, below a face, at which a finger touches this object and no other.
  static std::optional<glm::vec3> PlaceOn(const engine::Component& thing);
};

/// The interface of what waits for the child: a game, or a button that leads on.
struct KnowsNextMove {
  virtual ~KnowsNextMove() = default;
  /// Returns null while the child has to wait.
  virtual std::optional<NextMove> FindNextMove() const = 0;
};

/// Marks a button that the child has to tap to go on. On an object below the button it marks that only while this
/// object is active.
class LeadsOn : public engine::Component, public KnowsNextMove {
 public:
  TeachState gesture = TeachState::TapScale;

  std::optional<NextMove> FindNextMove() const override;
};
ENGINE_DESCRIBE(LeadsOn, (engine::Component), (gesture))

}  // namespace ZM::LK::Core
