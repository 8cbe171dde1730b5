#pragma once

#include "engine/base/Log.h"
#include "qa/diagnostics/IProvideDiagnostics.h"

#include <deque>
#include <memory>

namespace Inkleaf {

/// Stores the newest lines of the log. Stores at most six of a line that is repeated without interruption.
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
  int repeats = 0;  // how often the last line was repeated
  int listener;
};

/// Provides the recent log, with some information about the application and the family's account.
class DebugLogDiagnosticsProvider : public IProvideDiagnostics {
 public:
  static constexpr std::size_t LogCapacity = 750;

  void StartDiagnose() override { logCacher = std::make_unique<ZMDiagnosticsLogCacher>(LogCapacity); }
  std::optional<ZMDiagnosticsAttachment> ProvideDiagnostics() override;
  void Dispose() override { logCacher.reset(); }

  /// Returns the application's name, identifier and version, and the date.
  static std::string Header();
  /// Returns the account's record without personal data and secrets: all texts but a few harmless ones are emptied.
  static std::string WithoutPersons(const std::string& profile);

 private:
  std::unique_ptr<ZMDiagnosticsLogCacher> logCacher;
};

}  // namespace Inkleaf
