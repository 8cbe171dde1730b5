#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>

namespace engine {

/// The kind of a log entry. Consoles list the kinds in the order of these numbers.
enum class Severity { Error = 0, Assert = 1, Warning = 2, Message = 3, Exception = 4 };

struct LogEntry {
  Severity severity = Severity::Message;
  std::string text;
  std::string trace;  // where it came from: the path of an object, or empty
};

/// Writes a line to the program's log. May be called from any thread; listeners get the lines on the main thread, in
/// order.
namespace log {

void Write(Severity severity, std::string text, std::string trace = {});

template <class... Args>
void Message(fmt::format_string<Args...> text, Args&&... args) {
  Write(Severity::Message, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void Warning(fmt::format_string<Args...> text, Args&&... args) {
  Write(Severity::Warning, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void Error(fmt::format_string<Args...> text, Args&&... args) {
  Write(Severity::Error, fmt::format(text, std::forward<Args>(args)...));
}

using Listener = std::function<void(const LogEntry&)>;
/// Returns a number for RemoveListener.
int AddListener(Listener listener);
void RemoveListener(int id);

/// Hands lines written by other threads to the listeners. Called between frames.
void Deliver();

/// Whether lines also go to the terminal (standard error).
void SetEcho(bool on);
/// Whether plain messages go to the terminal too, and not only warnings and errors.
void SetEchoMessages(bool on);
bool EchoesMessages();

}  // namespace log
}  // namespace engine
