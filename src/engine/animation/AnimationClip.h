#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/DataAsset.h"
#include "engine/base/Color.h"
#include "engine/fields/Describe.h"
#include "engine/scene/FieldInfo.h"
#include "engine/tween/Ease.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class VectorPicture;

/// A value at a moment. Authors write [0.5, 30], or [0.5, 30, "OutBack"].
template <class T>
struct Key {
  float time = 0;
  T value{};
  Ease ease = Ease::InOutSine;  // the ease from the previous key to this one
  BOOST_DESCRIBE_CLASS(Key, (), (time, value, ease), (), ())
};

/// The state of a part at one moment, relative to its template.
struct Pose {
  glm::vec3 move{0};
  float turn = 0;  // degrees, to the left
  glm::vec2 scale{1};
  Color tint;
  const Asset<VectorPicture>* picture = nullptr;  // null: the part's own
  std::optional<bool> shown;                      // empty: as in the template

  static Pose Between(const Pose& from, const Pose& to, float part);
  friend bool operator==(const Pose&, const Pose&) = default;
};

/// How a clip moves one part.
struct PartMotion {
  std::vector<Key<glm::vec3>> move;
  std::vector<Key<float>> turn;
  std::vector<Key<glm::vec2>> scale;
  std::vector<Key<Color>> tint;
  std::vector<Key<Asset<VectorPicture>>> picture;
  std::vector<Key<bool>> shown;

  /// Parts that it doesn't mention keep their state from `under`.
  Pose At(float time, const Pose& under) const;
  float Length() const;
};
ENGINE_DESCRIBE(PartMotion, (), (move, turn, scale, tint, picture, shown))

/// A call that a clip makes to an operation of a component on the Animator's object: [0.5, "Footstep"].
struct ClipCall {
  float time = 0;
  std::string call;
  WiredValue with;
};
ENGINE_DESCRIBE(ClipCall, (), (time, call, with))

/// A movement of several parts, in assets/data/PATH.json:
///
///     { "AnimationClip": {
///         "loop": true,
///         "parts": {
///           "LeftArm": { "turn": [[0, 0], [0.3, 40, "OutBack"], [0.8, 0]] },
///           "Eyes": { "picture": [[0, "zumo/eyes"], [0.6, "zumo/eyes-closed"]] } },
///         "calls": [[0.3, "Greet"]] } }
class AnimationClip : public DataAsset {
 public:
  float length = 0;  // default: the time of the last key
  bool loop = false;
  std::map<std::string, PartMotion> parts;  // by path; "." is the Animator's own object
  std::vector<ClipCall> calls;

  float Length() const;
};
ENGINE_DESCRIBE(AnimationClip, (DataAsset), (length, loop, parts, calls))

}  // namespace engine
