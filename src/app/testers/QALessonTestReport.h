#pragma once

#include "engine/base/Log.h"

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace Inkleaf {

/// The report of a test run through a day: its phases with notes, and all warnings and errors that were logged.
class QALessonTestReport {
 public:
  QALessonTestReport() = default;
  ~QALessonTestReport() { StopListening(); }
  QALessonTestReport(const QALessonTestReport&) = delete;

  void StartTestReport(std::string lessonId);
  /// Writes it to the log and into the folder of reports.
  void StopTestReport();
  bool IsRunning() const { return listener != 0; }

  void ReportBundleLoadResult(bool success);
  /// Sets the phase to which new lines are added.
  void SetState(std::string state) { currentState = std::move(state); }
  void AddLog(std::string line);
  std::string ToString() const;

  static std::filesystem::path LogFolderPath();

 private:
  double Elapsed() const;
  void StopListening();

  std::string lessonId, currentState;
  bool assetBundleLoaded = false;
  float assetBundleLoadTime = 0, testDuration = 0;
  // lines by phase, in the order of their first line
  std::vector<std::pair<std::string, std::vector<std::string>>> runtimeErrors;
  double startedAt = 0;
  int listener = 0;
};

}  // namespace Inkleaf
