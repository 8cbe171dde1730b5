#pragma once

#include "content/progress/LKProgressDataManager.h"

#include <optional>

namespace Inkleaf {

/// The result of a question of the current task, without stars or voice. It lasted from the given Time::UnscaledNow
/// until now; that clock stops while the application is in the background.
::LK::Core::LKCourseExerciseData MakeExerciseRecord(int questionIndex, std::optional<double> startTime);

}  // namespace Inkleaf
