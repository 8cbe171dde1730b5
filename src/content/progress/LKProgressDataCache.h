#pragma once

#include "content/progress/ProgressRecords.h"

#include <map>

namespace Inkleaf {

/// Records of progress that were downloaded, by id.
struct LKProgressDataCache {
  std::map<std::string, ::LK::Core::ResponseSemesterStarInfo> starInfoDic;
  std::map<std::string, ::LK::Core::LKCourseProgressData> courseProgressDataCacheDic;
  std::map<std::string, ::LK::Core::LKReportData> reportDataDic;

  bool HasCourseProgressDataCache(const std::string& courseId) const {
    return courseProgressDataCacheDic.contains(courseId);
  }
  const ::LK::Core::LKCourseProgressData* GetCachedCourseProgressData(const std::string& courseId) const {
    return HasCourseProgressDataCache(courseId) ? &courseProgressDataCacheDic.at(courseId) : nullptr;
  }
};

}  // namespace Inkleaf
