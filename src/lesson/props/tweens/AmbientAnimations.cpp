#include "lesson/props/tweens/AmbientAnimations.h"

#include "engine/base/Random.h"
#include "engine/base/Utf8.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Sequence.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"

#include <algorithm>
#include <cctype>

namespace ZM::LK::Core {

using engine::Ease;
using engine::Loop;
using engine::Tween;

void AmbientAnimation::OnStarted() {
  if (autoStart) Play();
}

void AmbientAnimation::OnStart(const std::string&, const std::string& eventParam) {
  if (engine::utf8::Lowered(eventParam).find("stop") == std::string::npos) {
    Play();
  } else {
    Stop();
  }
}

void AmbientAnimation::Stop() { Tween::KillAll(Object()); }

void WaveAnimation::Wave() {
  if (!std::exchange(begun, true)) rest = GetTransform().LocalAngles();
  swaying.Kill();
  if (random) {
    WaveOnce();
  } else {
    WaveLoop();
  }
}

void WaveAnimation::WaveOnce() {
  const glm::vec3 swing(0, 0, degree);
  engine::Sequence moves = Tween::Sequence();
  moves.Append(Tween::TurnLocal(Object(), rest + swing, duration / 2));
  moves.Append(Tween::TurnLocal(Object(), rest - swing, duration).Loops(3, Loop::BackAndForth));
  moves.Append(Tween::TurnLocal(Object(), rest, duration / 2));
  swaying =
      moves.Delay(engine::Random::Float(2, 7)).BoundTo(Object()).OnDone(engine::Bind(this, &WaveAnimation::WaveOnce));
}

void WaveAnimation::WaveLoop() {
  const glm::vec3 swing(0, 0, degree);
  swaying = Tween::TurnLocal(Object(), rest + swing, duration / 2).OnDone(engine::Bind(this, [this, swing] {
    swaying = Tween::TurnLocal(Object(), rest - swing, duration)
                  .Ease(Ease::InOutQuad)
                  .Loops(Tween::Endless, Loop::BackAndForth);
  }));
}

void BreathAnimation::Play() { Utils::InteractTweener::Breathing(Object(), false, frequency, 1); }
void BreathAnimation::Stop() { Utils::TweenerDestroyHelper::KillTween(Object()); }

void CloudAnimator::OnFrame() {
  velocity.x = speed;
  const float left = leftBoarder->transform.Position().x, right = rightBoarder->transform.Position().x;
  for (const auto& cloud : clouds) {
    engine::Transform& place = cloud->transform;
    glm::vec3 position = place.Position() + place.Rotation() * (velocity * engine::Time::Delta());
    if (position.x < left || position.x > right) position.x = left;
    place.SetPosition(position);
  }
}

void TreeAnimator::OnStarted() {
  Tween::TurnLocal(Object(), {0, 0, 3}, 1.5).Delay(engine::Random::Float(0, 1.5f)).OnDone(engine::Bind(this, [this] {
    Tween::TurnLocal(Object(), {0, 0, -3}, 3).Loops(Tween::Endless, Loop::BackAndForth);
  }));
}

}  // namespace ZM::LK::Core
