#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace ZM::LK::Core {

/// Shows a finger, while this object is on the screen, if the child hasn't touched anything for a while. It
/// disappears at the next touch.
class IdlePointer : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> pointer;  // may be null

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
