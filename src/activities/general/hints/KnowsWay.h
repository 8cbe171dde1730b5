#pragma once

#include "engine/scene/SceneObject.h"
#include "lesson/stage/hints/NextMove.h"

namespace engine {
class Collider;
}

namespace ZM::LK::Lesson {

/// A game that can tell what the child could drag next.
struct KnowsWay : Core::KnowsNextMove {
  struct Way {
    engine::Ref<engine::Component> thing;  // with a collider on its object or below
    engine::Ref<engine::Collider> area;
  };
  virtual std::optional<Way> OpenWay() const = 0;
  /// Grows with each right move, and shrinks when one is undone.
  virtual int MovesDone() const = 0;

  std::optional<Core::NextMove> FindNextMove() const override;
};

}  // namespace ZM::LK::Lesson
