#include "engine/stage/StageOrder.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/SceneObject.h"
#include "engine/stage/SortingLayers.h"

#include <algorithm>
#include <optional>
#include <tuple>

namespace engine {
namespace {

/// Entries with a greater depth are further away, so they are drawn first.
template <class T>
bool Behind(const T& a, const T& b) {
  return std::tuple(a.layer, a.order, -a.depth) < std::tuple(b.layer, b.order, -b.depth);
}

struct Key {
  int layer = 0;
  int order = 0;
  float depth = 0;
};

Key KeyOf(const Graphic& graphic, float depth) {
  return {SortingLayers::Number(graphic.sortingLayer), graphic.order, depth};
}
Key KeyOf(const SortingGroup& group, float depth) {
  return {SortingLayers::Number(group.sortingLayer), group.Order(), depth};
}

/// Returns the sort key of the first graphic on the object or below it. A graphic inside a sorting group has the
/// group's key.
std::optional<Key> KeyOfShown(const SceneObject& object, float depth) {
  for (const Component* component : object.Components()) {
    if (component->Class().stageRole == StageRole::Graphic)
      return KeyOf(static_cast<const Graphic&>(*component), depth);
  }
  for (const SceneObject* child : object.Children()) {
    if (!child->IsActiveInScene()) continue;
    const std::optional<Key> shown = KeyOfShown(*child, depth);
    if (!shown) continue;
    const SortingGroup* group = Groups::On(*child).sorting;
    return group ? KeyOf(*group, depth) : shown;
  }
  return std::nullopt;
}

}  // namespace

int StageOrder::NewList() {
  if (used == static_cast<int>(lists.size())) lists.emplace_back();
  List& list = lists[static_cast<std::size_t>(used)];
  list.entries.clear();
  list.shape = nullptr;
  return used++;
}

void StageOrder::Collect(std::span<SceneObject* const> tops) {
  used = 0;
  masks.clear();
  NewList();
  for (const SceneObject* object : tops) {
    if (object->IsActiveInScene()) Walk(*object, 0, Color());
  }
  // Equal entries keep the order of the tree.
  for (int i = 0; i < used; ++i) {
    auto& entries = lists[static_cast<std::size_t>(i)].entries;
    if (!std::is_sorted(entries.begin(), entries.end(), Behind<Entry>))
      std::stable_sort(entries.begin(), entries.end(), Behind<Entry>);
  }
}

void StageOrder::Walk(const SceneObject& object, int list, Color tint) {
  const Groups groups = Groups::On(object);  // there are no rectangles in the world, and no buttons
  tint.a *= groups.alpha;
  if (groups.canvas || tint.a <= 0) return;
  const float depth = object.transform.Position().z;
  const Mask* mask = groups.mask;
  if (const SortingGroup* sorting = groups.sorting) {
    const int inner = NewList();
    lists[static_cast<std::size_t>(sorting->lifted ? 0 : list)].entries.push_back(
        {SortingLayers::Number(sorting->sortingLayer), sorting->Order(), depth, ~0u, nullptr, mask, inner, tint});
    list = inner;
    if (mask) lists[static_cast<std::size_t>(list)].shape = mask->shape.Get();
  }
  for (const Component* component : object.Components()) {
    if (component->Class().stageRole != StageRole::Graphic || !component->IsRunning()) continue;
    const auto& graphic = static_cast<const Graphic&>(*component);
    List& target = lists[static_cast<std::size_t>(list)];
    if (graphic.material == Material::Mask) masks.push_back(&graphic);
    if (mask && !target.shape) {
      target.shape = &graphic;
      if (!mask->showShape) continue;
    }
    target.entries.push_back({SortingLayers::Number(graphic.sortingLayer), graphic.order, depth,
                              1u << (object.layer & 31), &graphic, nullptr, -1, tint});
  }
  for (const SceneObject* child : object.Children()) {
    if (child->IsActiveInScene()) Walk(*child, list, tint);
  }
}

void StageOrder::Draw(DrawList& list, unsigned layers) const {
  if (used > 0) DrawEntries(list, lists.front(), layers);
}

void StageOrder::DrawEntries(DrawList& list, const List& from, unsigned layers) const {
  const auto beginMask = [&](std::span<const Graphic* const> shapes, bool inverted) {
    list.BeginMask(inverted ? DrawList::Visible::Outside : DrawList::Visible::Inside);
    for (const Graphic* shape : shapes) shape->Draw(list, {shape->GetTransform().Matrix(), Color()});
    list.BeginMasked();
  };
  bool inside = false;  // neighbours that are drawn inside share one mask
  for (const Entry& entry : from.entries) {
    if (inside != (!masks.empty() && entry.graphic && entry.graphic->material == Material::DrawnInside)) {
      inside = !inside;
      if (inside) {
        beginMask(masks, false);
      } else {
        list.EndMask();
      }
    }
    if (entry.graphic) {
      if (!(entry.onLayer & layers)) continue;
      entry.graphic->Draw(list, {entry.graphic->GetTransform().Matrix(), entry.tint * entry.graphic->tint});
      continue;
    }
    const List& inner = lists[static_cast<std::size_t>(entry.inner)];
    const bool masked = entry.mask && inner.shape;
    if (masked) beginMask({&inner.shape, 1}, entry.mask->inverted);
    DrawEntries(list, inner, layers);
    if (masked) list.EndMask();
  }
  if (inside) list.EndMask();
}

bool StageOrder::IsBehind(const SceneObject& a, const SceneObject& b) {
  if (&a == &b) return false;
  // Collects the sorting groups around each object, the outermost first, and then the object itself.
  const auto follow = [](const SceneObject& object, std::vector<const SceneObject*>& road) {
    road.assign(1, &object);
    for (const SceneObject* at = &object; at; at = at->Parent()) {
      const SortingGroup* group = Groups::On(*at).sorting;
      if (group) road.push_back(at);
      if (group && group->lifted) break;
    }
    std::reverse(road.begin(), road.end());
  };
  static std::vector<const SceneObject*> roadA, roadB;  // kept, so that a touch allocates no memory
  follow(a, roadA);
  follow(b, roadB);
  std::size_t level = 0;
  while (level + 1 < roadA.size() && level + 1 < roadB.size() && roadA[level] == roadB[level]) ++level;

  const auto keyOf = [](const SceneObject& object, bool asGroup) {
    const float depth = object.transform.Position().z;
    if (const SortingGroup* group = asGroup ? Groups::On(object).sorting : nullptr) return KeyOf(*group, depth);
    // A touchable object has the drawing order of its picture, which may be on an object below it.
    return KeyOfShown(object, depth).value_or(Key{0, 0, depth});
  };
  const Key keyA = keyOf(*roadA[level], level + 1 < roadA.size());
  const Key keyB = keyOf(*roadB[level], level + 1 < roadB.size());
  if (Behind(keyA, keyB)) return true;
  if (Behind(keyB, keyA)) return false;

  // The tree decides: a parent is behind its children, an earlier child behind a later one.
  const auto depthOf = [](const SceneObject* at) {
    int depth = 0;
    while ((at = at->Parent())) ++depth;
    return depth;
  };
  const SceneObject* atA = &a;
  const SceneObject* atB = &b;
  int depthA = depthOf(atA), depthB = depthOf(atB);
  for (; depthA > depthB; --depthA) {
    if (atA->Parent() == atB) return false;
    atA = atA->Parent();
  }
  for (; depthB > depthA; --depthB) {
    if (atB->Parent() == atA) return true;
    atB = atB->Parent();
  }
  while (atA->Parent() != atB->Parent()) atA = atA->Parent(), atB = atB->Parent();
  return atA->SiblingIndex() < atB->SiblingIndex();
}

}  // namespace engine
