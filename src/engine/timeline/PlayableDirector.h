#pragma once

#include "engine/fields/Describe.h"
#include "engine/fields/WiredEvent.h"
#include "engine/scene/Component.h"

#include <vector>

namespace engine {

class TimelineTrack;

/// Plays a timeline: the tracks on the same object, in their order.
///
///     "PlayableDirector": { "playOnStart": true, "stopped": "Door:Lock" },
///     "ActivationTrack": { "binding": "Bird", "clips": [[0.5, 2]] },
///     "AnimationTrack": { "clips": [{ "start": 1, "clip": "door/Open" }] }
class PlayableDirector : public Component {
 public:
  enum class Ending { Stop, Hold, Loop };

  bool playOnStart = false;
  float length = 0;  // default: up to the end of the last clip
  Ending ending = Ending::Stop;
  /// Raised at its end, and when it is stopped or disabled while it plays.
  WiredEvent<PlayableDirector&> stopped;

  /// Plays at speed 1 from the current position, which is the beginning unless it was changed.
  void Play();
  /// Stops and goes back to the beginning.
  void Stop();
  /// True from Play until it has stopped, also at speed 0.
  bool IsPlaying() const { return playing; }

  float Speed() const { return speed; }
  /// 0 pauses: the tracks are notified, and no clip is played.
  void SetSpeed(float to);
  double PlaybackTime() const { return time; }
  /// Jumps: the clips on the way are not played.
  void SetPlaybackTime(double seconds);
  float Duration() const;

  void OnCreated() override;
  void OnStarted() override;
  void OnDisabled() override { Stop(); }

 private:
  friend class Timelines;
  void Step(float seconds);
  /// Calls all tracks. Returns false if one of them has stopped or restarted the timeline.
  template <class F>
  bool TellTracks(F call);

  std::vector<Ref<TimelineTrack>> tracks;
  double time = 0;
  float speed = 1, duration = 0;
  bool playing = false;
  int turn = 0;  // counts starts and stops
};
ENGINE_DESCRIBE_ENUM(PlayableDirector::Ending, Stop, Hold, Loop)
ENGINE_DESCRIBE(PlayableDirector, (Component), (playOnStart, length, ending, stopped, Play, Stop, SetSpeed))

}  // namespace engine
