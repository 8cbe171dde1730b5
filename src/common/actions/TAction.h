#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace ZMCommon {

/// Something that goes on for some steps. It has no frames of its own: its owner calls CustomUpdate once a step.
/// Derive from it and override its methods; groups of actions are also actions.
class TAction : public engine::Component {
 public:
  engine::Event<> actionStartEvent;
  engine::Event<> actionEndEvent;

  bool IsActionEnd() const { return isActionEnd; }
  bool IsActionRunning() const { return isActionRunning; }

  void Init();
  void StartAction();
  void InterruptAction();
  void ActionEnd();
  /// Makes the action ready to be started again.
  void Reset();
  virtual void CustomUpdate() {}

 protected:
  virtual void InitImplementation() {}
  virtual void StartActionImplementation() {}
  virtual void InterruptActionImplementation() {}
  virtual void ActionEndImplementation() {}
  virtual void ResetImplementation() {}

 private:
  bool isActionEnd = false;
  bool isActionRunning = false;
  bool initialized = false;
};

}  // namespace ZMCommon
