#pragma once

#include "engine/sound/Voice.h"

namespace engine {

class Speaker;

/// The clock that all voices play by, and the way from them to the loudspeaker.
class Mixer {
 public:
  Mixer();
  ~Mixer();
  /// Without a speaker, as at first, everything but the sound is the same.
  void SetSpeaker(std::unique_ptr<Speaker> speaker);

  /// Time passes. First in a frame.
  void Step(double seconds);
  /// What this frame has started, stopped and changed is heard. Last in a frame, which took so many seconds
  /// since its Step: they have passed for what was sounding already, and not for what begins now.
  void Present(double late = 0);
  /// Holds the sound while the application is paused and no frames run.
  void SetSuspended(bool suspended);

  double Now() const { return now; }
  /// Nothing can be heard.
  bool IsQuiet() const { return audible.empty(); }
  /// Where voices with a reach are heard from: the middle of the screen.
  void SetListener(glm::vec2 place) { listener = place; }

 private:
  friend class Voice;
  void Add(Voice& voice);
  void Remove(Voice& voice);
  std::uint64_t NextTake() { return ++takes; }

  std::unique_ptr<Speaker> speaker;
  std::vector<Voice*> audible;
  double now = 0;
  std::uint64_t takes = 0, presented = 0;  // the last take that was begun, and that was heard
  glm::vec2 listener{0};
};

}  // namespace engine
