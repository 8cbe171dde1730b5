#pragma once

#include "content/catalogue/CourseInfo.h"
#include "content/progress/ProgressRecords.h"

namespace Inkleaf {

/// The report of a day, or of the week that it ends, from what the device has kept while nobody was signed in.
/// `sample` gives what the catalogue doesn't know: the ability, and for the day to which `voiceIds` belong the
/// questions that were answered aloud in these exercises.
::LK::Core::LKReportData MakeLocalReport(const ::LK::Core::CourseInfo& course, ::LK::Core::LKReportData sample,
                                         const std::vector<std::string>& voiceIds);

}  // namespace Inkleaf
