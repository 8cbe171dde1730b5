#pragma once

#include "engine/animation/Animator.h"
#include "engine/sound/AudioSource.h"
#include "engine/timeline/Track.h"

// The tracks that every timeline may have.

namespace engine {

/// Activates an object during the clips and deactivates it at all other times of the timeline. After a clip with `hold`
/// it stays active.
class ActivationTrack : public Track<TimelineClip> {
 public:
  Ref<SceneObject> binding;

 private:
  void OnPassed() override;
};
ENGINE_DESCRIBE(ActivationTrack, (Track<TimelineClip>), (binding))

struct AnimationTrackClip : TimelineClip {
  Asset<AnimationClip> clip;  // a path, or written in place
};
ENGINE_DESCRIBE(AnimationTrackClip, (TimelineClip), (clip))

/// Moves the parts of an object, one clip at a time. They keep the last pose, unless their Animator has a state to
/// go back to.
class AnimationTrack : public Track<AnimationTrackClip> {
 public:
  Ref<SceneObject> binding;  // default: the track's own object

  /// Shows how the timeline begins, before it plays.
  void ShowStart();

 private:
  float LengthOf(const AnimationTrackClip& clip) const override;
  void Process(AnimationTrackClip& clip, float time, float progress) override;
  void Leave(AnimationTrackClip& clip) override;
  Animator& BoundAnimator();
};
ENGINE_DESCRIBE(AnimationTrack, (Track<AnimationTrackClip>), (binding))

struct AudioTrackClip : TimelineClip {
  Asset<AudioClip> clip;
  float volume = 1;
  Ref<AudioSource> source;  // while it sounds
};
ENGINE_DESCRIBE(AudioTrackClip, (TimelineClip), (clip, volume))

/// Sounds, also several at once, which pause and stop with the timeline.
class AudioTrack : public Track<AudioTrackClip> {
 private:
  float LengthOf(const AudioTrackClip& clip) const override;
  void Enter(AudioTrackClip& clip) override;
  void Process(AudioTrackClip& clip, float time, float progress) override;
  void Leave(AudioTrackClip& clip) override;
  void OnGraphPause() override;
  void OnGraphResume() override;

  std::vector<Ref<AudioSource>> sources;  // those without a clip are free
};
ENGINE_DESCRIBE(AudioTrack, (Track<AudioTrackClip>), ())

}  // namespace engine
