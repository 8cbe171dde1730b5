#pragma once

#include "engine/base/Log.h"
#include "qa/diagnostics/IProvideDiagnostics.h"

#include <deque>
#include <memory>

namespace Inkleaf {

/// Keeps the newest lines of the log. Of a line that is repeated on and on it keeps six.
class ZMDiagnosticsLogCacher {
 public:
  explicit ZMDiagnosticsLogCacher(std::size_t capacity);
  ~ZMDiagnosticsLogCacher();
  ZMDiagnosticsLogCacher(const ZMDiagnosticsLogCacher&) = delete;

  const std::deque<std::string>& Entries() const { return entries; }

 private:
  void Take(const engine::LogEntry& line);

  std::size_t capacity;
  std::deque<std::string> entries;
  int repeats = 0;  // of the last one
  int listener;
};

/// The recent log, with a few lines on the application and the family's account.
class DebugLogDiagnosticsProvider : public IProvideDiagnostics {
 public:
  static constexpr std::size_t LogCapacity = 750;

  void StartDiagnose() override { logCacher = std::make_unique<ZMDiagnosticsLogCacher>(LogCapacity); }
  std::optional<ZMDiagnosticsAttachment> ProvideDiagnostics() override;
  void Dispose() override { logCacher.reset(); }

  /// Application, date, identifier and version.
  static std::string Header();
  /// The account's record, with all texts emptied that may tell who somebody is, or open the account.
  static std::string WithoutPersons(const std::string& profile);

 private:
  std::unique_ptr<ZMDiagnosticsLogCacher> logCacher;
};

}  // namespace Inkleaf
