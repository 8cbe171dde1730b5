#pragma once

#include <string>

/// Reports how long films take from opening until they play. Only one film is measured at a time.
namespace Inkleaf::ZMVideoPlayerAnalytics {

void LogVideoStartLoading(const std::string& videoUrl, bool isHlsStream);
/// errorCode is 0 if the film plays. Sends nothing for an address that isn't being measured.
void LogVideoFinishedLoading(const std::string& videoUrl, int errorCode);
/// Returns a range such as "3s - 6s".
std::string GetDurationSegment(float duration);

}  // namespace Inkleaf::ZMVideoPlayerAnalytics
