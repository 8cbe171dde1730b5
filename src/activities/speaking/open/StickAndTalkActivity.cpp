#include "activities/speaking/open/StickAndTalkActivity.h"

#include "activities/general/seek/Finding.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/assets/Template.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Lesson::AttachGameNS;

void StickAndTalkActivity::Read(const StickAndTalkLessonModule& module) {
  questionStr = module.questionText;
  questionSound = module.questionSound;
  finalFeedbackSound = module.feedbackSound;
  backgroundPic = module.backgroundPic;

  if (!theGame) theGame = &Object().Need<StickGame>();
  theGame->allItems.clear();
  for (const auto& option : module.optionList) {
    SceneObject& sticker = Duplicate(*dragItemTemplate, &itemNode->Object());
    sticker.SetName(fmt::format("Sticker{}", theGame->allItems.size() + 1));
    for (const auto& part : Ref(sticker.Find("Visual"))->Children()) {
      if (auto* shown = part->Get<Picture>()) shown->SetPicture(option.icon);
    }
    auto& item = sticker.Need<AttachItem>();
    item.attachKeys = "1";
    theGame->allItems.emplace_back(&item);
  }
  dragItemTemplate->SetActive(false);
  itemNode->DoLayout(theGame->allItems, false);
  theGame->areas.at(0)->maxItemCount = static_cast<int>(theGame->allItems.size());
}

void StickAndTalkActivity::Initialize() {
  NewOpenVoiceActivity::Initialize();
  theGame->AddCallback(AttachResult::DragStart, Bind(this, &StickAndTalkActivity::SayWord));
  theGame->Init();
}

void StickAndTalkActivity::SayWord(AttachResult, AttachArea*, AttachItem& sticker, Callback<>) {
  const auto& all = theGame->allItems;
  const auto& word = lessonModule->optionList.at(std::ranges::find(all, &sticker, &Ref<AttachItem>::Get) - all.begin());
  ZM::LK::Core::ActivitySoundManager::Play(word.sound);
}

Routine StickAndTalkActivity::CorStartPractice() {
  Ref(ZM::LK::Core::LessonUtils::Instance())->ToggleStarSpot(true, {0, 1.2f, 0});
  if (!std::exchange(hasPlayed, true) && !theGame->allItems.empty()) co_await Stick();
  ZM::LK::Utils::InteractTweener::FadeOut(tray ? *tray : itemNode->Object());
  ChangeQuestion(lessonModule->openVoiceQuestionText, lessonModule->openVoiceQuestionSound);
  co_await NewOpenVoiceActivity::CorStartPractice();
}

Routine StickAndTalkActivity::Stick() {
  voiceButton->PlaySound();
  TeachAfter(10);  // there is nothing to think about yet
  theGame->StartGame();
  hintBehavior->StartHint(AttachGame::GetOrderHintItemList(theGame->allItems));
  co_await WaitForCallback([this](Callback<> stuck) { theGame->gameCanEndCallback = stuck; });

  co_await Tween::Move(endGameButton->Object(), endGameButtonPos->transform.Position(), 0.5).Ease(Ease::InQuad);
  co_await WaitForCallback([this](Callback<> tapped) {
    endGameButton->OnTap.Add(this, [tapped](const ZM::LK::Core::TapInfo&) { tapped(); });
  });
  voiceButton->StopSound();
  endGameButton->Object().SetActive(false);
  co_await Seconds(ZM::LK::Lesson::Finding::Celebrate(*finishEffect, 3));
  finishEffect->Stop();
  theGame->DoEndGame();
}

Routine StickAndTalkActivity::ChangeVisualForFeedback() {
  openVoiceZumoView->SetActive(false);
  feedbackZumoView->SetActive(true);
  co_await NextFrame();
}

void StickAndTalkActivity::ResetVisualForRestartGame() { feedbackZumoView->SetActive(false); }

}  // namespace Inkleaf
