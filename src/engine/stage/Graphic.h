#pragma once

#include "engine/base/Box.h"
#include "engine/base/Color.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"
#include "engine/stage/Material.h"

#include <glm/mat4x4.hpp>

#include <string>

namespace engine {

class DrawList;

/// Base class of everything visible, in the world or in the interface. A subclass returns its size and adds its
/// triangles to the list.
class Graphic : public Component, public Tinted {
 public:
  static constexpr StageRole stageRole = StageRole::Graphic;

  Color tint;
  std::string sortingLayer;  // of SortingLayers
  int order = 0;             // within the layer, greater ones in front
  Material material = Material::Plain;

  Color Tint() const override { return tint; }
  void SetTint(Color value) override { tint = value; }

  /// The box around it, in its own object's space and in the world. Correct as soon as the content is set.
  virtual Box LocalBounds() const = 0;
  Box WorldBounds() const;

  /// The position at which it is drawn, and the combined tint of the groups around it.
  struct Place {
    glm::mat4 matrix;
    Color tint;
  };
  virtual void Draw(DrawList& list, const Place& place) const = 0;

  /// Whether it can be touched at a point in its own space. Only used in the interface; the world has colliders.
  virtual bool TakesTouch(glm::vec2) const { return false; }
};
ENGINE_DESCRIBE(Graphic, (Component, Tinted), (tint, sortingLayer, order, material))

/// The bounds of all that is shown on an object and below it, in the world. Empty where nothing is.
Box BoundsBelow(const SceneObject& object, Include which = Include::ActiveOnly);

}  // namespace engine
