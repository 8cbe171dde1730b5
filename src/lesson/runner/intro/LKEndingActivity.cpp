#include "lesson/runner/intro/LKEndingActivity.h"

#include "common/collections/CommonCollections.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "engine/tween/Tween.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace Inkleaf {

using engine::Bind;
using engine::Ease;
using engine::Routine;
using engine::Seconds;
using engine::Tween;

namespace {

Tween GrowIn(engine::SceneObject& object) {
  const glm::vec3 scale = object.transform.LocalScale();
  object.transform.SetLocalScale(glm::vec3(0));
  object.SetActive(true);
  return Tween::Scale(object, scale, 0.5).Ease(Ease::OutBack);
}

}  // namespace

void LKEndingActivity::Initialize() {
  doReward = uploadData = false;
  PracticeActivity::Initialize();
  for (const auto& listener : {extralListerner, showMedalListener, endListener}) {
    if (listener) listener->DoInitialize();
  }
  for (const auto& line : vos) {
    if (line) CommonUtils::AddNoRepeat(utilsHolder->lessonSectorSoundPlayer->soundLists.at(0)->sounds, line);
  }

  slider->Object().SetActive(false);
  finishButton->Object().SetActive(false);
  finishButton->Setup();
  finishButton->OnTap.Add(this, [this](const ZM::LK::Core::TapInfo&) {
    Tween::Scale(slider->Object(), 0, 0.2);  // it is on a page in front of the cover
    FinishWithTransition();
  });
}

void LKEndingActivity::StartPractice() {
  progressText->SetText("");
  slider->SetValue(0);
  SetMedal();
  PracticeActivity::StartPractice();
  Start(CutsceneFlow());
}

void LKEndingActivity::SetMedal() {
  const auto& data = ::LK::Core::LKDataManager::Instance();
  totalStep = data.currentCourseInfo ? data.currentCourseInfo->TotalStarNum() : 0;
  endStep = totalStep > 0 ? std::min(data.CurrentCourseStar(), totalStep) : 0;
  medalIndex = ReachesGold(endStep, totalStep) ? 2 : ReachesSilver(endStep, totalStep) ? 1 : 0;
  LKLogger::Log(fmt::format("MedalIndex:{}", medalIndex));
  fullScreenEfts[medalIndex > 0 ? 1 : 0]->SetActive(true);
  GrowIn(*medalEffects[medalIndex]);
}

Routine LKEndingActivity::CutsceneFlow() {
  utilsHolder->Utils()->backgroundLoader->TransitionOut();
  co_await Seconds(0.1);
  extralListerner->StartInteract(Bind(this, &LKEndingActivity::CheckAndShow));
  co_await Seconds(0.5);
  zumo->PlayAnimalAnimation("Celebrate");
  co_await Seconds(0.5);
  co_await Say(0);
  fenno->PlayAnimalAnimation("Happy_2");
  co_await Say(1);
  co_await Seconds(0.5);
  co_await Say(2 + medalIndex);
  GrowIn(finishButton->Object());
}

engine::QueueWait LKEndingActivity::Say(int line) const {
  return Seconds(vos[line] ? ZM::LK::Core::ActivitySoundManager::PlaySound(vos[line]->name) : 0);
}

void LKEndingActivity::CheckAndShow() {
  if (totalStep == 0) return;  // a day without stars has no bar
  Start(StartStarPogress());
  if (medalIndex == 0) return;
  ZM::LK::Core::GeneralSoundPlayer::PlaySound("LK_SFX_Sparkle");
  if (showMedalListener) showMedalListener->StartInteract({});
}

Routine LKEndingActivity::StartStarPogress() {
  co_await GrowIn(slider->Object());
  medalEffects[3]->SetActive(true);
  // Animates the number of stars. A fraction of the bar times that number could be rounded down to one star too few.
  Tween::Value(this, 0, endStep, 3, [this](float stars) {
    slider->SetValue(stars / static_cast<float>(totalStep));
    progressText->SetText(fmt::format("{}/{}", static_cast<int>(stars), totalStep));
  });
}

}  // namespace Inkleaf
