#pragma once

#include "lesson/stage/chains/TimelineBehaviour.h"
#include "lesson/stage/service/LessonUtils.h"

#include <string>

namespace ZM::LK::Core {

/// What a group of activities has in its hand of the stage.
class LessonUtilsHolder : public TimelineBehaviour {
 public:
  LessonUtils* Utils() const { return utils.Get(); }
  void SetUtils(LessonUtils* stage) { utils = stage; }
  /// By the name of a LessonBackgroundType. Does nothing without a stage, and throws where no background is called so.
  void ChangeBackground(const std::string& type);

 private:
  engine::Ref<LessonUtils> utils;
};
ENGINE_DESCRIBE(LessonUtilsHolder, (TimelineBehaviour), (ChangeBackground))

}  // namespace ZM::LK::Core
