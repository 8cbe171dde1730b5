#pragma once

#include "engine/base/Box.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

#include <glm/vec2.hpp>

#include <vector>

namespace engine {

/// A flat area that can be touched.
class Collider : public Component {
 public:
  static constexpr StageRole stageRole = StageRole::Collider;

  virtual bool Contains(glm::vec2 worldPoint) const = 0;
  /// Whether a picture on its object or below covers the point. Of what lies behind a mask, the mask's shape counts.
  bool IsDrawnAt(glm::vec2 worldPoint) const;
  /// To a touch, or to a thing that is dropped there: what is drawn answers, however small the collider is.
  bool Answers(glm::vec2 worldPoint) const { return Contains(worldPoint) || IsDrawnAt(worldPoint); }
  /// What it covers, in its own object's space and in the world.
  virtual Box LocalBounds() const = 0;
  virtual Box WorldBounds() const;

  /// The one in front that answers at a point, as the eye sees it; none where there is none.
  static Collider* At(glm::vec2 worldPoint, unsigned layers = Layers::All);
  /// Finds all colliders at a point, the front one first. `found` is cleared first, so that callers can reuse it.
  static void AllAt(glm::vec2 worldPoint, std::vector<Collider*>& found, unsigned layers = Layers::All);

  void OnEnabled() override;
  void OnDisabled() override;
};

/// { "BoxCollider": { "size": [2, 1] } }. Without a size it covers what its object and all below show.
class BoxCollider : public Collider {
 public:
  glm::vec2 size{0};
  glm::vec2 offset{0};

  bool Contains(glm::vec2 worldPoint) const override;
  Box LocalBounds() const override;
};
ENGINE_DESCRIBE(BoxCollider, (Component), (size, offset))

class CircleCollider : public Collider {
 public:
  float radius = 0.5f;
  glm::vec2 offset{0};

  bool Contains(glm::vec2 worldPoint) const override;
  Box LocalBounds() const override;
};
ENGINE_DESCRIBE(CircleCollider, (Component), (radius, offset))

/// Has exactly the drawn shape of the pictures on its object and below it.
class ShapeCollider : public Collider {
 public:
  bool Contains(glm::vec2 worldPoint) const override;
  Box LocalBounds() const override;
  Box WorldBounds() const override;
};
ENGINE_DESCRIBE(ShapeCollider, (Component), ())

}  // namespace engine
