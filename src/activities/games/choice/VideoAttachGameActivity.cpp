#include "activities/games/choice/VideoAttachGameActivity.h"

#include "activities/games/scene/Scenery.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/QuestionCard.h"
#include "activities/general/seek/Finding.h"
#include "common/effects/EffectPlayer.h"
#include "engine/ui/Text.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::LessonModulize {

using Core::ActivitySoundManager;
using engine::Ref;
using engine::Routine;
using engine::SceneObject;
using engine::Seconds;
using Inkleaf::TextOrWords;

void VideoAttachGameActivity::Read(const Inkleaf::VideoAttachGameLessonModule& module) {
  questionText->SetText(TextOrWords(module.questionText, module.questionSound));
  voiceButton->SetSoundInfo(module.questionSound);

  const Ref<AttachArea> used = Game().areas.at(module.useTransparentPic ? 1 : 0);
  for (const auto& area : std::exchange(theGame->areas, {used})) area->Object().SetActive(area == used);
  used->attachKey = "0";
  if (module.useTransparentPic) {
    Scenery::ShowTarget(*questionTargetView, module.questionTarget);
    Scenery::AnswerTaps(*questionTargetView);
  }

  SceneObject& original = module.isOptionTextBelow ? *choiceItem_TextBelow : *choiceItem_TextUp;
  for (const auto& option : module.gameOptionList) {
    SceneObject& card = AddItem(original, option.icon, option.isCorrect ? "0" : "1").Object();
    if (module.isChoiceItemPosFixed) {
      Scenery::FitOnTray(card, option.icon);
    } else {
      Scenery::PlaceInScene(card, option.icon);
    }
    Scenery::SetLabel(card, TextOrWords(option.text, option.dragSound));
    Scenery::ToggleLabel(card, module.isOptionTextBelow);
  }
  itemsBg->SetActive(module.isChoiceItemPosFixed);
  if (module.isChoiceItemPosFixed) choiceItemLayoutManager->Deal(theGame->allItems);
}

void VideoAttachGameActivity::AskQuestion() {
  if (!lessonModule->useTransparentPic) rippleEffect->Play(0);
  DragGameActivity::AskQuestion();
}

// A move.

void VideoAttachGameActivity::OnDragStart(AttachItem& card) {
  questionTargetView->ToggleHint(true);
  Scenery::ToggleLabel(card.Object(), !lessonModule->isOptionTextBelow);
  card.GetTransform().SetLocalScale(glm::vec3(1.2f));
  ActivitySoundManager::Play(lessonModule->gameOptionList.at(IndexOf(card)).dragSound);
}

void VideoAttachGameActivity::OnPutBack(AttachItem& card) {
  questionTargetView->ToggleHint(false);
  Scenery::ToggleLabel(card.Object(), lessonModule->isOptionTextBelow);
  card.GetTransform().SetLocalScale(glm::vec3(1));
}

void VideoAttachGameActivity::OnFailed(AttachItem& card) {
  Scenery::ToggleLabel(card.Object(), false);
  DragGameActivity::OnFailed(card);
}

Routine VideoAttachGameActivity::OnSuccess(Ref<AttachArea>, Ref<AttachItem> card) {
  const auto& option = lessonModule->gameOptionList.at(IndexOf(*card));
  questionTargetView->ToggleHint(false);
  Scenery::ToggleLabel(card->Object(), false);
  if (option.disappearAfterDrop) ShrinkAway(*card);
  while (option.dragSound && ActivitySoundManager::IsSoundPlaying(option.dragSound->name)) co_await engine::NextFrame();
}

Routine VideoAttachGameActivity::OnGameEnd() {
  if (!lessonModule->useTransparentPic) rippleEffect->Object().SetActive(false);
  if (lessonModule->useTransparentPic) {
    theGame->areas.front()->colliderArea->SetEnabled(false);
    co_await questionTargetView->ShowFeedback();
  }
  questionGeneral->SetActive(false);
  const SoundAsset& lastWord = lessonModule->feedbackSound;
  Scenery::ShowEndText(*questionGeneral, *feedbackText, TextOrWords(lessonModule->feedbackText, lastWord));
  SetAlreadyDoActivity();
  if (!itemsBg->IsActive()) HideItems(true);
  SinkTray(*itemsBg);
  co_await Seconds(Lesson::Finding::Celebrate(*finishEffectPlayer, GetStarNum()));
  co_await Scenery::SayEnd(feedbackText, lastWord);
}

}  // namespace ZM::LK::LessonModulize
