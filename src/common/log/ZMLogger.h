#pragma once

#include "engine/base/Log.h"
#include "engine/base/Owner.h"
#include "engine/base/TypeName.h"

#include <exception>
#include <string>
#include <string_view>

namespace ZM {

using engine::Severity;

/// The text of a line. A missing text is written as "Null".
struct LogText {
  LogText(const char* text) : text(text ? text : "Null") {}
  LogText(const std::string& text) : text(text) {}
  LogText(std::string_view text) : text(text) {}
  std::string_view text;
};

/// The log of the whole application. It is enabled at the start; after the first Disable it stays enabled only while
/// another owner needs it. Callers pass their class name as the tag, plain or in colour markup:
/// "<color=orange>ZMBase</color>". Any thread may write. Scripted runs get the errors even while it is disabled.
struct ZMLogger {
  /// Check this before you build a long text only for the log.
  static bool IsEnabled();

  /// Owners are classes: Enable<ZMBaseTestMode>().
  template <class T>
  static void Enable() {
    Enable(engine::TypeName<T>());
  }
  template <class T>
  static void Disable() {
    Disable(engine::TypeName<T>());
  }
  static void Enable(std::string_view ownerType);
  static void Disable(std::string_view ownerType);

  // The context is the object that the line is about. It is passed on with the line and doesn't change the text.
  static void Log(LogText message);
  static void Log(LogText tag, LogText message, const engine::Owner* context = nullptr);
  static void Log(Severity logType, LogText message, const engine::Owner* context = nullptr);
  static void Log(Severity logType, LogText tag, LogText message, const engine::Owner* context = nullptr);
  static void LogError(LogText tag, LogText message, const engine::Owner* context = nullptr);
  static void LogWarning(LogText tag, LogText message, const engine::Owner* context = nullptr);
  static void LogException(const std::exception& exception, const engine::Owner* context = nullptr);
};

}  // namespace ZM

namespace Inkleaf {
using ZM::LogText;
using ZM::ZMLogger;
}  // namespace Inkleaf
