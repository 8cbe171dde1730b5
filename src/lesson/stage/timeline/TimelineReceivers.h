#pragma once

#include "engine/scene/Looks.h"
#include "engine/timeline/PlayableDirector.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "sound/SoundPlayer.h"

// Receivers for the events of an LKMonoPlayableTrack, besides the stage and the steps of chains.

namespace ZM::LK::Core {

/// Starts frame animations when an event starts, and sets the opacity of pictures to the event's value.
class TimelineSVGAnimator : public TimelineBehaviour {
 public:
  std::vector<engine::Ref<SVGAnimator>> animators;
  std::vector<engine::Ref<engine::Tinted>> renders;

  void OnStart(const std::string& eventName, const std::string& eventParam) override;
  void OnEvaluate(const std::string& eventName, const std::string& eventParam, float lerp) override;
};
ENGINE_DESCRIBE(TimelineSVGAnimator, (TimelineBehaviour), (animators, renders))

/// Receives the events "PlaySound" and "StopSound".
class TimelineSoundPlayer : public TimelineBehaviour {
 public:
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;

  void OnCreated() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;
};
ENGINE_DESCRIBE(TimelineSoundPlayer, (TimelineBehaviour), (soundPlayer))

/// Moves, turns and scales its object from startTransform to endTransform, by the event's value.
class TimelineTransformHelper : public TimelineBehaviour {
 public:
  engine::Ref<engine::SceneObject> startTransform, endTransform;

  void OnEvaluate(const std::string& eventName, const std::string& eventParam, float lerp) override;
};
ENGINE_DESCRIBE(TimelineTransformHelper, (TimelineBehaviour), (startTransform, endTransform))

/// Starts, pauses or resumes a timeline, as a step of a chain or on an event. The step finishes when the timeline has
/// ended.
class TimeLineController : public InteractBehaviourTrigger {
 public:
  static constexpr const char* StopTimeLine = "StopTimeLine";
  static constexpr const char* StartTimeLine = "StartTimeLine";
  static constexpr const char* ToogleTimeLine = "ToogleTimeLine";

  std::string timeLineActionType;
  engine::Ref<engine::PlayableDirector> playableDirector;

  /// Commands other than the three above are ignored.
  void controlTimeline(const std::string& command);

  void DoInitialize() override;
  void DoMyInteractLogic() override;
  void OnStart(const std::string&, const std::string& eventParam) override { controlTimeline(eventParam); }

 private:
  bool listening = false;
};
ENGINE_DESCRIBE(TimeLineController, (InteractBehaviourTrigger), (timeLineActionType, playableDirector, controlTimeline))

}  // namespace ZM::LK::Core
