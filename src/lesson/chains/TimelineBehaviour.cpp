#include "lesson/chains/TimelineBehaviour.h"

namespace ZM::LK::Core {

void TimelineBehaviour::TimelineStart(const std::string& eventName, const std::string& eventParam) {
  if (CanPlay()) OnStart(eventName, eventParam);
}
void TimelineBehaviour::TimelineEvaluate(const std::string& eventName, const std::string& eventParam, float lerp) {
  if (CanPlay()) OnEvaluate(eventName, eventParam, lerp);
}
void TimelineBehaviour::TimelineEnd(const std::string& eventName, const std::string& eventParam) {
  if (CanPlay()) OnEnd(eventName, eventParam);
}
void TimelineBehaviour::TimelinePause() {
  if (CanPlay()) OnTimelinePause();
}
void TimelineBehaviour::TimelineResume() {
  if (CanPlay()) OnTimelineResume();
}

}  // namespace ZM::LK::Core
