#include "app/testers/QALessonTestReport.h"

#include "common/log/LKLogger.h"
#include "engine/fields/Enum.h"
#include "engine/files/Files.h"
#include "engine/run/WallClock.h"
#include "engine/scene/Time.h"

#include <fmt/chrono.h>

#include <algorithm>
#include <cctype>
#include <limits>

namespace Inkleaf {

namespace {

/// Testers can type any text as the id. Only letters and digits are kept, so that the name is a valid file name for
/// QALogData.
std::string NameInFile(std::string id) {
  constexpr std::size_t kMost = 40;
  std::erase_if(id, [](unsigned char c) { return !std::isalnum(c); });
  return id.substr(0, kMost);
}

const char* NameOf(engine::Severity type) {
  constexpr const char* kNames[] = {"Error", "Assert", "Warning", "Log", "Exception"};
  return kNames[static_cast<int>(type)];
}

}  // namespace

std::filesystem::path QALessonTestReport::LogFolderPath() { return engine::Files::DataFolder() / "AutoRunnerReport"; }

void QALessonTestReport::StartTestReport(std::string id) {
  StopListening();
  lessonId = std::move(id);
  assetBundleLoaded = false;
  assetBundleLoadTime = std::numeric_limits<float>::max();
  runtimeErrors.clear();
  testDuration = 0;
  startedAt = engine::Time::Real();
  currentState = "Initializing";
  listener = engine::log::AddListener([this](const engine::LogEntry& line) {
    if (line.severity == engine::Severity::Message) return;
    AddLog(fmt::format("\t{}: {}", NameOf(line.severity), line.text));
  });
}

void QALessonTestReport::StopListening() {
  if (listener != 0) engine::log::RemoveListener(std::exchange(listener, 0));
}

double QALessonTestReport::Elapsed() const { return engine::Time::Real() - startedAt; }

void QALessonTestReport::StopTestReport() {
  if (!IsRunning()) return;
  engine::log::Deliver();  // so that the latest lines are included
  testDuration = static_cast<float>(Elapsed());
  StopListening();
  const std::string text = ToString();
  const auto file =
      LogFolderPath() / fmt::format("{}_{:%Y-%m-%d_%H-%M-%S}.txt", NameInFile(lessonId), engine::WallClock::Local());
  if (engine::Files::Write(file, text)) {
    LKLogger::Log("AutoRunner: Save log to local: " + file.filename().string());
  }
  LKLogger::LogError(text);
}

void QALessonTestReport::ReportBundleLoadResult(bool success) {
  assetBundleLoaded = success;
  assetBundleLoadTime = static_cast<float>(Elapsed());
}

void QALessonTestReport::AddLog(std::string line) {
  auto phase = std::ranges::find(runtimeErrors, currentState, &std::pair<std::string, std::vector<std::string>>::first);
  if (phase == runtimeErrors.end()) {
    runtimeErrors.emplace_back(currentState, std::vector<std::string>());
    phase = std::prev(runtimeErrors.end());
  }
  phase->second.push_back(std::move(line));
}

std::string QALessonTestReport::ToString() const {
  std::string text = fmt::format(
      "Test report for course: {}\nTotal test duration: {} seconds.\nAsset bundle loaded {} in {} seconds.\n"
      "Test flow and observations:\n",
      lessonId, testDuration, assetBundleLoaded ? "successful" : "with errors", assetBundleLoadTime);
  for (const auto& [phase, lines] : runtimeErrors) {
    text += phase + ":\n";
    std::string_view last;
    for (const std::string& line : lines) {
      if (line != last) text += "\t" + line + "\n";
      last = line;
    }
  }
  return text;
}

}  // namespace Inkleaf
