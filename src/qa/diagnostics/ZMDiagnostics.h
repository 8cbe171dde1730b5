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
  /// The warnings come one after the other. Only who goes on through all of them switches the mode on.
  void ShowWarning(std::size_t number);
  void Leave();

  engine::Ref<engine::SceneObject> page;  // behind the warnings
};

/// The diagnostics mode: a parent in trouble switches it on, the next start keeps its log, and a report of that goes to
/// customer service. It lasts over restarts, until the report has arrived or the parent gives up.
class ZMDiagnostics : public engine::Owner {
 public:
  static constexpr const char* DiagnosticsAtStartupKey = "ZMDiagnosticsEnabledStartup";
  static constexpr const char* DiagnosticsEnabledFileName = "diagnose.zm";

  static ZMDiagnostics& Instance();
  static bool IsEnabled() { return Instance().isEnabled; }

  /// Brings its button to the parents' centre. Only the first call counts.
  static void Initialize();

  static bool IsRestartedInDiagnostics();
  static bool WriteDiagnosticsEnabledFile(bool enabled);
  /// With each start of the application.
  void Launch();
  void StartDiagnose();

  /// Asks whether to send the report.
  void FinishDiagnose();
  void SendReport(bool send);
  void DisableDiagnosticMode();

  // These count once the mode was set up.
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
