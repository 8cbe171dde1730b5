#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/stage/Graphic.h"

#include <optional>
#include <string>

namespace engine {

class Control;
class Mask;
class SortingGroup;

/// The combined effect of the groups on one object on everything below it. Used by all code that walks the tree, to
/// draw or to find what was touched.
struct Groups {
  static Groups On(const SceneObject& object);

  const Component* canvas = nullptr;  // a canvas, which draws everything below it itself
  float alpha = 1;
  bool interactable = true;
  bool touchable = true;
  bool clipped = false;
  const SortingGroup* sorting = nullptr;  // the mask if the object has no other sorting group
  const Mask* mask = nullptr;
  const Control* control = nullptr;
};

/// Changes how everything below its object is drawn.
class StageGroup : public Component {
 public:
  static constexpr StageRole stageRole = StageRole::Group;
  virtual void AddTo(Groups& groups) const = 0;
};

/// Fades everything below its object together, and can make it ignore touches.
class Fade : public StageGroup, public Tinted {
 public:
  float alpha = 1;
  bool interactable = true;  // false: buttons and the like below it can't be used
  bool touchable = true;     // false: fingers reach what lies behind it
  void AddTo(Groups& groups) const override;
  Color Tint() const override { return {1, 1, 1, alpha}; }
  void SetTint(Color color) override { alpha = color.a; }
};
ENGINE_DESCRIBE(Fade, (Component), (alpha, interactable, touchable))

/// In the interface: shows what is below its object only inside the object's rectangle. Much faster than a mask.
class Clip : public StageGroup {
 public:
  void AddTo(Groups& groups) const override;
};
ENGINE_DESCRIBE(Clip, (Component), ())

/// Makes its object with all below one entry in the drawing order of what surrounds it, so that
/// overlapping cards never mix. Inside, the order begins anew.
class SortingGroup : public StageGroup {
 public:
  int order = 0;
  std::string sortingLayer;
  /// Takes it out of the groups around it: as long as it has a value, that is its order on the whole stage.
  std::optional<int> lifted;
  int Order() const { return lifted.value_or(order); }
  void AddTo(Groups& groups) const override;
};
ENGINE_DESCRIBE(SortingGroup, (Component), (order, sortingLayer))

/// Shows its object and everything below it only inside the shape of a graphic. Masks inside masks intersect.
class Mask : public SortingGroup {
 public:
  bool inverted = false;   // shows what lies outside the shape instead
  bool showShape = false;  // the shape itself is drawn too, behind the rest
  /// May be anywhere in the tree, where it is drawn as usual. Default: the first graphic on the mask's object.
  Ref<Graphic> shape;
  void AddTo(Groups& groups) const override;
};
ENGINE_DESCRIBE(Mask, (SortingGroup), (inverted, showShape, shape))

}  // namespace engine
