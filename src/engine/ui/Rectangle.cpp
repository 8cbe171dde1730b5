#include "engine/ui/Rectangle.h"

#include "engine/base/Hasher.h"
#include "engine/scene/World.h"
#include "engine/ui/Arranger.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layouts.h"

#include <algorithm>

namespace engine {
namespace {

template <class Call>
void ForEachMeasured(const SceneObject& object, Call call) {
  for (const Component* component : object.Components()) {
    const auto* measured = dynamic_cast<const Measured*>(component);
    if (measured && component->IsEnabled()) call(*measured);
  }
}

}  // namespace

std::uint64_t Measured::Fingerprint() const {
  const float width = WantedWidth();
  return Hasher().Add(width, WantedHeight(width)).Value();
}

Rectangle& Rectangle::Of(SceneObject& object) {
  if (Rectangle* there = object.Get<Rectangle>()) return *there;
  return object.Add<Rectangle>([&object](Rectangle& made) {
    // An object without its own size is a container, so it fills its parent.
    if (!object.Get<Measured>()) made.anchor = Anchor::Stretch();
    made.offset = made.placed = glm::vec2(object.transform.LocalPosition());
  });
}

Rectangle* Rectangle::Outer() const {
  SceneObject* parent = Object().Parent();
  if (!parent) return nullptr;
  if (Rectangle* outer = parent->Get<Rectangle>()) return outer;
  return parent->GetAbove<Rectangle>() || parent->GetAbove<Canvas>() ? &Of(*parent) : nullptr;
}

glm::vec2 Rectangle::Pivot() const {
  if (pivot) return *pivot;
  return {anchor.Stretches(0) ? 0.5f : anchor.min.x, anchor.Stretches(1) ? 0.5f : anchor.min.y};
}

glm::vec2 Rectangle::AnchorPoint(const Box& outer) const {
  return outer.min + glm::mix(anchor.min, anchor.max, Pivot()) * (outer.max - outer.min);
}

void Rectangle::FoldMargin() const {
  if (!margin) return;
  auto& self = const_cast<Rectangle&>(*this);
  const glm::vec2 before(margin->x, margin->y), after(margin->z, margin->w), at = Pivot();
  self.offset += before * (1.f - at) - after * at;
  if (anchor.Stretches(0)) self.size.width = -(before.x + after.x);
  if (anchor.Stretches(1)) self.size.height = -(before.y + after.y);
  self.margin.reset();
}

void Rectangle::Settle() const {
  if (settledIn == Layouts::Round()) return;
  settledIn = Layouts::Round();
  if (keeper && !keeper->settling && !std::exchange(watched, true)) keeper->watched.push_back(this);
  const Rectangle* outer = Outer();
  if (outer) outer->Settle();
  SceneObject& object = Object();
  const Canvas* canvas = outer ? nullptr : object.Get<Canvas>();
  if (canvas) canvas->Place();
  const Box around = canvas  ? Box{{0, 0}, canvas->Size()}
                     : outer ? Box::At(-outer->Pivot() * outer->actual, outer->actual)
                             : Box{{0, 0}, {0, 0}};
  const bool isTaken = outer && takenBy == outer && takenIn == outer->laidIn;
  // Changes in hidden objects aren't detected, so these are always laid out again.
  if (keeper && !stale && laidIn >= Layouts::allChangedIn && around == laidAround && isTaken == arranged &&
      placedIn == object.Parent()) {
    return;
  }

  stale = false;
  laidIn = Layouts::Round();
  laidAround = around;
  if (canvas) {
    actual = canvas->Size();
    arranged = false;
  } else {
    FindPlace(around, isTaken);
  }
  placedIn = object.Parent();
  laidOffset = offset;
  fingerprint = Fingerprint();
  for (const Component* component : object.Components()) {
    const auto* arranger = dynamic_cast<const Arranger*>(component);
    if (arranger && arranger->IsEnabled()) arranger->Arrange(*this);
  }
}

std::uint64_t Rectangle::Fingerprint() const {
  Hasher hash;
  hash.Add(anchor, pivot, size.width, size.height, margin, least, aspect, grow, loose, Object().Parent());
  ForEachMeasured(Object(), [&](const Measured& one) { hash.Add(one.Fingerprint()); });
  return hash.Value();
}

void Rectangle::NoticeChanges() const {
  if (IsDestroyed() || stale) return;
  const Canvas* canvas = Object().Get<Canvas>();
  if (canvas && Outer()) canvas = nullptr;
  if (offset != laidOffset || fingerprint != Fingerprint() || (canvas && canvas->Size() != actual)) {
    Layouts::Changed(Object());
  } else if (canvas) {
    canvas->Place();
  } else {
    FoldMove();
  }
}

void Rectangle::FoldMove() const {
  // Moving an object changes no sizes, so nothing else needs a new layout.
  if (arranged || !everPlaced || placedIn != Object().Parent()) return;
  const glm::vec2 now(GetTransform().LocalPosition()), way = now - std::exchange(placed, now);
  const_cast<Rectangle&>(*this).offset += way;
  laidOffset += way;
}

void Rectangle::FindPlace(const Box& around, bool isTaken) const {
  Transform& transform = GetTransform();
  const glm::vec3 now = transform.LocalPosition();
  const glm::vec2 moved = glm::vec2(now) - placed;
  const bool sameParent = everPlaced && placedIn == Object().Parent();
  const auto put = [&](glm::vec2 place) {
    placed = place;
    transform.SetLocalPosition({place, now.z});
  };

  if (isTaken) {
    actual = taken.max - taken.min;
    const glm::vec2 place = taken.min + Pivot() * actual;
    // Code may move a child of a row, to shake it for instance, until the row's layout changes.
    if (!sameParent || place != placed) put(place);
    arranged = true;
    held = false;
  } else {
    auto& self = const_cast<Rectangle&>(*this);
    FoldMargin();
    if (arranged) {
      // It isn't arranged by a parent any more, so it keeps its current position.
      self.offset = glm::vec2(now) - AnchorPoint(around);
      arranged = false;
      held = true;
    } else if (moved != glm::vec2(0)) {
      self.offset = sameParent ? offset + moved : glm::vec2(now) - AnchorPoint(around);
    }
    if (!held) {
      const glm::vec2 span = (anchor.max - anchor.min) * (around.max - around.min);
      actual.x = size.width || anchor.Stretches(0) ? span.x + size.width.value_or(0) : WantedWidth();
      actual.x = std::max(actual.x, least.x);
      actual.y = size.height || anchor.Stretches(1) ? span.y + size.height.value_or(0) : WantedHeight(actual.x);
      actual.y = std::max(actual.y, least.y);
      if (aspect > 0) KeepAspect();
    }
    put(AnchorPoint(around) + offset);
  }
  everPlaced = true;
}

void Rectangle::KeepAspect() const {
  if (!size.height && !anchor.Stretches(1)) {
    actual.y = actual.x / aspect;
  } else if (!size.width && !anchor.Stretches(0)) {
    actual.x = actual.y * aspect;
  } else {
    actual = {std::min(actual.x, actual.y * aspect), std::min(actual.y, actual.x / aspect)};
  }
}

void Rectangle::Take(const Box& box) const {
  stale |= box != taken;
  taken = box;
  takenBy = Outer();
  takenIn = takenBy->laidIn;
}

float Rectangle::WantedWidth() const {
  float width = size.width.value_or(0);
  if (!size.width) ForEachMeasured(Object(), [&](const Measured& one) { width = std::max(width, one.WantedWidth()); });
  return std::max(width, least.x);
}

float Rectangle::WantedHeight(float width) const {
  if (!size.height && aspect > 0) return std::max(width / aspect, least.y);
  float height = size.height.value_or(0);
  if (!size.height)
    ForEachMeasured(Object(), [&](const Measured& one) { height = std::max(height, one.WantedHeight(width)); });
  return std::max(height, least.y);
}

glm::vec2 Rectangle::Size() const {
  Settle();
  return actual;
}
Box Rectangle::LocalBox() const {
  Settle();
  return Box::At(-Pivot() * actual, actual);
}
glm::vec2 Rectangle::Offset() const {
  Settle();
  const Rectangle* outer = Outer();
  return glm::vec2(GetTransform().LocalPosition()) - AnchorPoint(outer ? outer->LocalBox() : Box{{0, 0}, {0, 0}});
}

std::array<glm::vec3, 4> Rectangle::Corners() const {
  const Box box = LocalBox();
  const Transform& transform = GetTransform();
  return {transform.ToWorld({box.min, 0}), transform.ToWorld({box.min.x, box.max.y, 0}),
          transform.ToWorld({box.max, 0}), transform.ToWorld({box.max.x, box.min.y, 0})};
}
Box Rectangle::WorldBox() const {
  Box box;
  for (const glm::vec3 corner : Corners()) box.Add(glm::vec2(corner));
  return box;
}

void Rectangle::SetSize(Extent value) {
  Settle();
  held = false;
  size = value;
  Layouts::Changed(Object());
  Settle();
}
void Rectangle::SetOffset(glm::vec2 value) {
  const glm::vec2 way = value - Offset();
  GetTransform().SetLocalPosition(GetTransform().LocalPosition() + glm::vec3(way, 0));
  FoldMove();
}
void Rectangle::SetAnchor(const Anchor& value) {
  Settle();
  anchor = value;
  Layouts::Changed(Object());
  Settle();
}
void Rectangle::SetPivot(glm::vec2 value) {
  Settle();
  pivot = value;
  Layouts::Changed(Object());
  Settle();
}
void Rectangle::SetMargin(glm::vec4 value) {
  Settle();
  offset = glm::vec2(0);
  margin = value;
  Layouts::Changed(Object());
  Settle();
}

void Rectangle::OnEnabled() {
  Layouts::Instance().Add(*this);
  Layouts::Changed(Object());
}
void Rectangle::OnDisabled() {
  Layouts::Instance().Remove(*this);
  Layouts::Changed(Object());
}

std::uint64_t Arranger::Fingerprint() const {
  Hasher hash;
  for (const SceneObject* child : Object().Children()) hash.Add(child->IsActive() ? child : nullptr);
  return hash.Value();
}

Arranger::Children Arranger::Arranged() const {
  Children all;
  for (SceneObject* child : Object().Children()) {
    if (!child->IsActive()) continue;
    Rectangle& rectangle = Rectangle::Of(*child);
    if (!rectangle.loose && rectangle.IsEnabled()) all.push_back(&rectangle);
  }
  return all;
}

}  // namespace engine
