#pragma once

#include <string>

/// Reports how long a film took from being opened to moving. One is measured at a time.
namespace Inkleaf::ZMVideoPlayerAnalytics {

void LogVideoStartLoading(const std::string& videoUrl, bool isHlsStream);
/// With 0 where it plays. Nothing is sent for another address, or a second time.
void LogVideoFinishedLoading(const std::string& videoUrl, int errorCode);
/// "3s - 6s"
std::string GetDurationSegment(float duration);

}  // namespace Inkleaf::ZMVideoPlayerAnalytics
