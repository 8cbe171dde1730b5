#pragma once

#include "analytics/LearningPosition.h"

namespace LK::Core {

/// Provides the child's position in the course for analytics.
class CoursePosition : public Inkleaf::ILearningPosition {
 public:
  std::optional<std::string> CourseId() const override;
  std::optional<std::string> TaskId() const override;
  bool IsReportTask() const override;
  int QuestionIndex() const override;
  bool IsFirstCourseFinished(int semesterIndex) const override;
};
ENGINE_DESCRIBE(CoursePosition, (Inkleaf::ILearningPosition), ())

}  // namespace LK::Core
