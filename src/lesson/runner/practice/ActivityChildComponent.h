#pragma once

#include "engine/scene/Component.h"
#include "lesson/chains/CompEvent.h"

namespace Inkleaf {

using ZM::LK::Core::CompEvent;

/// A part of a practice activity, such as a voice button or a question card, that reacts to its events and can send
/// events to the other parts. The activity finds all of them below itself.
class ActivityChildComponent : public engine::Component {
 public:
  using CompEvent = Inkleaf::CompEvent;

  /// Called once, when the activity is initialised. Overrides must call this one first.
  virtual void Initialize(engine::Callback<CompEvent> handle) { sendEventHandle = std::move(handle); }
  /// Updates the flags below. Overrides must also call this one.
  virtual void HandleCompEvent(CompEvent compEvent);
  /// Called when touches are switched on or off for the whole activity.
  void ToggleEnable(bool enable);
  /// Says again what the child has to do. Returns the length in seconds; 0 for a part that has nothing to say.
  virtual float AskAgain() { return 0; }
  bool FinalEnable() const { return finalEnable; }

 protected:
  /// Computes finalEnable after each change. In this class it is the component's own switch; buttons also use the
  /// flags.
  virtual void RefreshEnable() { finalEnable = IsEnabled(); }

  bool finalEnable = false;
  bool enableForNotRecord = true;               // false while the child is being recorded
  bool enableForPracticeStart = true;           // false from the end of a practice to the start of the next
  engine::Callback<CompEvent> sendEventHandle;  // sends events to all parts of the activity, this one included
};
ENGINE_DESCRIBE(ActivityChildComponent, (engine::Component), ())

}  // namespace Inkleaf
