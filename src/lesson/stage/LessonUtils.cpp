#include "lesson/stage/LessonUtils.h"

#include "engine/animation/Animator.h"
#include "engine/input/Touches.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "lesson/props/tweens/DarkMask.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/stage/effects/LessonReward.h"
#include "lesson/stage/effects/LessonShutterEffect.h"
#include "lesson/stage/hosts/AnimalSoundHelper.h"

namespace ZM::LK::Core {
namespace {

using engine::Bind;
using engine::Ease;
using engine::Routine;
using engine::Seconds;
using engine::Tween;
using Inkleaf::EffectPlayer;

constexpr double kHold = 0.3;  // seconds that the finger rests on an object before it moves it, and again at its place
constexpr float kAWord = 2;    // seconds that a host waits for the end of a word before it comments on a move

struct CurrentStage {
  engine::Ref<LessonUtils> utils;
};

void PlayCopy(const EffectPlayer& effect, glm::vec3 position, float delay) {
  EffectPlayer& copy = engine::Duplicate(effect);
  copy.GetTransform().SetPosition(position);
  copy.Play(delay);
}

void ShowSpot(EffectPlayer& spot, glm::vec3 position, float delay) {
  spot.Object().SetActive(true);
  if (position != glm::vec3(0)) spot.GetTransform().SetPosition(position);
  spot.Play(delay);
}

}  // namespace

LessonUtils* LessonUtils::Instance() { return engine::World::Get().Part<CurrentStage>().utils.Get(); }
void LessonUtils::OnEnabled() { engine::World::Get().Part<CurrentStage>().utils = this; }

void LessonUtils::OnCreated() {
  if (finishButton) finishButtonPlace = finishButton->GetTransform().LocalPosition();
}

void LessonUtils::Initialize() {
  if (backgroundLoader) backgroundLoader->Initialize();
  for (const auto& host : {zumoHolder, fennoHolder}) {
    if (!host) continue;
    host->LoadAnimal();
    host->ChangeAnimalPosition(ZumoHolder::AnimalPosition::Hide, false);
  }
}

void LessonUtils::PlayIdle() {
  if (zumoHolder) zumoHolder->PlayAnimalAnimation(AnimalGeneralAnimation::Idle);
}
void LessonUtils::PlayHear() {
  if (zumoHolder) zumoHolder->PlayAnimalAnimation(AnimalGeneralAnimation::Hear);
}

void LessonUtils::PlayCorrectFeedback(bool withAnimalVO) {
  React(AnimalGeneralAnimation::Congratulate(), FennoAnimation::Congratulate, AnimalToneType::Yeah, withAnimalVO);
}
void LessonUtils::PlayWrongFeedback(bool withAnimalVO) {
  React(AnimalGeneralAnimation::Confuse, AnimalGeneralAnimation::Confuse, AnimalToneType::Confused, withAnimalVO);
}

void LessonUtils::React(const std::string& zumoAnimation, const std::string& fennoAnimation, AnimalToneType tone,
                        bool aloud) {
  if (zumoHolder) zumoHolder->PlayAnimalAnimation(zumoAnimation);
  if (fennoHolder) fennoHolder->PlayAnimalAnimation(fennoAnimation);
  if (!aloud) return;
  const auto speaker = engine::Random::Float() > 0.5f ? LessonAnimalType::Zumoko : LessonAnimalType::Fenno;
  commenting.Stop();
  commenting = Start(Comment(AnimalSoundHelper::SoundName(speaker, tone)));
}

/// Lets the word of the thing that was moved end first. Says nothing when the child already moves the next one, or when
/// somebody still speaks.
Routine LessonUtils::Comment(std::string sound) {
  const auto isQuiet = [] { return !ActivitySoundManager::SomebodySpeaks(); };
  if (!isQuiet()) {
    const bool isFree = co_await engine::Until(isQuiet, kAWord);
    if (!isFree || !engine::Touches::All().empty()) co_return;
  }
  ActivitySoundManager::PlaySound(sound);
}

void LessonUtils::ToggleWaiting(bool on) {
  for (const auto& host : {zumoHolder, fennoHolder}) {
    if (host && host->Animal()) host->Animal()->ToggleWaiting(on);
  }
}

void LessonUtils::PlayZumoThinkingAnim(const std::string& name) {
  thinkingEnd.Cancel();
  zumoThinking->Object().SetActive(true);
  zumoThinking->Play("ZumoThinking" + name, 0);
  if (name == "Disappear") thinkingEnd = CallAfter(1, Bind(this, [this] { zumoThinking->Object().SetActive(false); }));
}

void LessonUtils::MoveCamera(glm::vec3 position, double duration, engine::Callback<> callback) {
  if (!mainCamera) return callback();
  const float size = position.z > 0 ? position.z : kCameraSize;
  Tween::Value(this, mainCamera->size, size, duration, &LessonUtils::ChangeCameraSize).Ease(Ease::InOutQuad);
  position.z = mainCamera->GetTransform().Position().z;
  Tween::Move(mainCamera->Object(), position, duration).Ease(Ease::InOutQuad).OnDone(std::move(callback));
}

void LessonUtils::ShakeCamera(double duration, glm::vec3 strength, int vibrato, float randomness) {
  shaking.Complete();  // otherwise the new shake would swing around a position that the camera only passes
  if (mainCamera) shaking = Tween::ShakePosition(mainCamera->Object(), strength, duration, {vibrato, randomness});
}

void LessonUtils::ChangeCameraSize(float size) {
  if (!mainCamera || size <= 0) return;
  // On a narrow screen it is the width that decides what is seen.
  mainCamera->leastWidth *= size / mainCamera->size;
  mainCamera->size = size;
}

Routine LessonUtils::PlayReward(engine::Callback<> callback, double delay) {
  if (soundPlayer) soundPlayer->Play(SoundNameConst::RewardFirework);
  if (lessonReward) lessonReward->Play(delay > 0 ? nullptr : std::exchange(callback, {}));
  if (delay > 0) co_await Seconds(delay);
  callback();
}

void LessonUtils::PlayShutterEffect() {
  if (shutterEffect) shutterEffect->Play();
  if (soundPlayer) soundPlayer->Play("IG_SFX_Shutter");
}

void LessonUtils::PlaySmokeEffectAt(glm::vec3 position, float delay) { PlayCopy(*smokeEffect, position, delay); }
void LessonUtils::PlayCarrayOutMiddleEffect(glm::vec3 position, float delay) {
  PlayCopy(*carryOutMiddleEffect, position, delay);
}
void LessonUtils::PlayCelebrateEffect(glm::vec3 position, float delay) { PlayCopy(*celebrateEffect, position, delay); }

void LessonUtils::ToggleStarSpot(bool on, glm::vec3 position, float delay) {
  if (on) return ShowSpot(*starSpot, position, delay);
  starSpot->Stop();
  starSpot->Object().SetActive(false);
  starSpot->GetTransform().SetLocalPosition(glm::vec3(0));  // the next activity may want it in the middle
}

void LessonUtils::PlaySmallStarSpotEffect(glm::vec3 position, float delay) {
  ShowSpot(*smallStarSpot, position, delay);
}

Routine LessonUtils::PlayClockAnim() {
  if (darkMask) darkMask->Show();
  co_await Seconds(0.3);
  const glm::vec3 origin = clock->GetTransform().Position();
  clock->Object().SetActive(true);
  ActivitySoundManager::PlaySound(SoundNameConst::ClockBell);
  clock->Play("Clock", 0);
  co_await Seconds(1);
  clock->Play("ClockDisappear", 0);
  co_await Seconds(1.17);
  clock->Play("ClockIdle", 0);
  clock->Object().SetActive(false);
  clock->GetTransform().SetPosition(origin);
  if (darkMask) darkMask->Hide();
}

std::optional<PointedAt> PointedAt::Now() {
  const LessonUtils* stage = LessonUtils::Instance();
  return stage ? stage->FingerPointsAt() : std::nullopt;
}

int LessonUtils::ShowHintFinger(const TeachHintConfig& config) {
  HideHintFinger();
  hintFinger->transform.SetPosition(config.originPos);
  hintFinger->SetActive(true);
  pointedAt = {config.teachState, {glm::vec2(config.originPos)}, config.thing};
  if (IsTap(config.teachState)) return fingerShow;
  for (const glm::vec3 corner : config.via) pointedAt->way.emplace_back(corner);
  pointedAt->way.emplace_back(config.endPos);
  return fingerShow;
}

Routine LessonUtils::CorHintFingerMove(TeachHintConfig config) {
  std::vector<glm::vec3> corners = config.via;
  corners.push_back(config.endPos);
  float length = 0;
  for (glm::vec3 from = config.originPos; const glm::vec3 corner : corners)
    length += glm::distance(std::exchange(from, corner), corner);

  for (int pass = 0; config.loopTimes == -1 || pass < std::abs(config.loopTimes); ++pass) {
    const int show = ShowHintFinger(config);
    co_await Seconds(kHold);
    if (show != fingerShow) co_return;
    for (glm::vec3 from = config.originPos; const glm::vec3 corner : corners) {
      const float part = length > 0 ? glm::distance(std::exchange(from, corner), corner) / length : 1;
      Tween::Move(*hintFinger, corner, config.duration * part).Ease(Ease::Linear);
      co_await Seconds(config.duration * part);
      if (show != fingerShow) co_return;
    }
    if (config.teachState != TeachState::TurntableMove) co_await Seconds(kHold);  // a hand that rests stops the wheel
    if (show != fingerShow) co_return;
    hintFinger->SetActive(false);
    co_await Seconds(config.interval);
    if (show != fingerShow) co_return;
  }
  pointedAt.reset();
}

Routine LessonUtils::CorHintFingerClick(TeachHintConfig config) {
  const int show = ShowHintFinger(config);
  const int swings = config.loopTimes < 0 ? Tween::Endless : config.loopTimes * 2;
  while (show == fingerShow) {
    co_await Tween::Scale(*hintFinger, config.originScale, config.duration)
        .Ease(Ease::Linear)
        .Loops(swings, engine::Loop::BackAndForth);
    if (show == fingerShow) co_await Seconds(config.interval);
  }
}

void LessonUtils::ShiftHintFinger(glm::vec3 by) {
  if (!pointedAt) return;
  hintFinger->transform.SetPosition(hintFinger->transform.Position() + by);
  for (glm::vec2& place : pointedAt->way) place += glm::vec2(by);
}

void LessonUtils::HideHintFinger() {
  ++fingerShow;
  pointedAt.reset();
  if (!hintFinger) return;
  Tween::KillAll(*hintFinger);
  hintFinger->transform.SetLocalScale(glm::vec3(1));
  hintFinger->SetActive(false);
}

void LessonUtils::ShowFinishUI() {
  ShowButtons(false);
  SlideButtons(*finishUIMoveIn).OnDone(Bind(this, [this] {
    Tween::Scale(finishButton->Object(), 1.1f, 0.3).Loops(Tween::Endless, engine::Loop::BackAndForth);
  }));
}

void LessonUtils::ShowFinishAndRestartUI() {
  ShowButtons(true);
  SlideButtons(*finishUIMoveIn);
}

void LessonUtils::HideFinishUI() { SlideButtons(*finishUIMoveOut).OnDone(Bind(this, &LessonUtils::CalmFinishButton)); }

void LessonUtils::ShowButtons(bool withRestart) {
  ActivitySoundManager::PlaySound(SoundNameConst::ActivityFinish);
  CalmFinishButton();
  finishButton->Object().SetActive(true);
  finishButton->GetTransform().SetLocalPosition(withRestart ? finishButtonPlace : glm::vec3(0));
  finishButton->OnTap.Clear();
  finishButton->OnTap.Add(onFinishButtonTap);
  restartButton->Object().SetActive(withRestart);
  restartButton->OnTap.Clear();
  restartButton->OnTap.Add(onRestartButtonTap);
}

Tween LessonUtils::SlideButtons(const engine::SceneObject& to) {
  Tween::KillAll(*finishAndRestart);
  return Tween::Move(*finishAndRestart, to.transform.Position(), 0.3).Ease(Ease::OutCubic);
}

void LessonUtils::CalmFinishButton() {
  Tween::KillAll(finishButton->Object());
  finishButton->GetTransform().SetLocalScale(glm::vec3(1));
}

}  // namespace ZM::LK::Core
