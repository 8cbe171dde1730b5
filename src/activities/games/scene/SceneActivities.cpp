#include "activities/games/scene/SceneActivities.h"

#include "activities/games/scene/Scenery.h"
#include "common/objects/CommonLayout.h"
#include "engine/assets/Template.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::LessonModulize {

using engine::Ref;
using engine::Routine;
using engine::SceneObject;

// One thing.

void SceneSelectActivity::Read(const Inkleaf::SceneSelectLessonModule& module) {
  hintMode = module.hintMode;
  ReadScene(module, module.isOptionTextBelow);
  UseTarget(*questionTargetView, module.questionTarget, 1);
  if (questionTargetView->CanQuestionTargetTap()) Scenery::AnswerTaps(*questionTargetView);
}

Routine SceneSelectActivity::Answer(Ref<QuestionTargetView> target, Ref<AttachItem> item) {
  if (ChoiceOf(*item).disappearAfterDrop) ShrinkAway(*item, 0.3, engine::Ease::Linear);
  if (hintBehavior) hintBehavior->CloseHint();
  PutWrongOnesAway(lessonModule->wrongOptionsDisappear);
  co_await target->ShowFeedback();
}

// Several things.

void SceneMultiSelectActivity::Read(const Inkleaf::SceneMultiSelectLessonModule& module) {
  hintMode = module.hintMode;
  ReadScene(module, module.isOptionTextBelow);
  UseTarget(*questionTargetView, module.questionTarget, module.questionTarget.maxItemCount);
  Scenery::AnswerTaps(*questionTargetView);
}

Routine SceneMultiSelectActivity::Answer(Ref<QuestionTargetView> target, Ref<AttachItem> item) {
  const SceneModule::Choice& choice = ChoiceOf(*item);
  if (theGame->AreAllAreasFull()) PutWrongOnesAway(lessonModule->wrongOptionsDisappear);
  if (choice.disappearAfterDrop) ShrinkAway(*item);
  ShowChoiceFeedback(choice.choiceFeedback);
  if (const SoundAsset& sound = choice.choiceFeedback.sound) {
    co_await engine::Seconds(Core::ActivitySoundManager::Play(sound));
  }
  // After the end of the list, the target shows its own feedback, as in the other games.
  std::optional<QuestionTargetView::QuestionFeedback> stage;
  if (curFeedbackIndex < lessonModule->feedbackList.size()) stage = lessonModule->feedbackList[curFeedbackIndex++];
  co_await target->ShowFeedback(stage);
}

void SceneMultiSelectActivity::ShowChoiceFeedback(const SceneModule::ChoiceFeedback& feedback) {
  for (const FeedbackChoice& earlier : feedbackChoices) {
    if (earlier.disappearAfterNewDrop) earlier.picture->SetActive(false);
  }
  if (!feedback.svg) return;
  SceneObject& picture = engine::Duplicate(*choiceItem_T);
  NameAfter(picture, feedback.svg);
  picture.SetActive(true);
  Scenery::PlaceInScene(picture, feedback.svg);
  feedbackChoices.push_back({&picture, feedback.disappearAfterNewDrop});
}

void SceneMultiSelectActivity::ClearScene(bool covered) {
  HideItems(false, covered);
  if (!covered) return;
  for (const FeedbackChoice& shown : feedbackChoices) shown.picture->SetActive(false);
}

// One target for each thing.

void SceneMatchActivity::Read(const Inkleaf::SceneMatchLessonModule& module) {
  hintMode = module.hintMode;
  ReadScene(module, module.isOptionTextBelow);
  for (const auto& target : module.questionTargetList) {
    QuestionTargetView& view = AddTarget(*questionTargetViewTemplate, target);
    if (view.CanQuestionTargetTap()) Scenery::AnswerTaps(view);
  }
}

Routine SceneMatchActivity::Answer(Ref<QuestionTargetView> target, Ref<AttachItem> item) {
  if (ChoiceOf(*item).disappearAfterDrop) ShrinkAway(*item);
  co_await target->ShowFeedback();
}

// Into marked spots.

void ScenePickActivity::Read(const Inkleaf::ScenePickLessonModule& module) {
  ReadScene(module, false);
  for (const auto& piece : Game().allItems) {
    Scenery::SetLabel(piece->Object(), "");
    piece->overrideDropFunc = engine::Bind(this, [](AttachItem&, engine::Callback<> settled) { settled(); });
  }
  for (const auto& target : module.questionTargetList) {
    QuestionTargetView& view = AddTarget(*questionTargetViewTemplate, target);
    view.LayoutAllChlid();
    view.Object().Need<AttachArea>().maxItemCount = target.maxItemCount;
    Scenery::AnswerTaps(view);
  }
}

Routine ScenePickActivity::Answer(Ref<QuestionTargetView> target, Ref<AttachItem> item) {
  SceneObject& piece = item->Object();
  Utils::TweenerDestroyHelper::KillTween(piece, true);  // back to its own size
  if (ChoiceOf(*item).disappearAfterDrop) {
    ShrinkAway(*item);
  } else if (const engine::Box mark = target->visualIndicatorBounds; !mark.Empty()) {
    const glm::vec3 spot = target->GetTransform().Position();
    engine::Box drawn = Ref(piece.Find("Visual/Icon"))->Need<engine::Picture>().WorldBounds();
    drawn = engine::Box::At(drawn.min - glm::vec2(spot), drawn.Size());
    const glm::vec3 inside(Inkleaf::CommonUtils::EncapsuleBounds(mark, drawn), 0);
    co_await engine::Tween::Move(piece, spot + inside, 0.2).Ease(engine::Ease::InQuad);
  }
  co_await target->ShowFeedback();
}

}  // namespace ZM::LK::LessonModulize
