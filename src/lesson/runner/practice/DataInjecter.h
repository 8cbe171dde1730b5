#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace Inkleaf {

class PracticeActivity;

/// Stands beside a practice activity, fills it with content and takes part in its life. One that is filled from a
/// module also derives from Reads<…>. The calls come in this order.
class DataInjecter : public engine::Component {
 public:
  /// Before the activity looks for its child components, so those made here take part.
  virtual void Inject(PracticeActivity&) {}
  virtual void OnStartPractice() {}
  /// The child has solved it; the practice ends with the callback.
  virtual void OnFinishLogic(engine::Callback<> callback) { callback(); }
  /// The result is handed in; the reward follows the callback.
  virtual void OnEndPractice(engine::Callback<> callback) { callback(); }
  /// In place of the activity's own.
  virtual void SetAlreadyDoActivity() {}
};
ENGINE_DESCRIBE(DataInjecter, (engine::Component), ())

}  // namespace Inkleaf
