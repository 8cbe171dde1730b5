#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace Inkleaf {

class PracticeActivity;

/// Fills the practice activity on the same object with content, and takes part in its steps. If the content comes from
/// a lesson module, it also derives from Reads<…>. The methods are called in this order.
class DataInjecter : public engine::Component {
 public:
  /// Called before the activity collects its child components, so that components created here are included.
  virtual void Inject(PracticeActivity&) {}
  virtual void OnStartPractice() {}
  /// Called when the child has solved the exercise. Call the callback to end the practice.
  virtual void OnFinishLogic(engine::Callback<> callback) { callback(); }
  /// Called when the result is stored. Call the callback to show the reward.
  virtual void OnEndPractice(engine::Callback<> callback) { callback(); }
  /// Called in place of the activity's own SetAlreadyDoActivity.
  virtual void SetAlreadyDoActivity() {}
};
ENGINE_DESCRIBE(DataInjecter, (engine::Component), ())

}  // namespace Inkleaf
