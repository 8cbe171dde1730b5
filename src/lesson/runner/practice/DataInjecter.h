#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace Inkleaf {

class PracticeActivity;

/// Fills the practice activity on the same object with content, and takes part in its steps. If it is filled from a
/// module, it also derives from Reads<…>. The methods are called in this order.
class DataInjecter : public engine::Component {
 public:
  /// Before the activity collects its child components, so that components created here are included.
  virtual void Inject(PracticeActivity&) {}
  virtual void OnStartPractice() {}
  /// The child has solved it. Call the callback to end the practice.
  virtual void OnFinishLogic(engine::Callback<> callback) { callback(); }
  /// The result is stored. Call the callback to show the reward.
  virtual void OnEndPractice(engine::Callback<> callback) { callback(); }
  /// Replaces the activity's own method.
  virtual void SetAlreadyDoActivity() {}
};
ENGINE_DESCRIBE(DataInjecter, (engine::Component), ())

}  // namespace Inkleaf
