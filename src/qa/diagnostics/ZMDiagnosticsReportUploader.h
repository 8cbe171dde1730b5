#pragma once

#include "engine/ui/Text.h"
#include "engine/web/WebClient.h"
#include "qa/diagnostics/IProvideDiagnostics.h"

namespace Inkleaf {

/// Sends one report and shows the progress.
class ZMDiagnosticsReportUploader : public engine::Component {
 public:
  using Completion = engine::Callback<bool, const std::string&>;  // whether the upload succeeded, and the report's id

  engine::Ref<engine::Text> progressText;

  void SendUserReport(const std::string& summary, const std::vector<ZMDiagnosticsAttachment>& attachments,
                      Completion completion);
  /// Returns 15 digits: the date, the time and a random number.
  static std::string MakeReportId();

  void OnCreated() override;

 private:
  engine::Routine Upload(engine::WebRequest request, std::string reportId, Completion completion);
};
ENGINE_DESCRIBE(ZMDiagnosticsReportUploader, (engine::Component), (progressText))

}  // namespace Inkleaf
