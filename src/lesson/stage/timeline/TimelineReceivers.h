#pragma once

#include "engine/scene/Looks.h"
#include "engine/timeline/PlayableDirector.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "sound/SoundPlayer.h"

// What an LKMonoPlayableTrack may be bound to, beside the stage and the steps of chains.

namespace ZM::LK::Core {

/// Sets flip-books going at the start, and fades pictures by the value.
class TimelineSVGAnimator : public TimelineBehaviour {
 public:
  std::vector<engine::Ref<SVGAnimator>> animators;
  std::vector<engine::Ref<engine::Tinted>> renders;

  void OnStart(const std::string& eventName, const std::string& eventParam) override;
  void OnEvaluate(const std::string& eventName, const std::string& eventParam, float lerp) override;
};
ENGINE_DESCRIBE(TimelineSVGAnimator, (TimelineBehaviour), (animators, renders))

/// Takes "PlaySound" and "StopSound".
class TimelineSoundPlayer : public TimelineBehaviour {
 public:
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;

  void OnCreated() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;
};
ENGINE_DESCRIBE(TimelineSoundPlayer, (TimelineBehaviour), (soundPlayer))

/// Leads its object from one place, turn and size to another by the value.
class TimelineTransformHelper : public TimelineBehaviour {
 public:
  engine::Ref<engine::SceneObject> startTransform, endTransform;

  void OnEvaluate(const std::string& eventName, const std::string& eventParam, float lerp) override;
};
ENGINE_DESCRIBE(TimelineTransformHelper, (TimelineBehaviour), (startTransform, endTransform))

/// Starts, halts or resumes a timeline, as a step of a chain or at an event's word. The step finishes when the timeline
/// has stopped for good.
class TimeLineController : public InteractBehaviourTrigger {
 public:
  static constexpr const char* StopTimeLine = "StopTimeLine";
  static constexpr const char* StartTimeLine = "StartTimeLine";
  static constexpr const char* ToogleTimeLine = "ToogleTimeLine";

  std::string timeLineActionType;
  engine::Ref<engine::PlayableDirector> playableDirector;

  /// Other words than the three above are ignored.
  void controlTimeline(const std::string& command);

  void DoInitialize() override;
  void DoMyInteractLogic() override;
  void OnStart(const std::string&, const std::string& eventParam) override { controlTimeline(eventParam); }

 private:
  bool listening = false;
};
ENGINE_DESCRIBE(TimeLineController, (InteractBehaviourTrigger), (timeLineActionType, playableDirector, controlTimeline))

}  // namespace ZM::LK::Core
