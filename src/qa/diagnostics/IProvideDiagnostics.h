#pragma once

#include <optional>
#include <string>

namespace Inkleaf {

/// A file that is attached to a report.
struct ZMDiagnosticsAttachment {
  std::string Name, Data, DataType;  // "logs.txt", its bytes, "text/plain"
};

/// Collects data for a diagnostics report.
class IProvideDiagnostics {
 public:
  virtual ~IProvideDiagnostics() = default;
  virtual void StartDiagnose() = 0;
  /// Returns everything that was collected. Called again if sending the report has failed.
  virtual std::optional<ZMDiagnosticsAttachment> ProvideDiagnostics() = 0;
  /// Stops collecting, and deletes the data.
  virtual void Dispose() = 0;
};

}  // namespace Inkleaf
