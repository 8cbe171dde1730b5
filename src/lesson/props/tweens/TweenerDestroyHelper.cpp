#include "lesson/props/tweens/TweenerDestroyHelper.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace ZM::LK::Utils {

void TweenerHolder::Setup(const engine::Tween& tween, engine::Callback<> onFinish) {
  std::erase_if(myTweenerList, [](const engine::Tween& one) { return !one.IsActive(); });
  tween.OnDone(std::move(onFinish));
  myTweenerList.push_back(tween);
}

bool TweenerHolder::IsTweening() const { return std::ranges::any_of(myTweenerList, &engine::Tween::IsPlaying); }

void TweenerHolder::KillTween(bool complete) {
  // The callbacks may record new tweens, which stay.
  for (const engine::Tween& tween : std::exchange(myTweenerList, {})) {
    if (tween.IsPlaying()) complete ? tween.Complete() : tween.Kill();
  }
}

void TweenerDestroyHelper::Record(engine::SceneObject& sceneNode, const engine::Tween& tween,
                                  engine::Callback<> onFinish) {
  if (!sceneNode.IsDestroyed()) sceneNode.GetOrAdd<TweenerHolder>().Setup(tween, std::move(onFinish));
}
void TweenerDestroyHelper::KillTween(engine::SceneObject& sceneNode, bool complete) {
  if (auto* holder = sceneNode.Get<TweenerHolder>()) holder->KillTween(complete);
}
bool TweenerDestroyHelper::IsTweening(const engine::SceneObject& sceneNode) {
  const auto* holder = sceneNode.Get<TweenerHolder>();
  return holder && holder->IsTweening();
}

}  // namespace ZM::LK::Utils
