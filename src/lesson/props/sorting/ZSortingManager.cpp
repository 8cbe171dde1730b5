#include "lesson/props/sorting/ZSortingManager.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

namespace ZM::LK::Core {

using engine::SceneObject;
using engine::SortingGroup;

namespace {

template <class T>
void AddOnce(std::vector<engine::Ref<T>>& list, T* one) {
  if (std::ranges::find(list, one, &engine::Ref<T>::Get) == list.end()) list.emplace_back(one);
}
template <class T>
void Remove(std::vector<engine::Ref<T>>& list, T* one) {
  std::erase_if(list, [one](const engine::Ref<T>& listed) { return listed.Get() == one; });
}

}  // namespace

void ZSortingManager::AddToDynamicSorting(SceneObject* object) { AddOnce(dynamicSortingList, object); }
void ZSortingManager::RemoveFromDynamicSorting(SceneObject* object) { Remove(dynamicSortingList, object); }
void ZSortingManager::AddToDynamicSortingGroup(SortingGroup* group) { AddOnce(dynamicSortingGroupList, group); }
void ZSortingManager::RemoveFromDynamicSortingGroup(SortingGroup* group) { Remove(dynamicSortingGroupList, group); }

float ZSortingManager::Farness(const SceneObject& object) const {
  const float near = nearPoint->transform.Position().y, far = farPoint->transform.Position().y;
  return near == far ? 0 : std::clamp((object.transform.Position().y - near) / (far - near), 0.f, 1.f);
}

void ZSortingManager::SortZ(SceneObject* object) const {
  if (!object) return;
  glm::vec3 place = object->transform.Position();
  place.z = std::lerp(nearPoint->transform.Position().z, farPoint->transform.Position().z, Farness(*object));
  object->transform.SetPosition(place);
}

void ZSortingManager::SortZGroup(SortingGroup* group) const {
  if (!group) return;
  group->order = static_cast<int>(std::lerp(nearSortingGroup->order, farSortingGroup->order, Farness(group->Object())));
}

void ZSortingManager::SortZScale(SceneObject* object) const {
  if (!object) return;
  object->transform.SetLocalScale(
      glm::mix(nearPoint->transform.LocalScale(), farPoint->transform.LocalScale(), Farness(*object)));
}

void ZSortingManager::OnFrame() {
  for (const auto& object : dynamicSortingList) SortZ(object.Get());
  for (const auto& group : dynamicSortingGroupList) SortZGroup(group.Get());
  for (const auto& object : dynamicScaleList) SortZScale(object.Get());
}

}  // namespace ZM::LK::Core
