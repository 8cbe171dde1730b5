#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace ZM::LK::Core {

/// Whatever in a lesson's scene takes calls of timelines. Callers use the Timeline… entries; who derives
/// from this overrides the On… operations.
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
  // OnPause is the application's.
  virtual void OnTimelinePause() {}
  virtual void OnTimelineResume() {}
};
ENGINE_DESCRIBE_ENUM(TimelineBehaviour::TriggerType, Runtime, Editor, Both)
ENGINE_DESCRIBE(TimelineBehaviour, (engine::Component), (timelineTriggerType))

}  // namespace ZM::LK::Core
