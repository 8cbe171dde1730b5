#pragma once

#include "content/progress/LKProgressDataManager.h"

#include <optional>

namespace Inkleaf {

/// The result of a question of the current task, without stars or voice. It has lasted from that Time::UnscaledNow
/// until now: that clock stands while the application is in the background, where nobody learns.
::LK::Core::LKCourseExerciseData MakeExerciseRecord(int questionIndex, std::optional<double> startTime);

}  // namespace Inkleaf
