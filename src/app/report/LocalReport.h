#pragma once

#include "content/catalogue/CourseInfo.h"
#include "content/progress/ProgressRecords.h"

namespace Inkleaf {

/// Makes a guest's report from the results that are stored on the device: for a day, or for the whole week if the day
/// is the week's last. `sample` has the texts that the catalogue lacks: the ability, and for the day of the exercises
/// `voiceIds` the questions that were answered aloud.
::LK::Core::LKReportData MakeLocalReport(const ::LK::Core::CourseInfo& course, ::LK::Core::LKReportData sample,
                                         const std::vector<std::string>& voiceIds);

}  // namespace Inkleaf
