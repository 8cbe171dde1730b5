#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace ZM::LK::Core {

/// Shows a finger to a child who keeps still while this object is on the screen, until the next touch.
class IdlePointer : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> pointer;  // may be none

  void OnFrame() override;
  void OnDisabled() override { BeginAnew(); }

 protected:
  virtual bool WaitsForChild() const;
  /// After 16 seconds, and after 46.
  virtual void Remind() {}

 private:
  void BeginAnew();

  double waited = 0;
};
ENGINE_DESCRIBE(IdlePointer, (engine::Component), (pointer))

}  // namespace ZM::LK::Core
