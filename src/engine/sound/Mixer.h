#pragma once

#include "engine/sound/Voice.h"

namespace engine {

class Speaker;

/// Keeps the clock for all voices, and passes the audible ones to the speaker.
class Mixer {
 public:
  Mixer();
  ~Mixer();
  /// Without a speaker, which is the default, everything works the same but is silent.
  void SetSpeaker(std::unique_ptr<Speaker> speaker);

  /// Advances the clock. Called at the start of a frame.
  void Step(double seconds);
  /// Called at the end of a frame: passes everything that it has started, stopped and changed to the speaker. `late` is
  /// the time since Step; sounds that were already playing have advanced by it, new ones haven't.
  void Present(double late = 0);
  /// Holds the sound while the application is paused and no frames run.
  void SetSuspended(bool suspended);

  /// Makes everything that isn't spoken quieter, as speech does. Lasts as long as this is called in each frame.
  void Hush();

  double Now() const { return now; }
  /// Whether nothing can be heard.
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
  float besideSpeech = 1;  // how loud everything is that isn't spoken
};

}  // namespace engine
