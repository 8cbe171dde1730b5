#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// A bar at the top of every page while the log is recorded, with buttons for sending the report and for cancelling the
/// mode.
class ZMDiagnosticsOverlay : public engine::Component {
 public:
  engine::Ref<engine::Text> headerText, cancelText, submitText;

  void FinishDiagnose();
  void CancelDiagnose();

  void OnCreated() override;

 private:
  engine::DelayedCall restoreHeader;
};
ENGINE_DESCRIBE(ZMDiagnosticsOverlay, (engine::Component),
                (headerText, cancelText, submitText, FinishDiagnose, CancelDiagnose))

}  // namespace Inkleaf
