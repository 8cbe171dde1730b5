#pragma once

#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "framework/modules/IServiceImplementer.h"
#include "qa/diagnostics/IProvideDiagnostics.h"
#include "qa/diagnostics/ZMDiagnosticsOverlay.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <memory>
#include <vector>

namespace Inkleaf {

/// The button in the parents' centre that switches the diagnostics mode on, for the next start.
class ZMDiagnosticService : public engine::Owner, public ZM::Base::IServiceImplementer {
 public:
  ZMDiagnosticService();

  std::string ServiceName() const override { return "ZMDiagnostics"; }
  int ServiceOrder() const override { return 1000; }

 private:
  void Publish();
  void AskToEnable();
  /// Shows one warning after another. The mode is switched on when the parent has accepted all of them.
  void ShowWarning(std::size_t number);
  void Leave();

  engine::Ref<engine::SceneObject> page;  // the background of the warnings
};

/// The diagnostics mode, for parents who have a problem. After it is switched on, the next start records its log, which
/// the parent sends to customer service as a report. The mode stays on across restarts until the report has arrived or
/// the parent cancels.
class ZMDiagnostics : public engine::Owner {
 public:
  static constexpr const char* DiagnosticsAtStartupKey = "ZMDiagnosticsEnabledStartup";
  static constexpr const char* DiagnosticsEnabledFileName = "diagnose.zm";

  static ZMDiagnostics& Instance();
  static bool IsEnabled() { return Instance().isEnabled; }

  /// Adds the button to the parents' centre. Only the first call has an effect.
  static void Initialize();

  static bool IsRestartedInDiagnostics();
  static bool WriteDiagnosticsEnabledFile(bool enabled);
  /// Called at each start of the application. Starts recording if the mode is on.
  void Launch();
  void StartDiagnose();

  /// Asks whether to send the report.
  void FinishDiagnose();
  void SendReport(bool send);
  void DisableDiagnosticMode();

  // These only have an effect while the mode is on.
  void AddDiagnosticsProvider(std::shared_ptr<IProvideDiagnostics> provider);
  void RemoveDiagnosticsProvider(const IProvideDiagnostics& provider);

 private:
  void OnReportUploadComplete(bool success, const std::string& reportId);
  void ShowOnTop(ZM::Base::GenericPopup::ZMGenericPopupConfiguration popup, engine::Callback<bool> onClosed);

  bool isEnabled = false;
  std::unique_ptr<ZMDiagnosticService> service;
  std::vector<std::shared_ptr<IProvideDiagnostics>> providers;
  engine::Ref<ZMDiagnosticsOverlay> overlay;
  std::int64_t currentPopupId = 0;
};

}  // namespace Inkleaf
