#include "activities/general/attach/Carried.h"

#include "activities/general/attach/AttachArea.h"
#include "activities/general/attach/DropArea.h"
#include "engine/assets/Template.h"
#include "engine/scene/Time.h"

#include <algorithm>
#include <cmath>

namespace ZM::LK::Lesson {

using engine::Picture;
using engine::Ref;

namespace {

constexpr float kFullLeanSpeed = 12;          // units a second
constexpr float kEagerness = 16;              // how fast the values approach their targets
constexpr glm::vec3 kShadow(0.2f, -0.3f, 0);  // the shadow's offset at full height; the light comes from the upper left
constexpr float kHeightOverPlace = 0.35f;
constexpr int kOrderInHand = 35;  // above the question's board, below the words that things say
constexpr int kStill = 3;         // frames without a movement, after which it has come to rest

/// Returns the largest picture of a thing, for example a card's frame; null if it shows none.
Picture* LargestPicture(const engine::SceneObject& thing) {
  const auto pictures = thing.GetAllBelow<Picture>();
  const auto largest = std::ranges::max_element(pictures, {}, [](const Picture* one) {
    const glm::vec2 size = one->picture ? one->WorldBounds().Size() : glm::vec2(0);
    return size.x * size.y;
  });
  return largest != pictures.end() && (*largest)->picture ? *largest : nullptr;
}

template <class Area>
bool HasRoom(const engine::Collider& collider) {
  const Area* area = collider.Object().GetAbove<Area>();
  return area && area->colliderArea == &collider && !area->IsFull();
}

}  // namespace

void Carried::OnCreated() {
  auto& drag = Object().Need<Inkleaf::ZMDrag>();
  drag.OnDragStart.Add(this, &Carried::PickUp);
  drag.OnDragging.Add(this, &Carried::Follow);
  drag.OnDragEnd.Add(this, &Carried::LetGo);
}

void Carried::Lift(std::optional<int> order) {
  if (auto* group = Object().Get<engine::SortingGroup>()) group->lifted = order;
}

void Carried::PickUp() {
  settling.Stop();
  Lift(kOrderInHand);
  const Picture* outline = LargestPicture(Object());
  if (!outline) return;
  restAngles = GetTransform().LocalAngles();
  lastX = GetTransform().Position().x;
  angle = height = glow = 0;

  looks = &engine::Make("parts/Carried", &outline->Object());
  shadow = looks->Find("Shadow");
  shadow->Need<Picture>().picture = outline->picture;
  shadow->Need<Picture>().flipped = outline->flipped;
  light = &Ref(looks->Find("Light"))->Need<Picture>();
  const engine::Box box = outline->LocalBounds();
  light->GetTransform().SetLocalPosition(glm::vec3(box.Center(), 0));
  light->GetTransform().SetLocalScale(light->GetTransform().LocalScale() * glm::length(box.Size()));
}

void Carried::Follow() {
  const auto seconds = static_cast<float>(engine::Time::Delta());
  if (!looks || seconds <= 0) return;
  const float x = GetTransform().Position().x;
  const float speed = (x - std::exchange(lastX, x)) / seconds;
  const bool overPlace = showsPlaces && IsOverPlace();

  const float part = 1 - std::exp(-kEagerness * seconds);
  angle = std::lerp(angle, -lean * std::clamp(speed / kFullLeanSpeed, -1.f, 1.f), part);
  height = std::lerp(height, overPlace ? kHeightOverPlace : 1, part);
  glow = std::lerp(glow, overPlace ? 1.f : 0.f, part);

  GetTransform().SetLocalAngles(restAngles + glm::vec3(0, 0, angle));
  shadow->transform.SetPosition(looks->transform.Position() + kShadow * height);
  light->tint.a = glow;
}

void Carried::LetGo() {
  settling = Start(Settle());
  if (!looks) return;
  std::exchange(looks, {})->Destroy();
  GetTransform().SetLocalAngles(restAngles);
}

/// It flies home or to its place in front of everything, too.
engine::Routine Carried::Settle() {
  glm::vec3 last = GetTransform().Position();
  for (int still = 0; still < kStill; ++still) {
    co_await engine::NextFrame();
    const glm::vec3 now = GetTransform().Position();
    if (glm::distance(now, last) > 1e-4f) still = 0;
    last = now;
  }
  Lift({});
}

bool Carried::IsOverPlace() {
  engine::Collider::AllAt(GetTransform().Position(), under);
  return std::ranges::any_of(under, [](const engine::Collider* one) {
    return HasRoom<DropArea>(*one) || HasRoom<AttachGameNS::AttachArea>(*one);
  });
}

}  // namespace ZM::LK::Lesson
