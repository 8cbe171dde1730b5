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

/// Whatever shows itself, in the world or in the interface. Derive from it, say how large it is and put
/// triangles into the list.
class Graphic : public Component, public Tinted {
 public:
  static constexpr StageRole stageRole = StageRole::Graphic;

  Color tint;
  std::string sortingLayer;  // of SortingLayers
  int order = 0;             // within the layer, greater ones in front
  Material material = Material::Plain;

  Color Tint() const override { return tint; }
  void SetTint(Color value) override { tint = value; }

  /// What it covers, in its own object's space and in the world. Right as soon as the content is set.
  virtual Box LocalBounds() const = 0;
  Box WorldBounds() const;

  /// Where it stands while it is drawn, with the tint of what it is part of.
  struct Place {
    glm::mat4 matrix;
    Color tint;
  };
  virtual void Draw(DrawList& list, const Place& place) const = 0;

  /// Whether it stops a finger at a point in its own space. In the interface; the world has colliders.
  virtual bool TakesTouch(glm::vec2) const { return false; }
};
ENGINE_DESCRIBE(Graphic, (Component, Tinted), (tint, sortingLayer, order, material))

/// The bounds of all that is shown on an object and below it, in the world. Empty where nothing is.
Box BoundsBelow(const SceneObject& object, Include which = Include::ActiveOnly);

}  // namespace engine
