#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Stage.h"

#include <optional>

namespace engine {

class Rectangle;

/// The root of an interface, as large as the screen. Everything below its object is drawn in the order of the tree,
/// parents behind their children.
class Canvas final : public Component, public StagePass {
 public:
  static constexpr StageRole stageRole = StageRole::Canvas;

  glm::vec2 reference{0};  // the screen size that it was designed for; if 0, a unit is a pixel
  bool turns = false;      // the reference is a landscape size; portrait screens swap its sides
  // 0 keeps the reference's width, 1 its height; by default the whole reference size stays visible.
  std::optional<float> match;
  int order = 0;          // drawing order among canvases of the same camera, or without one
  Ref<Camera> camera;     // draws the canvas after the camera's world; without one it is drawn over everything
  bool touchable = true;  // false: touches reach what is behind it
  float distance = 100;   // from the camera

  glm::vec2 Size() const;
  /// Pixels for each of its units.
  float Scale() const;
  void SetMatch(std::optional<float> value);

  /// Converts between screen pixels (y up) and the canvas's world.
  glm::vec2 ToScreen(glm::vec3 world) const;
  glm::vec3 ToWorld(glm::vec2 pixel) const;

  /// The canvas of an object; null for an object in the world.
  static Canvas* Of(const SceneObject& object) { return object.GetAbove<Canvas>(); }

  void OnEnabled() override;
  void OnDisabled() override;
  float PassDepth() const override;
  int PassOrder() const override;
  void DrawPass(DrawList& list, const StageOrder& world) const override;

 private:
  friend class Rectangle;
  void Place() const;
  void BeginFade(DrawList& list, float alpha) const;
  /// Draws an object and everything below it. `tint` and `motion` come from the controls and groups around it; `window`
  /// clips it.
  void Draw(DrawList& list, const SceneObject& object, Color tint, const glm::mat4* motion,
            const Rectangle* window) const;
};
ENGINE_DESCRIBE(Canvas, (Component), (reference, turns, match, order, camera, touchable, distance))

}  // namespace engine
