#pragma once

#include "content/progress/LKProgressDataManager.h"

#include <optional>

namespace Inkleaf {

/// Returns the record of a question of the current task, without stars or voice. `startTime` is the Time::UnscaledNow
/// at which the question began; that clock stops while the application is in the background.
::LK::Core::LKCourseExerciseData MakeExerciseRecord(int questionIndex, std::optional<double> startTime);

/// Passes over the current question, whose exercise can't be played. The next ones keep their ids. If it is the last of
/// its task, the task is finished without it.
void PassOverQuestion();

}  // namespace Inkleaf
