#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/FieldInfo.h"

#include <string>

namespace engine {

/// A component that is updated in the frame's animation phase, after routines and tweens.
class Animated : public Component {
 public:
  void OnCreated() override;

 protected:
  friend class Animations;
  virtual void Animate(float seconds) = 0;
  /// Calls an operation of a component on this object by its name.
  void Call(const std::string& operation, const WiredValue& with = {});
};

}  // namespace engine
