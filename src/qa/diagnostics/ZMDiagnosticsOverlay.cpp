/*
 * Connects the bar's buttons to ZMDiagnostics, and refuses to send while the parents' lock or a
 * popup is showing, saying so in its header for a moment.
 */
#include "qa/diagnostics/ZMDiagnosticsOverlay.h"

#include "engine/scene/World.h"
#include "qa/diagnostics/ZMDiagnostics.h"
#include "qa/diagnostics/ZMDiagnosticsTexts.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

namespace Inkleaf {

using Texts = ZMDiagnosticsLocalization;

void ZMDiagnosticsOverlay::OnCreated() {
  engine::World::Get().scenes.Keep(Object());
  headerText->SetText(Texts::Get(Texts::HeaderMessage));
  cancelText->SetText(Texts::Get(Texts::CancelMessage));
  submitText->SetText(Texts::Get(Texts::SubmitMessage));
}

void ZMDiagnosticsOverlay::FinishDiagnose() {
  if (!ZMParentsLockManager::IsActiveAndVisible() && !ZM::Base::GenericPopup::ZMGenericPopupManager::IsShowing()) {
    return ZMDiagnostics::Instance().FinishDiagnose();
  }
  headerText->SetText(Texts::Get(Texts::HeaderBlockedMessage));
  // Another refused press drops the pending restore first. Otherwise the earlier call would bring
  // the normal header back before the new notice had its full time.
  restoreHeader.Cancel();
  restoreHeader = CallAfter(2, Bind(this, [this] { headerText->SetText(Texts::Get(Texts::HeaderMessage)); }));
}

void ZMDiagnosticsOverlay::CancelDiagnose() { ZMDiagnostics::Instance().DisableDiagnosticMode(); }

}  // namespace Inkleaf
