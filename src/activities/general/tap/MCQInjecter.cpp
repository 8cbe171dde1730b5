#include "activities/general/tap/MCQInjecter.h"

#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Lesson::DataInjecterNS {

using Core::ActivitySoundManager;
using engine::Callback;
using engine::Ref;
using engine::Routine;
using engine::Seconds;

void MCQInjecter::Inject(Inkleaf::PracticeActivity& activity) {
  Ask(activity, mcqData.questionText, mcqData.questionSound);
  const bool alike = customChoiceBgColor || colorsForChoiceBg.empty();
  for (const Choice& choice : mcqData.choices) {
    const engine::Color ground = alike ? colorForChoiceBg : colorsForChoiceBg[cards.size() % colorsForChoiceBg.size()];
    AddCard({choice.iconSVG, choice.text, choice.sound, ground, Rgb(0x84, 0x7A, 0xDE)}, choice.correct);
  }
  LayoutItems();
}

float MCQInjecter::OnWrongObjectTapped(GeneralTapObject& tapObject) {
  return ActivitySoundManager::Play(ChoiceOf(tapObject).sound);
}

void MCQInjecter::OnCorrectObjectTapped(GeneralTapObject& tapObject, bool isFinish, Callback<> callback) {
  tapActivity->SendCompEvent(Core::CompEvent::StopSoundPlay);
  MarkAsSelected(tapObject, outBgColor);
  Start(Answer(&tapObject, isFinish, std::move(callback)));
}

Routine MCQInjecter::Answer(Ref<GeneralTapObject> tapObject, bool isFinish, Callback<> callback) {
  co_await CorOnCorrectTap(tapObject, isFinish);
  callback();
}

Routine MCQInjecter::CorOnCorrectTap(Ref<GeneralTapObject> tapObject, bool isFinish) {
  const int turn = turnsGiven++;
  co_await Seconds(1);
  while (turnsOver < turn) co_await engine::NextFrame();
  const Choice choice = ChoiceOf(*tapObject);
  co_await Seconds(ActivitySoundManager::Play(choice.endSound ? choice.endSound : choice.sound));
  ++turnsOver;
  if (isFinish) co_await PlayRewardSound();
}

MCQInjecter::Choice MCQInjecter::ChoiceOf(const GeneralTapObject& card) const {
  const auto index = IndexOf(card);
  return index ? mcqData.choices[*index] : Choice();
}

Routine MCQInjecter::PlayRewardSound() { co_await Seconds(ActivitySoundManager::Play(mcqData.rewardSound)); }

Routine CenterShowMcqInjecter::CorOnCorrectTap(Ref<GeneralTapObject> tapObject, bool isFinish) {
  for (const auto& card : cards) {
    if (card->correct) continue;
    card->ToggleEnable(false);
    card->ToggleHint(false);
    card->ShrinkDisappear();
  }
  engine::SceneObject& card = tapObject->Object();
  card.SetParent(&*centerShowPos);
  engine::Tween::Scale(card, 1, 0.5);
  co_await engine::Tween::MoveLocal(card, {0, 0, 0}, 0.5);
  if (const SoundAsset answer = ChoiceOf(*tapObject).endSound) co_await Seconds(ActivitySoundManager::Play(answer));
  if (isFinish) co_await PlayRewardSound();
}

}  // namespace ZM::LK::Lesson::DataInjecterNS
