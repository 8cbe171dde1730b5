#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

#include <optional>
#include <string>

namespace Inkleaf {

/// The child's position in the course, for events that contain it. The catalogue registers the class that provides
/// it.
class ILearningPosition : public engine::Owner {
 public:
  virtual std::optional<std::string> CourseId() const { return std::nullopt; }
  virtual std::optional<std::string> TaskId() const { return std::nullopt; }
  virtual bool IsReportTask() const { return false; }
  virtual int QuestionIndex() const { return 0; }
  /// Returns whether the semester's first course is finished; false if the catalogue doesn't have it.
  virtual bool IsFirstCourseFinished(int /*semesterIndex*/) const { return false; }
};
ENGINE_DESCRIBE(ILearningPosition, (engine::Owner), ())

struct LearningPosition : ZM::Base::ZMBaseProxyManager<LearningPosition, ILearningPosition> {};

}  // namespace Inkleaf
