#pragma once

#include "engine/animation/Animated.h"
#include "engine/animation/PageTurning.h"
#include "engine/fields/WiredEvent.h"

#include <string>
#include <vector>

namespace engine {

/// Shows a series of pictures on the picture component of the same object. A page can call an operation of a
/// component on that object.
class FlipBook : public Animated {
 public:
  std::vector<FlipPage> pages;
  float rate = 12;  // in beats per second
  Wrap wrap = Wrap::Loop;
  bool backwards = false;
  bool playOnStart = true;
  WiredEvent<> onDone;  // raised when a book that doesn't loop has shown its last page

  /// Plays from the first page, or from the last one if `backwards` is set.
  void Play();
  void Resume();
  void Stop();
  bool IsPlaying() const { return playing; }

  float Length() const;  // seconds of one round
  /// The position in the current round, from 0 to 1.
  float Progress() const;

  void OnEnabled() override;

 private:
  void Animate(float seconds) override;
  void ShowPage();

  float time = 0;
  int page = -1;  // the one that is shown
  bool playing = false, begun = false;
  bool returning = false;  // in the backward half of a PingPong
};
ENGINE_DESCRIBE(FlipBook, (Animated), (pages, rate, wrap, backwards, playOnStart, onDone, Play, Resume, Stop))

}  // namespace engine
