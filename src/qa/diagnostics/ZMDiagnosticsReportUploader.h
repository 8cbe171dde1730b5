#pragma once

#include "engine/ui/Text.h"
#include "engine/web/WebClient.h"
#include "qa/diagnostics/IProvideDiagnostics.h"

namespace Inkleaf {

/// Sends one report, and shows how far that is.
class ZMDiagnosticsReportUploader : public engine::Component {
 public:
  using Completion = engine::Callback<bool, const std::string&>;  // success, and the report's id

  engine::Ref<engine::Text> progressText;

  void SendUserReport(const std::string& summary, const std::vector<ZMDiagnosticsAttachment>& attachments,
                      Completion completion);
  /// The date, the time and three digits at random: 15 in all.
  static std::string MakeReportId();

  void OnCreated() override;

 private:
  engine::Routine Upload(engine::WebRequest request, std::string reportId, Completion completion);
};
ENGINE_DESCRIBE(ZMDiagnosticsReportUploader, (engine::Component), (progressText))

}  // namespace Inkleaf
