#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>

namespace engine {

/// How loud a line of the log is. The numbers are the order in which consoles list them.
enum class Severity { Error = 0, Assert = 1, Warning = 2, Message = 3, Exception = 4 };

struct LogEntry {
  Severity severity = Severity::Message;
  std::string text;
  std::string trace;  // where it came from: the path of an object, or empty
};

/// The one sink for everything that the program says. Any thread may write;
/// listeners hear each line on the main thread, in order.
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
/// Whether plain messages do, beside what goes wrong.
void SetEchoMessages(bool on);
bool EchoesMessages();

}  // namespace log
}  // namespace engine
