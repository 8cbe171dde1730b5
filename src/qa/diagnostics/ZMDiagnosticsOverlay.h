#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// The strip at the top of every page while the log is being kept, with a button that sends it and one that ends all
/// this.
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
