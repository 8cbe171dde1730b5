#pragma once

#include <optional>
#include <string>

namespace Inkleaf {

/// A file of a report.
struct ZMDiagnosticsAttachment {
  std::string Name, Data, DataType;  // "logs.txt", its bytes, "text/plain"
};

/// A source of what a report tells.
class IProvideDiagnostics {
 public:
  virtual ~IProvideDiagnostics() = default;
  virtual void StartDiagnose() = 0;
  /// May be asked again, when a report didn't arrive: it answers with all that it has collected.
  virtual std::optional<ZMDiagnosticsAttachment> ProvideDiagnostics() = 0;
  /// Stops, and drops what it has collected.
  virtual void Dispose() = 0;
};

}  // namespace Inkleaf
