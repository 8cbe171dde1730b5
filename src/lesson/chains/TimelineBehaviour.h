#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace ZM::LK::Core {

/// The base of all components in a lesson's scene that receive events from timelines. Callers use the Timeline…
/// methods; subclasses override the On… methods.
class TimelineBehaviour : public engine::Component {
 public:
  enum class TriggerType { Runtime, Editor, Both };
  TriggerType timelineTriggerType = TriggerType::Runtime;

  bool CanPlay() const { return timelineTriggerType != TriggerType::Editor; }
  void TimelineStart(const std::string& eventName, const std::string& eventParam);
  void TimelineEvaluate(const std::string& eventName, const std::string& eventParam, float lerp);
  void TimelineEnd(const std::string& eventName, const std::string& eventParam);
  void TimelinePause();
  void TimelineResume();

  virtual void OnEvaluate(const std::string&, const std::string&, float) {}
  virtual void OnStart(const std::string&, const std::string&) {}
  virtual void OnEnd(const std::string&, const std::string&) {}
  // The name OnPause is taken: it is called when the application is paused.
  virtual void OnTimelinePause() {}
  virtual void OnTimelineResume() {}
};
ENGINE_DESCRIBE_ENUM(TimelineBehaviour::TriggerType, Runtime, Editor, Both)
ENGINE_DESCRIBE(TimelineBehaviour, (engine::Component), (timelineTriggerType))

}  // namespace ZM::LK::Core
