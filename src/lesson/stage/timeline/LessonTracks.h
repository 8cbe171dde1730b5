#pragma once

#include "engine/animation/Curve.h"
#include "engine/timeline/Track.h"
#include "lesson/chains/TimelineBehaviour.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/stage/timeline/IGTimelineEvent.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Core {

enum class IGTimelineTriggerType {
  OnStart,  // sends the start and the end
  OnEvaluate,
  All,
};
ENGINE_DESCRIBE_ENUM(IGTimelineTriggerType, OnStart, OnEvaluate, All)

/// An example: { "start": 1, "Type": "PlayZumoAnimation", "EventParam": "Wave" }
struct LKMonoPlayableClip : engine::TimelineClip {
  IGTimelineTriggerType triggerType = IGTimelineTriggerType::All;
  IGTimelineEvent Type = IGTimelineEvent::PlaySound;
  std::string EventName = "event name";  // for the type Other
  std::string EventParam;
  engine::Curve curve{{{0, 0, 1, 1}, {1, 1, 1, 1}}};  // turns the clip's progress into the value that is sent

  bool started = false;  // in this play
};
ENGINE_DESCRIBE(LKMonoPlayableClip, (engine::TimelineClip), (triggerType, Type, EventName, EventParam, curve))

/// Sends named events to its binding: a start, a value in each frame, and an end.
class LKMonoPlayableTrack : public engine::Track<LKMonoPlayableClip> {
 public:
  engine::Ref<TimelineBehaviour> binding;

 private:
  void Process(LKMonoPlayableClip& clip, float time, float progress) override;
  void OnGraphPause() override;
  void OnGraphResume() override;
};
ENGINE_DESCRIBE(LKMonoPlayableTrack, (engine::Track<LKMonoPlayableClip>), (binding))

/// A line of text whose beginning is coloured as read.
struct ShowsLyrics {
  virtual ~ShowsLyrics() = default;
  virtual void RefreshView(int index) = 0;
};

struct LyricsDisplayerClip : engine::TimelineClip {
  int startIndex = 0, endIndex = 0;  // how many characters are coloured as read at the clip's start and end
};
ENGINE_DESCRIBE(LyricsDisplayerClip, (engine::TimelineClip), (startIndex, endIndex))

class LyricsDisplayerTrack : public engine::Track<LyricsDisplayerClip> {
 public:
  engine::Ref<ShowsLyrics> binding;

 private:
  void Process(LyricsDisplayerClip& clip, float time, float progress) override;
};
ENGINE_DESCRIBE(LyricsDisplayerTrack, (engine::Track<LyricsDisplayerClip>), (binding))

struct SVGAnimatorClip : engine::TimelineClip {
  enum class TriggerType {
    ProcessFrame,  // the timeline chooses the picture, and the animation repeats
    OnGraphStart,  // the clip only starts the animator's first animation
  };
  engine::Asset<SVGFramesClip> svgFramesClip;  // also sets the clip's length; default: the animator's first
  TriggerType triggerType = TriggerType::ProcessFrame;
};
ENGINE_DESCRIBE_ENUM(SVGAnimatorClip::TriggerType, ProcessFrame, OnGraphStart)
ENGINE_DESCRIBE(SVGAnimatorClip, (engine::TimelineClip), (svgFramesClip, triggerType))

class SVGAnimatorTrack : public engine::Track<SVGAnimatorClip> {
 public:
  engine::Ref<SVGAnimator> binding;

 private:
  float LengthOf(const SVGAnimatorClip& clip) const override;
  void Enter(SVGAnimatorClip& clip) override;
  void Process(SVGAnimatorClip& clip, float time, float progress) override;
};
ENGINE_DESCRIBE(SVGAnimatorTrack, (engine::Track<SVGAnimatorClip>), (binding))

struct LKSoundPlayClip : engine::TimelineClip {
  engine::Asset<ZMCommon::SoundInfo> soundInfo;
};
ENGINE_DESCRIBE(LKSoundPlayClip, (engine::TimelineClip), (soundInfo))

/// Plays the sounds of all its clips when the timeline starts, whatever the start of each clip.
class LKSoundPlayTrack : public engine::Track<LKSoundPlayClip> {
 private:
  void OnGraphStart() override;
};
ENGINE_DESCRIBE(LKSoundPlayTrack, (engine::Track<LKSoundPlayClip>), ())

}  // namespace ZM::LK::Core
