#include "activities/games/scene/SceneAttachActivity.h"

#include "activities/games/scene/Scenery.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/QuestionCard.h"
#include "engine/ui/Text.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/covers/FinishViewTransition.h"

namespace ZM::LK::LessonModulize {

using Core::ActivitySoundManager;
using engine::Ref;
using engine::Routine;
using engine::SceneObject;
using Inkleaf::TextOrWords;

void SceneAttachActivity::ReadScene(const SceneModule& module, bool inRow) {
  scene = &module;
  voiceButton->SetSoundInfo(module.questionSound);
  questionText->SetText(TextOrWords(module.questionText, module.questionSound));
  backgroundSvg->SetPicture(module.questionSvg);
  for (const SceneModule::Choice& choice : module.choiceList) {
    SceneObject& item = AddItem(*choiceItem_TextUp, choice.svg, choice.attachKeys).Object();
    if (inRow) {
      Scenery::FitOnTray(item, choice.svg);
    } else {
      Scenery::PlaceInScene(item, choice.svg);
    }
    Scenery::SetLabel(item, TextOrWords(choice.soundText, choice.sound));
  }
  itemsBg->SetActive(inRow);
  if (inRow) choiceItemLayoutManager->Deal(Game().allItems);
}

void SceneAttachActivity::UseTarget(QuestionTargetView& view, const SceneModule::QuestionTarget& target, int capacity) {
  Scenery::ShowTarget(view, target);
  auto& area = view.Object().Need<AttachArea>();
  area.attachKey = "1";
  area.maxItemCount = capacity;
  Game().areas = {&area};
}

Inkleaf::QuestionTargetView& SceneAttachActivity::AddTarget(SceneObject& original,
                                                            const SceneModule::QuestionTarget& target) {
  auto& view = AddArea(original, target.svg, target.attachKey).Object().Need<QuestionTargetView>();
  Scenery::ShowTarget(view, target);
  return view;
}

void SceneAttachActivity::RefreshTargetHints() {
  const bool held = std::ranges::any_of(theGame->allItems, [](const auto& item) { return item->IsDragged(); });
  for (const auto& area : theGame->areas) area->Object().Need<QuestionTargetView>().ToggleHint(held && !area->IsFull());
}

void SceneAttachActivity::OnDragStart(AttachItem& item) {
  for (const auto& area : theGame->areas) area->Object().Need<QuestionTargetView>().ToggleHint(!area->IsFull());
  Scenery::ToggleLabel(item.Object(), true);
  ActivitySoundManager::Play(ChoiceOf(item).sound);
}

void SceneAttachActivity::OnPutBack(AttachItem& item) {
  RefreshTargetHints();
  Scenery::ToggleLabel(item.Object(), false);
}

void SceneAttachActivity::OnFailed(AttachItem&) { ActivitySoundManager::PlaySound("Negtive"); }

Routine SceneAttachActivity::OnSuccess(Ref<AttachArea> area, Ref<AttachItem> item) {
  RefreshTargetHints();
  Scenery::ToggleLabel(item->Object(), false);
  ActivitySoundManager::PlaySound(Core::SoundNameConst::ActivityCorrectSound);
  if (auto* stage = Core::LessonUtils::Instance()) stage->PlaySmallStarSpotEffect(area->GetTransform().Position());
  if (IsSolved()) {
    for (const auto& one : theGame->areas) one->colliderArea->SetEnabled(false);
  }
  co_await Answer(&area->Object().Need<QuestionTargetView>(), item);
}

void SceneAttachActivity::PutWrongOnesAway(bool disappear) {
  for (const auto& item : theGame->allItems) {
    if (!item->isJameItem) continue;
    item->ForceStopDragging();
    item->DisableDrag();
    Scenery::ToggleLabel(item->Object(), false);
    if (disappear && !itemsBg->IsActive()) ShrinkAway(*item);
  }
  SinkTray(*itemsBg);
}

Routine SceneAttachActivity::OnGameEnd() {
  const bool covered = static_cast<bool>(scene->feedbackSvg);
  const auto change = [this, covered] {
    ClearScene(covered);
    covered ? itemsBg->SetActive(false) : SinkTray(*itemsBg);
    Scenery::ShowEndText(*questionGeneral, *feedbackText, TextOrWords(scene->feedbackSoundText, scene->feedbackSound));
    if (!covered) return;
    backgroundSvg->SetPicture(scene->feedbackSvg);
    HideItems(false, true);
    for (const auto& area : theGame->areas) area->Object().SetActive(false);
  };
  if (covered) {
    co_await Core::FinishViewTransition::Around(change);
  } else {
    change();
  }
  co_await Scenery::SayEnd(feedbackText, scene->feedbackSound);
}

}  // namespace ZM::LK::LessonModulize
