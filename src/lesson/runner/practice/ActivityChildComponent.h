#pragma once

#include "engine/scene/Component.h"
#include "lesson/chains/CompEvent.h"

namespace Inkleaf {

using ZM::LK::Core::CompEvent;

/// A part of a practice activity that hears what goes on in it, and may tell the other parts: a voice button, a
/// question card. The activity finds all that stand below it.
class ActivityChildComponent : public engine::Component {
 public:
  using CompEvent = Inkleaf::CompEvent;

  /// Once, when the activity is initialised. Who overrides it calls this one first.
  virtual void Initialize(engine::Callback<CompEvent> handle) { sendEventHandle = std::move(handle); }
  /// Keeps the flags below up to date. Who overrides it calls this one too.
  virtual void HandleCompEvent(CompEvent compEvent);
  /// Follows the activity's own switch for touches.
  void ToggleEnable(bool enable);
  bool FinalEnable() const { return finalEnable; }

 protected:
  /// Works out finalEnable after each change. Here only the component's switch counts; a button adds the flags.
  virtual void RefreshEnable() { finalEnable = IsEnabled(); }

  bool finalEnable = false;
  bool enableForNotRecord = true;               // false while the child is recorded
  bool enableForPracticeStart = true;           // false from the end of a practice to the start of the next
  engine::Callback<CompEvent> sendEventHandle;  // to all parts of the activity, this one included
};
ENGINE_DESCRIBE(ActivityChildComponent, (engine::Component), ())

}  // namespace Inkleaf
