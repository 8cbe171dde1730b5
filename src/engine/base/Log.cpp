/*
 * Collects log lines from any thread in one sink. Write shortens the text, echoes it to standard
 * error if the switches allow it, and queues it while there are listeners; Deliver later hands the
 * queue to them. The mutex guards the queue and keeps echoed lines in the same order, while the
 * listener list has no lock and belongs to the main thread.
 */
#include "engine/base/Log.h"

#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <utility>
#include <vector>

namespace engine::log {
namespace {

struct Sink {
  std::mutex mutex;
  std::vector<LogEntry> waiting;
  std::vector<std::pair<int, Listener>> listeners;  // main thread only
  int lastId = 0;
  std::atomic<bool> echo{true}, echoMessages{false};
  // Tells Write on other threads whether to queue lines, without a look at the listener list.
  std::atomic<bool> heard{false};
};

Sink& TheSink() {
  static Sink sink;
  return sink;
}

const char* Mark(Severity severity) {
  switch (severity) {
    case Severity::Error: return "error: ";
    case Severity::Assert: return "assert: ";
    case Severity::Warning: return "warning: ";
    case Severity::Exception: return "exception: ";
    case Severity::Message: break;
  }
  return "";
}

/// Removes the path of the home folder, because it contains the user's name, and users send the log to others.
std::string WithoutHome(std::string text) {
  static const std::string home = [] {
    const char* folder = std::getenv("HOME");
    return std::string(folder ? folder : "");
  }();
  // An empty home would match everywhere without end, and a home of / would turn every slash into
  // a tilde.
  if (home.size() < 2) return text;
  for (auto at = text.find(home); at != std::string::npos; at = text.find(home, at)) text.replace(at, home.size(), "~");
  return text;
}

/// Lines may contain colour tags: "<color=orange>ZMBase</color>: …". A terminal shows it with its own colours.
std::string Painted(std::string text) {
  static const bool isTerminal = isatty(STDERR_FILENO);
  if (!isTerminal || text.find("<color=") == std::string::npos) return text;
  constexpr std::pair<std::string_view, std::string_view> kCodes[] = {
      {"</color>", "\033[39m"},        {"<color=red>", "\033[31m"},     {"<color=green>", "\033[32m"},
      {"<color=orange>", "\033[33m"},  {"<color=yellow>", "\033[93m"},  {"<color=brown>", "\033[33m"},
      {"<color=#1E90FF>", "\033[34m"}, {"<color=magenta>", "\033[35m"}, {"<color=cyan>", "\033[36m"},
      {"<color=teal>", "\033[36m"},    {"<color=grey>", "\033[90m"},
  };
  // Tags missing from the table stay in the text as they are.
  for (const auto& [tag, code] : kCodes) {
    for (auto at = text.find(tag); at != std::string::npos; at = text.find(tag, at)) text.replace(at, tag.size(), code);
  }
  return text;
}

}  // namespace

void Write(Severity severity, std::string text, std::string trace) {
  text = WithoutHome(std::move(text));
  Sink& sink = TheSink();
  std::lock_guard lock(sink.mutex);
  if (sink.echo && (sink.echoMessages || severity != Severity::Message)) {
    std::fprintf(stderr, "%s%s%s%s%s\n", Mark(severity), Painted(text).c_str(), trace.empty() ? "" : " [",
                 trace.c_str(), trace.empty() ? "" : "]");
  }
  // Comes last because it moves away the text and trace that the echo reads.
  if (sink.heard) sink.waiting.push_back({severity, std::move(text), std::move(trace)});
}

int AddListener(Listener listener) {
  Sink& sink = TheSink();
  // Numbers start at 1 and count up, so the number of a removed listener doesn't pass to a newer
  // one.
  sink.listeners.emplace_back(++sink.lastId, std::move(listener));
  sink.heard = true;
  return sink.lastId;
}

void RemoveListener(int id) {
  Sink& sink = TheSink();
  std::erase_if(sink.listeners, [id](const auto& entry) { return entry.first == id; });
  sink.heard = !sink.listeners.empty();
}

void Deliver() {
  Sink& sink = TheSink();
  std::vector<LogEntry> lines;
  {
    // Swapping under a short lock leaves the mutex free during the calls, so a listener may itself
    // call Write; its line waits for the next Deliver.
    std::lock_guard lock(sink.mutex);
    lines.swap(sink.waiting);
  }
  for (const LogEntry& line : lines) {
    // A listener may add or remove listeners.
    for (const auto& [id, listener] : std::vector(sink.listeners)) listener(line);
  }
}

void SetEcho(bool on) { TheSink().echo = on; }
void SetEchoMessages(bool on) { TheSink().echoMessages = on; }
bool EchoesMessages() { return TheSink().echoMessages; }

}  // namespace engine::log
