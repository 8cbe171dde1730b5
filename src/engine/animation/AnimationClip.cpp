#include "engine/animation/AnimationClip.h"

#include "engine/tween/Tween.h"

#include <algorithm>

namespace engine {
namespace {

template <class T, class V>
void Read(const std::vector<Key<T>>& keys, float time, V& to) {
  if (keys.empty()) return;
  auto next =
      std::upper_bound(keys.begin(), keys.end(), time, [](float at, const Key<T>& key) { return at < key.time; });
  const Key<T>& before = next == keys.begin() ? *next : *std::prev(next);
  if constexpr (std::is_same_v<T, Asset<VectorPicture>>) {
    to = &before.value;
  } else if constexpr (std::is_same_v<T, bool>) {
    to = before.value;  // changes at its key
  } else if (next == keys.begin() || next == keys.end()) {
    to = before.value;
  } else {
    to = detail::Blend(before.value, next->value, Eased(next->ease, (time - before.time) / (next->time - before.time)));
  }
}

template <class F>
void ForEachList(const PartMotion& motion, F f) {
  f(motion.move), f(motion.turn), f(motion.scale), f(motion.tint), f(motion.picture), f(motion.shown);
}

}  // namespace

Pose Pose::Between(const Pose& from, const Pose& to, float part) {
  Pose mixed = to;
  if (part >= 1) return mixed;
  mixed.move = detail::Blend(from.move, to.move, part);
  mixed.turn = detail::Blend(from.turn, to.turn, part);
  mixed.scale = detail::Blend(from.scale, to.scale, part);
  mixed.tint = detail::Blend(from.tint, to.tint, part);
  return mixed;
}

Pose PartMotion::At(float time, const Pose& under) const {
  Pose pose = under;
  Read(move, time, pose.move);
  Read(turn, time, pose.turn);
  Read(scale, time, pose.scale);
  Read(tint, time, pose.tint);
  Read(picture, time, pose.picture);
  Read(shown, time, pose.shown);
  return pose;
}

float PartMotion::Length() const {
  float length = 0;
  ForEachList(*this,
              [&length](const auto& keys) { length = keys.empty() ? length : std::max(length, keys.back().time); });
  return length;
}

float AnimationClip::Length() const {
  if (length > 0) return length;
  float last = 0;
  for (const auto& [name, part] : parts) last = std::max(last, part.Length());
  for (const ClipCall& one : calls) last = std::max(last, one.time);
  return last;
}

}  // namespace engine
