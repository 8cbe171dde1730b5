#include "activities/general/seek/Finding.h"

#include "activities/general/parts/CheckPoint.h"
#include "common/effects/EffectPlayer.h"
#include "common/objects/CommonLayout.h"
#include "engine/base/Random.h"
#include "engine/stage/Picture.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/GeneralSoundPlayer.h"

#include <numbers>

namespace ZM::LK::Lesson::Finding {

using engine::Random;
using engine::SceneObject;

namespace {

void PlaceByPicture(SceneObject& thing) {
  if (SceneObject* icon = thing.Find("Visual/Icon")) {
    Inkleaf::CommonUtils::LayoutByChildBounds(thing, *icon, thing.Get<engine::BoxCollider>(), {}, true);
  }
}

/// A new picture of somebody who has been found: it comes up from the ground, a little too high at first.
void ComeUp(SceneObject& visual, glm::vec2 foot) {
  constexpr float kLow = 0.6f;
  const glm::vec3 place = visual.transform.LocalPosition(), size = visual.transform.LocalScale();
  const auto show = [&visual, place, size, foot](float part) {
    const glm::vec2 stretch(1.4f - 0.4f * part, part);
    visual.transform.SetLocalScale(size * glm::vec3(stretch, 1));
    visual.transform.SetLocalPosition(place + glm::vec3((1.f - stretch) * (foot - glm::vec2(place)), 0));
  };
  show(kLow);
  Utils::TweenerDestroyHelper::Record(visual,
                                      engine::Tween::Value(&visual, kLow, 1.f, 0.4, show).Ease(engine::Ease::OutBack));
}

}  // namespace

void PlaceByPictures(const Things& things) {
  for (const auto& thing : things) {
    const SceneObject* icon = thing->Object().Find("Visual/Icon");
    const auto* shown = icon ? icon->Get<engine::Picture>() : nullptr;
    if (thing->correct && shown && shown->IsMissing()) {
      throw std::runtime_error("there is no picture of what a child has to find");
    }
    PlaceByPicture(thing->Object());
  }
}

void SetupCheckPoints(Inkleaf::CheckPoint& row, const Things& things) {
  const auto count = std::ranges::count_if(things, [](const auto& thing) { return thing->correct; });
  row.Object().SetActive(count > 1);
  row.Setup(static_cast<int>(count));
}

SceneObject& MarkAsFound(GeneralTapObject& thing, const Inkleaf::SeekOption& option, const SceneObject& markTemplate) {
  SceneObject* visual = option.feedbackIcon ? thing.Object().Find("Visual") : nullptr;
  if (visual) Utils::TweenerDestroyHelper::KillTween(*visual, true);  // it may be hopping
  if (option.feedbackIcon) {
    thing.SetPicture(option.feedbackIcon);
    PlaceByPicture(thing.Object());
  }
  SceneObject& mark = engine::Duplicate(markTemplate);
  const float away = Random::Float(0, 0.1f), towards = Random::Float(0, 2 * std::numbers::pi_v<float>);
  mark.SetName("Mark");
  mark.transform.SetPosition(thing.GetTransform().Position() +
                             away * glm::vec3(std::cos(towards), std::sin(towards), 0));
  mark.transform.SetLocalAngles({0, 0, Random::Float(-20, 20)});
  const auto* box = thing.Object().Get<engine::BoxCollider>();
  if (box) {
    // The mark is drawn for a thing of size 1. The limits keep it recognisable around very small and very large things.
    const glm::vec2 size =
        glm::clamp(glm::mix(box->size, glm::vec2(std::max(box->size.x, box->size.y)), 0.6f), 1.1f, 2.6f);
    mark.transform.SetLocalScale({size, 1});
  }
  mark.SetActive(true);
  if (visual && box) {
    ComeUp(*visual, {0, -box->size.y / 2});
  } else {
    Utils::TweenerDestroyHelper::Record(thing.Object(),
                                        engine::Tween::ShakeScale(thing.Object(), {0.1f, 0.1f, 0}, 0.3));
  }
  return mark;
}

engine::Routine PuffWrongOnes(Things things) {
  for (const auto& thing : things) {
    if (!thing->correct) thing->PlayWrongEffect(true);
    co_await engine::Seconds(1.0 / static_cast<double>(things.size()));
  }
}

float Celebrate(Inkleaf::EffectPlayer& effect, int stars) {
  Core::GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
  effect.Play(0);
  return Inkleaf::RewardSystem::Instance().PlayRewardSound(stars);
}

int Stars(const TapMarks& marks) { return std::max(3 - TapCounts::Report(marks).wrong, 1); }

}  // namespace ZM::LK::Lesson::Finding
