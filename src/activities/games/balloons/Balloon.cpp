#include "activities/games/balloons/Balloon.h"

#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "engine/stage/Groups.h"
#include "input/ZMInput.h"
#include "input/ZMRaycastReceiver.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/hints/PointedAt.h"

#include <algorithm>

namespace Inkleaf::Core {

using namespace engine;
using ZM::LK::Core::ActivitySoundManager;

void Balloon::Init(BalloonConfig balloonConfig) {
  config = std::move(balloonConfig);
  balloonPic->picture = config.pic;
  balloonAnim->clips = {config.svgFramesClip};
  text->SetText(config.text);
  text->color = Color::Parse(config.color).value();
}

void Balloon::FlyUp(float topPosY) {
  constexpr float speed = 3;
  flyUp = Tween::Move(Object(), Axis::Y, topPosY, (topPosY - GetTransform().Position().y) / speed)
              .Ease(Ease::Linear)
              .OnDone(Bind(this, [this] { OnBalloonOnTop(*this); }));
}

void Balloon::OnFrame() {
  if (pointedAt && !Touches::All().empty()) return;  // it mustn't escape while the child taps it
  const auto pointed = ZM::LK::Core::PointedAt::Now();
  const bool isHeld = std::ranges::any_of(ZMInput::Touches(), [this](const auto& touch) {
    return touch->raycastReceiver && touch->raycastReceiver->Object().IsUnder(Object());
  });
  const bool now = isHeld || (pointed && pointed->thing == &Object());
  if (std::exchange(pointedAt, now) == now) return;
  Object().Need<SortingGroup>().order = now;  // nothing may fly past in front of it
  now ? flyUp.Pause() : flyUp.Resume();
}

void Balloon::OnTapped(Callback<> heard) { Start(Open(std::move(heard))); }
void Balloon::Explode() { Start(Vanish()); }

Routine Balloon::Burst() {
  burst = true;
  StopMove();
  ActivitySoundManager::Play(balloonExplode);
  balloonAnim->Play();
  co_await Seconds(0.1);
  Tween::Scale(text->Object(), 0, 0.1);
}

Routine Balloon::Open(Callback<> heard) {
  co_await Burst();
  ActivitySoundManager::Play(config.sound);
  heard();
  co_await (config.isCorrect ? DropChick() : ShowCloud());
  Object().SetActive(false);
}

Routine Balloon::Vanish() {
  co_await Burst();
  co_await Seconds(0.417);
  Object().SetActive(false);
}

Routine Balloon::DropChick() {
  constexpr float ground = -3.6f;
  co_await Seconds(0.2);
  ActivitySoundManager::Play(chickSound.at(0));
  chick->Object().SetActive(true);
  co_await Seconds(0.3);
  const float height = chick->GetTransform().Position().y;
  const float fall = std::abs(height - ground) / chickSpeed;
  Tween::Move(chick->Object(), Axis::Y, ground, fall).Ease(Ease::Linear);
  CallAfter(std::abs(height - ground / 2) / chickSpeed,
            Bind(this, [this] { ActivitySoundManager::Play(chickSound.at(1)); }));
  co_await Seconds(0.29);
  balloonPic->Object().SetActive(false);
  co_await Seconds(std::max(fall, 0.49f));
  co_await Tween::Fade(chick->Object(), 0, 0.3);
}

Routine Balloon::ShowCloud() {
  SceneObject& cloud = wrongFeedbackAnim->Object();
  co_await Seconds(0.49);
  balloonPic->Object().SetActive(false);
  cloud.SetActive(true);
  wrongFeedbackAnim->Play(Random::Int(0, 2) ? "No_A" : "No_B");
  ActivitySoundManager::Play(chickSound.at(2));
  co_await Seconds(0.45);
  co_await Tween::Move(cloud, Axis::Y, cloud.transform.Position().y - 0.7f, 0.5);
  co_await Tween::Fade(cloud, 0, 0.5);
}

}  // namespace Inkleaf::Core
