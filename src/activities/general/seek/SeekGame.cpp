#include "activities/general/seek/SeekGame.h"

#include "activities/general/parts/CheckPoint.h"
#include "analytics/LKAnalytics.h"
#include "common/effects/EffectPlayer.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Lesson::TapGame {

using Core::ActivitySoundManager;
using engine::Bind;
namespace LKAnalytics = Inkleaf::LKAnalytics;

void SeekGame::Init() {
  choiceItem->SetActive(false);
  markTemplate->SetActive(false);
  for (const ChoiceData& choice : choices) {
    auto& thing = choiceItem->Need<GeneralTapObject>().CopyTo(*choiceItemParent, choice.icon, choice.isCorrect);
    thing.Setup(Bind(this, &SeekGame::OnObjectTap));
    tapObjects.emplace_back(&thing);
    if (choice.isCorrect) ++remainingCorrectTapCount;
  }
  Finding::PlaceByPictures(tapObjects);
  Finding::SetupCheckPoints(*checkPoint, tapObjects);
}

void SeekGame::StartGame() {
  for (const auto& thing : tapObjects) thing->ToggleTapCount(true);
}

void SeekGame::OnObjectTap(GeneralTapObject& tapObject) {
  const auto index =
      static_cast<std::size_t>(std::find(tapObjects.begin(), tapObjects.end(), &tapObject) - tapObjects.begin());
  correctMarkDic[index] = tapObject.correct;
  tapObject.ToggleHint(false);
  if (tapObject.correct || wrongOptionsDisappear) tapObject.ToggleEnable(false);
  if (tapObject.correct) return OnCorrectObjectTapped(tapObject, choices.at(index));

  ++wrongCount;
  tapObject.PlayWrongEffect(wrongOptionsDisappear);
  LKAnalytics::ActivityMarkWrong();
  ActivitySoundManager::PlaySound(Core::SoundNameConst::MultipleChoiceWrong);
  if (const auto& word = choices.at(index).feedbackSound) Say(tapObject, word);
  if (theActivity) theActivity->AskAfterMistake();
}

float SeekGame::Say(const GeneralTapObject& thing, const Inkleaf::SoundAsset& word) {
  const float seconds = ActivitySoundManager::Play(word);
  nameTag->Show(thing.Object(), word, seconds);
  return seconds;
}

void SeekGame::OnCorrectObjectTapped(GeneralTapObject& tapObject, const ChoiceData& choice) {
  LKAnalytics::ActivityMarkRight();
  ActivitySoundManager::PlaySound(Core::SoundNameConst::MultipleChoiceCorrect);
  --remainingCorrectTapCount;

  markList.emplace_back(&Finding::MarkAsFound(tapObject, choice, *markTemplate));
  checkPoint->PlayNext();
  if (theActivity) theActivity->SendCompEvent(Core::CompEvent::StopSoundPlay);
  ++speaking;
  const float length = Say(tapObject, choice.feedbackSound ? choice.feedbackSound : tapCorrectSound);
  CallAfter(length, Bind(this, [this] { --speaking; }));
  if (IsFinished()) OnFinishLogic();
}

void SeekGame::OnFinishLogic() {
  if (!finishing) finishing = Start(Finish());
}

engine::Routine SeekGame::Finish() {
  for (const auto& thing : tapObjects) thing->ToggleEnable(false);
  co_await engine::Until([this] { return speaking == 0; });
  if (wrongOptionsDisappear) co_await Finding::PuffWrongOnes(tapObjects);
  co_await engine::Seconds(1.5);
  co_await engine::Seconds(Finding::Celebrate(*finishEffect, GetStarNum()) + 1);
  OnGameEnd();
}

bool SeekGame::HasCorrectItem() const {
  return std::ranges::any_of(tapObjects, [](const auto& thing) { return thing->correct; });
}

void SeekGame::ToggleMark(bool showMark) {
  for (const auto& mark : markList) mark->SetActive(showMark);
  if (!showMark) checkPoint->HideCheckPoints();
}

void SeekGame::HideAllItems() {
  for (const auto& thing : tapObjects) thing->Object().SetActive(false);
}

void SeekGame::HideAllWrongItems() {
  for (const auto& thing : tapObjects) {
    if (!thing->correct) thing->Object().SetActive(false);
  }
}

void SeekGame::ShowAllItems() {
  for (const auto& thing : tapObjects) thing->Object().SetActive(true);
}

}  // namespace ZM::LK::Lesson::TapGame
