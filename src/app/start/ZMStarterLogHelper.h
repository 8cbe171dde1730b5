#pragma once

#include "common/log/ZMLogger.h"

namespace Inkleaf::ZMStarterLogHelper {

inline constexpr auto LogTag = "<color=magenta>ZMStarter</color>";

inline void Log(LogText message) { ZMLogger::Log(LogTag, message); }
inline void LogError(LogText message) { ZMLogger::LogError(LogTag, message); }

}  // namespace Inkleaf::ZMStarterLogHelper
