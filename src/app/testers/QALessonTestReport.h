#pragma once

#include "engine/base/Log.h"

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace Inkleaf {

/// What happened while a day was run through: the phases with their notes, and every warning and error that was logged.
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
  /// The phase to which new lines belong.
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
  std::vector<std::pair<std::string, std::vector<std::string>>> runtimeErrors;  // lines by phase, as they first came
  double startedAt = 0;
  int listener = 0;
};

}  // namespace Inkleaf
