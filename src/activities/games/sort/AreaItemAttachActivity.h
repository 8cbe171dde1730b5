#pragma once

#include "activities/games/scene/DragGameActivity.h"
#include "lesson/runner/modules/GameModules.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine

namespace ZM::LK::LessonModulize {

/// The child drags things to several places: the gaps of a sentence, matching partners, categories, or the positions of
/// an order. The module's activityType selects one of these. Each has a template that uses activities/Sort.
class AreaItemAttachActivity : public DragGameActivity, public Inkleaf::Reads<Inkleaf::AreaItemAttachLessonModule> {
 public:
  engine::Ref<engine::Text> questionText, feedbackText;
  engine::Ref<engine::SceneObject> originVisual, feedbackVisual;  // the game, and the scroll that follows it
  engine::Ref<engine::Picture> feedbackSvg;
  engine::Ref<Core::InteractBehaviourTrigger> feedbackBehavior;  // played at the very end
  engine::Ref<engine::SceneObject> choiceArea, choiceItem;       // each under a LayoutManager
  engine::Ref<engine::Picture> templateSvg;                      // copied for each layer of a scene
  bool showsStarSpot = true;  // false if it would highlight only the middle one of several places

  void Initialize() override;
  int GetStarNum() override;
  bool IsFirstTimeDoActivity() override { return !kind || DragGameActivity::IsFirstTimeDoActivity(); }
  void SetAlreadyDoActivity() override;

 private:
  using SortModule = Inkleaf::AreaItemAttachLessonModule;
  struct Kind;

  void Read(const SortModule& module) override;
  void BuildSentence(const SortModule& module);
  void BuildPairs(const SortModule& module);
  void BuildCategories(const SortModule& module);
  void BuildOrder(const SortModule& module);
  void AddPots(const SortModule& module);

  std::string FirstTimeKey() const override;
  void AskQuestion() override;
  void StartIdleHint() override;
  void OnDragStart(AttachItem& item) override;
  void OnPutBack(AttachItem& item) override { ToggleLabel(item, true); }
  engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> item) override;
  engine::Routine OnGameEnd() override;
  void ToggleLabel(AttachItem& item, bool show) const;

  const Kind* kind = nullptr;  // null for an unknown activityType
};
ENGINE_DESCRIBE(AreaItemAttachActivity, (DragGameActivity),
                (questionText, feedbackText, originVisual, feedbackVisual, feedbackSvg, feedbackBehavior, choiceArea,
                 choiceItem, templateSvg, showsStarSpot))

}  // namespace ZM::LK::LessonModulize
