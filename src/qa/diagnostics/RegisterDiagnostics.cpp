/*
 * Connects diagnostics to the start of the program. RegisterDiagnostics makes the classes known to
 * the engine, among them DiagnosticsStart, which launches ZMDiagnostics after the first scene has
 * loaded.
 */
#include "engine/fields/RegisterClass.h"
#include "engine/run/RunStart.h"
#include "qa/diagnostics/ZMDiagnostics.h"
#include "qa/diagnostics/ZMDiagnosticsReportUploader.h"
#include "qa/diagnostics/ZMDiagnosticsTexts.h"

namespace Inkleaf {

struct DiagnosticsStart : engine::RunStart {
  void OnFirstSceneLoaded() override { ZMDiagnostics::Instance().Launch(); }
};
ENGINE_DESCRIBE(DiagnosticsStart, (engine::RunStart), ())

}  // namespace Inkleaf

void RegisterDiagnostics() {
  using namespace Inkleaf;
  engine::RegisterClasses<DiagnosticsStart, ZMDiagnosticsOverlay, ZMDiagnosticsReportUploader,
                          ZMDiagnosticsMyCenterLocalization>();
}
