#pragma once

#include "engine/stage/Collider.h"
#include "engine/stage/Picture.h"
#include "engine/tween/Tween.h"
#include "lesson/runner/modules/SceneModules.h"

namespace Inkleaf {

/// A target in a scene, to which choices are dragged. Its pictures are layers of the scene; it moves to their middle.
class QuestionTargetView : public engine::Component {
 public:
  using QuestionTarget = SceneActivityLessonModule::QuestionTarget;
  using QuestionFeedback = SceneMultiSelectLessonModule::QuestionFeedback;

  engine::Ref<engine::Picture> icon, hintSvg, visualIndicator, cover;
  engine::Ref<engine::BoxCollider> hintCollider;

  QuestionTarget questionTarget;
  engine::Box visualIndicatorBounds;  // set by LayoutAllChlid: in world units, relative to the view's middle

  /// Shows the target's pictures, and fits the view and its hintCollider to the hint's outline.
  void SetData(const QuestionTarget& target);
  /// Fits the view and its own collider to the icon and the cover.
  void LayoutAllChlid();
  /// Lets the hint's outline blink.
  void ToggleHint(bool on);
  /// Shows the feedback and plays its sound; default: the target's own feedback. Takes at least two seconds.
  engine::Routine ShowFeedback(std::optional<QuestionFeedback> feedback = {});
  bool CanQuestionTargetTap() const { return static_cast<bool>(questionTarget.sound); }

 private:
  /// Moves the view to the middle of an area, and fits the collider to it. The pictures stay where they are.
  void Cover(const engine::Box& world, engine::BoxCollider* collider);

  engine::Tween tweener;
};
ENGINE_DESCRIBE(QuestionTargetView, (engine::Component),
                (icon, hintSvg, visualIndicator, cover, hintCollider, ToggleHint))

}  // namespace Inkleaf
