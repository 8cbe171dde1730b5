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
  engine::Box visualIndicatorBounds;  // after LayoutAllChlid: in the world's units, from the view's middle

  /// The hint's outline gives its middle and its size.
  void SetData(const QuestionTarget& target);
  /// Icon and cover give them instead.
  void LayoutAllChlid();
  /// The outline blinks.
  void ToggleHint(bool on);
  /// Shows and says the feedback, or else the target's own. Takes at least two seconds.
  engine::Routine ShowFeedback(std::optional<QuestionFeedback> feedback = {});
  bool CanQuestionTargetTap() const { return static_cast<bool>(questionTarget.sound); }

 private:
  /// The pictures stay where they are.
  void Cover(const engine::Box& world, engine::BoxCollider* collider);

  engine::Tween tweener;
};
ENGINE_DESCRIBE(QuestionTargetView, (engine::Component),
                (icon, hintSvg, visualIndicator, cover, hintCollider, ToggleHint))

}  // namespace Inkleaf
