#include "lesson/runner/intro/IntroActivity.h"

#include "common/collections/CommonCollections.h"
#include "content/catalogue/LKDataManager.h"
#include "engine/base/Random.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Ease;
using engine::Loop;
using engine::Routine;
using engine::Seconds;
using engine::Tween;
using ZM::LK::Core::ActivitySoundManager;

void IntroActivity::SetupIntro(Popups shown, EnumIntroBackgroundType backgroundType) {
  popups = std::move(shown);
  for (const auto& popup : popups) {
    popup->Object().SetParent(visual.Get());
    popup->GetTransform().SetLocalPosition(popup->GetTransform().LocalPosition() * glm::vec3(1, 1, 0));
  }
  int type = 0;
  for (const auto& background : backgroundList) background->SetActive(++type == static_cast<int>(backgroundType));
}

void IntroActivity::SetupPopups() {
  for (const auto& popup : popups) popup->Initialize();
}

void IntroActivity::Initialize() {
  if (smokeListener) smokeListener->DoInitialize();
  SetupSounds();
}

void IntroActivity::SetupSounds() {
  if (voices.empty()) voices = defaultVoices;
  SoundList& list = *utilsHolder->lessonSectorSoundPlayer->soundLists.at(0);
  for (const auto& voice : voices) {
    if (voice) CommonUtils::AddNoRepeat(list.sounds, voice);
  }
  list.Initialize(10);
}

void IntroActivity::DoStart() {
  visual->SetActive(true);
  ShowOtherHosts(false);
  BgObjectsMoveAround();
  Start(Flow());
}

void IntroActivity::DoFinish() {
  ShowOtherHosts(true);
  UtilsHolderActivity::DoFinish();
}

void IntroActivity::ShowOtherHosts(bool shown) const {
  const ZM::LK::Core::LessonUtils& stage = *utilsHolder->Utils();
  for (const auto* hosts : {&stage.ZumosInLessonSector, &stage.FennosInLessonSector}) {
    for (const auto& host : *hosts) {
      if (host) host->Object().SetActive(shown || host == zumo->Animal() || host == fenno->Animal());
    }
  }
}

void IntroActivity::BgObjectsMoveAround() const {
  const auto drift = [](engine::SceneObject& object, std::size_t index, glm::vec3 way, double seconds) {
    return Tween::Move(object, object.transform.Position() + (index % 2 == 0 ? way : -way), seconds)
        .Loops(Tween::Endless, Loop::BackAndForth);
  };
  for (std::size_t i = 0; i < balloonList.size(); ++i) drift(*balloonList[i], i, {0, 0.25f, 0}, 1).Ease(Ease::Linear);
  for (std::size_t i = 0; i < cloudList.size(); ++i) {
    drift(*cloudList[i], i, {0.6f, 0, 0}, engine::Random::Float(1.8f, 2.2f)).Ease(Ease::InOutQuad);
  }
}

Routine IntroActivity::Flow() {
  const auto& data = ::LK::Core::LKDataManager::Instance();
  const std::string taskName = data.currentCourseTaskInfo ? data.currentCourseTaskInfo->taskName : "";
  if (!taskName.empty()) text->SetText(taskName);
  if (const auto* icons = data.GetTaskIconData(taskName); icons && icon) Start(ShowIcon(icons->IconPath));
  const std::string title = taskName + "_Zumoko";
  const auto titleClip = ActivitySoundManager::GetCurrentAudioClip(title);

  hotAirBalloon->transform.SetPosition({-16, 0, -2});
  if (smokeListener) smokeListener->StartInteract({});
  Wave();
  co_await Tween::Move(*hotAirBalloon, {0.03f, 0, -2}, 0.5).Ease(Ease::OutQuad);

  const Tween bobbing = Tween::Move(*hotAirBalloon, {0.03f, 0.44f, -2}, 0.8)
                            .Ease(Ease::InOutSine)
                            .Loops(Tween::Endless, Loop::BackAndForth);
  if (titleClip) {
    co_await Seconds(ActivitySoundManager::PlaySound(title) - 0.5);
    Wave();
  }
  co_await Seconds(titleClip ? 1 : 0.5);

  bobbing.Kill();
  Tween::Move(*hotAirBalloon, {16, 0, -2}, 0.5).Ease(Ease::InQuad);
  co_await Seconds(0.2);
  smokeFrameAnimator->Object().SetActive(true);
  smokeFrameAnimator->Play("Smoke");
  co_await Seconds(0.6);
  DoFinish();
}

Routine IntroActivity::ShowIcon(std::string path) {
  if (const auto picture = co_await ::LK::Core::CourseInfo::LoadSVG(path, false)) icon->SetPicture(picture);
}

void IntroActivity::Wave() const {
  zumo->PlayAnimalAnimation("Wave");
  fenno->PlayAnimalAnimation("Wave");
}

}  // namespace Inkleaf
