#include "activities/general/tap/VideoMCQInjecter.h"

#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Lesson::DataInjecterNS {

using Core::ActivitySoundManager;

void VideoMCQInjecter::Inject(Inkleaf::PracticeActivity& activity) {
  Ask(activity, mcqData.questionText, mcqData.questionSound);
  indexColor.a = 1;
  for (const Choice& choice : mcqData.choices) {
    const GeneralTapObject& card =
        AddCard({choice.iconSVG, choice.text, choice.soundInfo, {}, indexColor}, choice.correct);
    if (auto* view = card.Object().Get<AutoResizeChoiceItem>()) view->SetExtralUI(choice.extraUI.Get());
  }
  LayoutItems();
  if (mcqData.wrongSound) tapActivity->playWrongVO = false;
}

void VideoMCQInjecter::OnStartPractice() {
  Inkleaf::RewardSystem::Instance().ShowRewardBar();
  ChoiceInjecter::OnStartPractice();
}

float VideoMCQInjecter::OnWrongObjectTapped(GeneralTapObject& tapObject) {
  if (mcqData.wrongSound) return ActivitySoundManager::Play(mcqData.wrongSound);
  const auto index = IndexOf(tapObject);
  return index ? ActivitySoundManager::Play(mcqData.choices[*index].soundInfo) : 0;
}

void VideoMCQInjecter::OnCorrectObjectTapped(GeneralTapObject& tapObject, bool, engine::Callback<> callback) {
  tapActivity->SendCompEvent(Core::CompEvent::StopSoundPlay);
  const auto index = IndexOf(tapObject);
  const engine::SceneObject* icon = tapObject.Object().Find("Visual/Icon");
  if (index && icon && mcqData.choices[*index].selectedIconSVG) {
    icon->Need<engine::Picture>().SetPicture(mcqData.choices[*index].selectedIconSVG);
  }
  MarkAsSelected(tapObject, indexColor);
  CallAfter(ActivitySoundManager::Play(mcqData.rewardSound), std::move(callback));
}

}  // namespace ZM::LK::Lesson::DataInjecterNS
