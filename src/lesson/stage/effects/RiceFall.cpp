#include "lesson/stage/effects/RiceFall.h"

#include "engine/base/Random.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"

namespace ZM::LK::Core {
namespace {

using engine::Random;

glm::vec3 Anywhere(const engine::BoxCollider& box) {
  return {box.offset + box.size * glm::vec2(Random::Float(-0.5f, 0.5f), Random::Float(-0.5f, 0.5f)), 0};
}

}  // namespace

engine::Routine RiceFall::Pour() {
  const double begun = engine::Time::Now();
  for (std::size_t grain = 0; grain < RicePosList.size(); ++grain) {
    const double due = begun + double(pourRiceTime) * double(grain + 1) / double(RicePosList.size());
    while (engine::Time::Now() < due) co_await engine::NextFrame();
    Start(Fall(RicePosList[grain]));
  }
}

engine::Routine RiceFall::Fall(glm::vec3 rest) {
  using engine::Tween;
  constexpr double kEachWay = 0.5;
  constexpr engine::Ease kEase = engine::Ease::OutSine;
  const engine::Ref grain = &riceTemplate->Make(&StartPoint->Object());
  grain->transform.SetLocalPosition(Anywhere(*StartPoint));
  grain->transform.SetLocalAngles({0, 0, Random::Float(0, 360)});
  grain->SetParent(&FallPoint->Object());
  co_await Tween::MoveLocal(*grain, Anywhere(*FallPoint), kEachWay).Ease(kEase);
  grain->SetParent(&Object());
  Tween::MoveLocal(*grain, {rest.x, rest.y, 0}, kEachWay).Ease(kEase);
  Tween::TurnLocal(*grain, {0, 0, rest.z}, kEachWay).Ease(kEase);
}

}  // namespace ZM::LK::Core
