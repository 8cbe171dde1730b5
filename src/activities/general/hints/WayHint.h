#pragma once

#include "engine/scene/SceneObject.h"
#include "lesson/runner/practice/ActivityChildComponent.h"

#include <optional>

namespace engine {
class Collider;
}

namespace ZM::LK::Lesson {

class HintSystem;

/// A game that can tell what the child could drag next.
struct KnowsWay {
  struct Way {
    engine::Ref<engine::Component> thing;  // with a collider on its object or below
    engine::Ref<engine::Collider> area;
  };
  virtual ~KnowsWay() = default;
  virtual std::optional<Way> OpenWay() const = 0;
};

/// When a child does nothing, a finger shows the next move of the game above this object: parts/WayHint.
class WayHint : public Inkleaf::ActivityChildComponent {
 public:
  float waitTime = 6;  // seconds without a touch; the first time HintSystem::InitialDelay more
  engine::Ref<engine::SceneObject> hintDragVisual;

  void HandleCompEvent(CompEvent compEvent) override;

 private:
  void AskForWay();

  engine::Ref<HintSystem> hints;
};
ENGINE_DESCRIBE(WayHint, (Inkleaf::ActivityChildComponent), (waitTime, hintDragVisual))

}  // namespace ZM::LK::Lesson
