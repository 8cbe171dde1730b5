#pragma once

#include "common/collections/CommonCollections.h"
#include "common/objects/CommonObjects.h"
#include "common/objects/TransformExtensions.h"
#include "engine/tween/Tween.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

/// Small helpers of lesson scenes.
namespace ZM::LK::Core::ExtensionMethods {

/// Changes one local coordinate: the first that isn't 0 in `dir`.
inline void SetLocalPos(engine::Transform& transform, float value, glm::vec3 dir) {
  glm::vec3 place = transform.LocalPosition();
  for (int axis = 0; axis < 3; ++axis) {
    if (dir[axis] == 0) continue;
    place[axis] = value;
    return transform.SetLocalPosition(place);
  }
}
inline void SetPositionX(engine::Transform& transform, float value) {
  Inkleaf::TransformExtensions::ChangeX(transform, value);
}
inline void SetPositionY(engine::Transform& transform, float value) {
  Inkleaf::TransformExtensions::ChangeY(transform, value);
}
inline void SetPositionZ(engine::Transform& transform, float value) {
  Inkleaf::TransformExtensions::ChangeZ(transform, value);
}

template <class Sequence, class Call>
void ForEach(Sequence&& sequence, Call callback) {
  std::ranges::for_each(sequence, callback);
}
/// Each object below, depth first.
inline void ForAllChild(engine::SceneObject& target, const std::function<void(engine::SceneObject&)>& callback) {
  Inkleaf::CommonUtils::ForEachChild(target, callback);
}

namespace detail {
/// Elements may be pointers, Refs or optionals, which may be empty.
template <class T>
std::string TextOf(const T& element, std::string_view none) {
  if constexpr (requires {
                  *element;
                  !element;
                }) {
    return element ? fmt::format("{}", *element) : std::string(none);
  } else {
    return fmt::format("{}", element);
  }
}
}  // namespace detail

template <class List>
std::string ForEachToString(const List& list, std::string_view seperater) {
  std::string text;
  for (bool first = true; const auto& element : list) {
    if (!std::exchange(first, false)) text += seperater;
    text += detail::TextOf(element, "null");
  }
  return text;
}
/// Returns "1, 2, ", with a separator after the last element too.
template <class List>
std::string ForEachToString(const List& array) {
  std::string text;
  for (const auto& element : array) text += detail::TextOf(element, "Null!") + ", ";
  return text;
}

template <class Map, class K, class V>
void AddToList(Map& lists, const K& key, const V& value, bool noRepeatInList) {
  Inkleaf::CommonUtils::AddToList(lists, key, value, !noRepeatInList);
}
template <class Map, class K, class V>
void AddRep(Map& map, const K& key, const V& value) {
  map.insert_or_assign(key, value);
}

/// Also for sequences.
inline void SafeKill(const engine::Tween& tween, bool complete = false) {
  if (!tween.IsActive()) return;
  if (complete) tween.Complete();
  tween.Kill();
}

}  // namespace ZM::LK::Core::ExtensionMethods
