#include "engine/stage/Collider.h"

#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "engine/stage/StageOrder.h"

#include <algorithm>

namespace engine {
namespace {

struct Colliders {
  std::vector<Collider*> running;
};

/// The bounds of what is shown below an object, in its own space.
Box ShownBox(const SceneObject& object) {
  Box box;
  for (const Graphic* graphic : object.GetAllBelow<Graphic>()) {
    const Box local = graphic->LocalBounds();
    if (local.Empty()) continue;
    for (const glm::vec2 corner : local.Corners()) {
      box.Add(glm::vec2(object.transform.ToLocal(graphic->GetTransform().ToWorld({corner, 0}))));
    }
  }
  return box;
}

bool InTriangle(glm::vec2 p, glm::vec2 a, glm::vec2 b, glm::vec2 c) {
  const auto side = [](glm::vec2 u, glm::vec2 v, glm::vec2 w) {
    return (u.x - w.x) * (v.y - w.y) - (v.x - w.x) * (u.y - w.y);
  };
  const float ab = side(p, a, b), bc = side(p, b, c), ca = side(p, c, a);
  return (ab < 0 || bc < 0 || ca < 0) != (ab > 0 || bc > 0 || ca > 0);  // one without an area contains nothing
}

bool Shows(const Picture& picture, glm::vec2 worldPoint) {
  if (!picture.picture) return false;
  glm::vec2 local = picture.GetTransform().InPlane(worldPoint);
  if (picture.flipped) local.x = -local.x;
  if (!picture.picture->Bounds().Contains(local)) return false;
  const Mesh& mesh = *picture.picture->mesh;
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const auto corner = [&](std::size_t k) { return glm::vec2(mesh.vertices[mesh.indices[i + k]].position); };
    if (InTriangle(local, corner(0), corner(1), corner(2))) return true;
  }
  return false;
}

/// Behind a mask only a part is seen, and the mask's own shape stands for that.
bool IsBehindMask(const Picture& picture, const SceneObject& top) {
  for (const SceneObject* at = &picture.Object(); at != &top; at = at->Parent()) {
    if (at->Parent()->Get<Mask>()) return true;
  }
  return false;
}

}  // namespace

bool Collider::IsDrawnAt(glm::vec2 worldPoint) const {
  return std::ranges::any_of(Object().GetAllBelow<Picture>(), [&](const Picture* picture) {
    return Shows(*picture, worldPoint) && !IsBehindMask(*picture, Object());
  });
}

void Collider::OnEnabled() { World::Get().Part<Colliders>().running.push_back(this); }
void Collider::OnDisabled() { std::erase(World::Get().Part<Colliders>().running, this); }

Box Collider::WorldBounds() const {
  Box world;
  const Box local = LocalBounds();
  if (local.Empty()) return world;
  for (const glm::vec2 corner : local.Corners()) {
    world.Add(glm::vec2(GetTransform().ToWorld({corner, 0})));
  }
  return world;
}

Collider* Collider::At(glm::vec2 worldPoint, unsigned layers) {
  Collider* front = nullptr;
  for (Collider* collider : World::Get().Part<Colliders>().running) {
    if (!(layers & 1u << (collider->Object().layer & 31)) || collider->IsDestroyed() || !collider->Answers(worldPoint))
      continue;
    if (!front || StageOrder::IsBehind(front->Object(), collider->Object())) front = collider;
  }
  return front;
}

void Collider::AllAt(glm::vec2 worldPoint, std::vector<Collider*>& found, unsigned layers) {
  found.clear();
  for (Collider* collider : World::Get().Part<Colliders>().running) {
    if ((layers & 1u << (collider->Object().layer & 31)) && !collider->IsDestroyed() && collider->Answers(worldPoint))
      found.push_back(collider);
  }
  std::sort(found.begin(), found.end(),
            [](const Collider* a, const Collider* b) { return StageOrder::IsBehind(b->Object(), a->Object()); });
}

Box BoxCollider::LocalBounds() const {
  if (size == glm::vec2(0)) return ShownBox(Object());
  return Box::At(offset - size * 0.5f, size);
}

bool BoxCollider::Contains(glm::vec2 worldPoint) const {
  return LocalBounds().Contains(GetTransform().InPlane(worldPoint));
}

bool CircleCollider::Contains(glm::vec2 worldPoint) const {
  const glm::vec2 local = GetTransform().InPlane(worldPoint) - offset;
  return local.x * local.x + local.y * local.y <= radius * radius;
}
Box CircleCollider::LocalBounds() const { return Box::At(offset - radius, glm::vec2(2 * radius)); }

bool ShapeCollider::Contains(glm::vec2 worldPoint) const { return IsDrawnAt(worldPoint); }
Box ShapeCollider::LocalBounds() const { return ShownBox(Object()); }
Box ShapeCollider::WorldBounds() const { return BoundsBelow(Object()); }

}  // namespace engine
