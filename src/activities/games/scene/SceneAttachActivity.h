#pragma once

#include "activities/games/scene/DragGameActivity.h"
#include "activities/general/parts/QuestionTargetView.h"

namespace engine {
class Text;
}
namespace Inkleaf {
class LayoutManager;
}

namespace ZM::LK::LessonModulize {

/// The base of the four games in which things are dragged to somebody or something in a picture: activities/Scene.
class SceneAttachActivity : public DragGameActivity {
 public:
  engine::Ref<engine::SceneObject> questionGeneral;  // hidden when the end text appears
  engine::Ref<engine::Text> questionText, feedbackText;
  engine::Ref<engine::Picture> backgroundSvg;
  engine::Ref<engine::SceneObject> choiceItem_TextUp;
  engine::Ref<engine::SceneObject> itemsBg;  // the tray with the row of choices
  engine::Ref<Inkleaf::LayoutManager> choiceItemLayoutManager;

 protected:
  using SceneModule = Inkleaf::SceneActivityLessonModule;
  using QuestionTargetView = Inkleaf::QuestionTargetView;

  /// Reads the question, the picture and the choices. The subclass adds its targets.
  void ReadScene(const SceneModule& module, bool inRow);
  /// Sets the only target of a game. It accepts this many choices with the key "1".
  void UseTarget(QuestionTargetView& view, const SceneModule::QuestionTarget& target, int capacity);
  /// Adds one of several targets, with its own key.
  QuestionTargetView& AddTarget(engine::SceneObject& original, const SceneModule::QuestionTarget& target);

  /// The reaction to a right drop, after the sparkle.
  virtual engine::Routine Answer(engine::Ref<QuestionTargetView> target, engine::Ref<AttachItem> item) = 0;
  /// Hides objects at the end. If a transition covers the change, all choices and targets are hidden in any case.
  virtual void ClearScene(bool /*covered*/) {}

  const SceneModule::Choice& ChoiceOf(const AttachItem& item) const { return scene->choiceList.at(IndexOf(item)); }
  /// Called when the only target is full. The tray disappears, and wrong choices can't be dragged any more.
  void PutWrongOnesAway(bool disappear);

  void OnDragStart(AttachItem& item) override;
  void OnPutBack(AttachItem& item) override;
  void OnFailed(AttachItem& item) override;

 private:
  engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> item) final;
  engine::Routine OnGameEnd() final;
  /// Targets with room blink while something is dragged.
  void RefreshTargetHints();

  const SceneModule* scene = nullptr;  // owned by the subclass
};
ENGINE_DESCRIBE(SceneAttachActivity, (DragGameActivity),
                (questionGeneral, questionText, feedbackText, backgroundSvg, choiceItem_TextUp, itemsBg,
                 choiceItemLayoutManager))

}  // namespace ZM::LK::LessonModulize
