#pragma once

#include "engine/base/Color.h"
#include "engine/fields/WiredEvent.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

#include <glm/vec2.hpp>

#include <optional>

namespace engine {

/// A tween that authors set up: { "TweenAnimation": { "move": [0, 0.2], "rounds": -1, "loop": "BackAndForth" } }
/// lets its object float. Its values are relative to the template, as in a clip.
class TweenAnimation : public Component {
 public:
  std::optional<glm::vec3> move;
  std::optional<glm::vec3> turn;  // degrees
  std::optional<glm::vec2> scale;
  std::optional<Color> tint;
  double seconds = 1;
  double delay = 0;
  Ease ease = Ease::InOutSine;
  int rounds = 1;  // -1: endless
  Loop loop = Loop::Restart;
  bool playOnStart = true;
  WiredEvent<> onDone;

  void Restart();
  void Rewind();  // to the start, and stays there
  void Kill();    // stays where it is
  bool IsPlaying() const { return tween.IsPlaying(); }

  void OnStarted() override;

 private:
  Tween tween;
  bool made = false;
};
ENGINE_DESCRIBE(TweenAnimation, (Component),
                (move, turn, scale, tint, seconds, delay, ease, rounds, loop, playOnStart, onDone, Restart, Rewind,
                 Kill))

}  // namespace engine
