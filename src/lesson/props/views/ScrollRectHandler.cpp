#include "lesson/props/views/ScrollRectHandler.h"

#include "analytics/LKAnalytics.h"

namespace Inkleaf {

void ScrollRectHandler::OnFixedStep() {
  const float velocity = scrollRect->Velocity().x;
  if (std::exchange(wasDragged, scrollRect->IsDragged()) && !wasDragged) {
    LKAnalytics::RecordSwipe(velocity >= 0 ? LKAnalytics::SwipeDirection::R : LKAnalytics::SwipeDirection::L);
  }
  const bool moves = std::abs(velocity) > threshold + 0.01f;  // a list never quite stands still by itself
  if (scrollState == ScrollState::Move && !moves) LKAnalytics::LogLessonsSwipe();
  scrollState = moves ? ScrollState::Move : ScrollState::Static;
}

}  // namespace Inkleaf
