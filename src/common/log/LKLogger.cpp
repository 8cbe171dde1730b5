#include "common/log/LKLogger.h"

namespace Inkleaf {

void LKLogger::Log(LogText message, std::string_view color) {
  ZMLogger::Log(fmt::format("<color={}>Inkleaf: {}</color>", color, message.text));
}
void LKLogger::LogError(LogText message, std::string_view color) {
  ZMLogger::LogError(fmt::format("<color={}>Inkleaf:</color>", color),
                     fmt::format("<color=red>{}</color>", message.text));
}

void LKLogger::Log(LogText tag, LogText message, const engine::Owner* context) { ZMLogger::Log(tag, message, context); }
void LKLogger::LogError(LogText tag, LogText message, const engine::Owner* context) {
  ZMLogger::LogError(tag, message, context);
}
void LKLogger::LogWarning(LogText tag, LogText message) { ZMLogger::LogWarning(tag, message); }
void LKLogger::LogException(const std::exception& exception) { ZMLogger::LogException(exception); }

}  // namespace Inkleaf
