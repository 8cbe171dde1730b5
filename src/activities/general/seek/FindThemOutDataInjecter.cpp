#include "activities/general/seek/FindThemOutDataInjecter.h"

#include "activities/general/parts/CheckPoint.h"
#include "common/effects/EffectPlayer.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/practice/FirstTimeFlag.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf::LessonModulize {

using engine::Routine;
using engine::Seconds;
namespace Finding = ZM::LK::Lesson::Finding;

void FindThemOutDataInjecter::Read(const FindThemOutLessonModule& module) {
  backgroundPic->SetPicture(module.backgroundPic);
  mcqData = {
      .questionText = module.questionText, .questionSound = module.questionSound, .rewardSound = module.feedbackSound};
  for (const auto& option : module.optionList) {
    mcqData.choices.push_back({.iconSVG = option.icon, .sound = option.feedbackSound, .correct = option.isCorrect});
  }
}

void FindThemOutDataInjecter::LayoutItems() {
  markTemplate->SetActive(false);
  Finding::PlaceByPictures(cards);
  Finding::SetupCheckPoints(*checkPoint, cards);
}

void FindThemOutDataInjecter::OnStartPractice() {
  MCQInjecter::OnStartPractice();
  if (FirstTime().IsFirstTime()) tapActivity->TeachAfter(firstHintWait);
}

float FindThemOutDataInjecter::OnWrongObjectTapped(GeneralTapObject& tapObject) {
  tapObject.PlayWrongEffect(false);
  SayName(tapObject);
  KeepAnswering(tapObject);
  return 0;
}

Routine FindThemOutDataInjecter::CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool) {
  Finding::MarkAsFound(*tapObject, OptionOf(*tapObject), *markTemplate);
  checkPoint->PlayNext();
  KeepAnswering(*tapObject);
  co_await Seconds(SayName(*tapObject));
}

const SeekOption& FindThemOutDataInjecter::OptionOf(const GeneralTapObject& thing) const {
  return lessonModule->optionList.at(IndexOf(thing).value());
}

float FindThemOutDataInjecter::SayName(GeneralTapObject& thing) {
  const SoundAsset& word = OptionOf(thing).feedbackSound;
  const float seconds = ZM::LK::Core::ActivitySoundManager::Play(word);
  nameTag->Show(thing.Object(), word, seconds);
  speaker = &thing;
  wordEnd.Cancel();
  wordEnd = CallAfter(seconds, engine::Bind(this, [this] { speaker = nullptr; }));
  return seconds;
}

void FindThemOutDataInjecter::KeepAnswering(GeneralTapObject& thing) {
  thing.ToggleTapCount(false);
  thing.ToggleEnable(true);
  thing.tapChecker->OnTap.Add(this, [this, thing = engine::Ref(&thing)](const ZM::LK::Core::TapInfo&) {
    if (speaker == thing || tapActivity->IsFinished()) return;  // a double tap doesn't restart the word
    tapActivity->DoAnyInteract();
    thing->ShowBounce(0);
    SayName(*thing);
    if (!thing->correct) tapActivity->AskAfterMistake();  // this tap has cut the question off
  });
}

Routine FindThemOutDataInjecter::CorFinishLogic(engine::Callback<> callback) {
  co_await Finding::PuffWrongOnes(cards);
  co_await Seconds(1.5);
  co_await PlayRewardSound();
  co_await Seconds(Finding::Celebrate(*finishEffect, tapActivity->GetStarNum()));
  callback();
}

std::optional<int> FindThemOutDataInjecter::GetStarNum(const ZM::LK::Lesson::TapMarks& correctMarkDic) {
  return Finding::Stars(correctMarkDic);
}

FirstTimeFlag FindThemOutDataInjecter::FirstTime() const {
  return {lessonModule ? lessonModule->activityType : "", "FindThemOutActivity"};
}

void FindThemOutDataInjecter::SetAlreadyDoActivity() { FirstTime().SetDone(); }

}  // namespace Inkleaf::LessonModulize
