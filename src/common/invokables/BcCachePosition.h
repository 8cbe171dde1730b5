#pragma once

#include "common/invokables/Invokable.h"
#include "engine/tween/Tween.h"

namespace ZumokoWorld::Playables::ComponentUtils::Invokables {

/// Lets an object glide back to a remembered place of the world when it is invoked.
class BcCachePosition : public Invokable {
 public:
  engine::Ref<engine::SceneObject> moved;  // default: its own object
  glm::vec3 cachedPosition{0};

  virtual void CachePosition() {}
  /// Does nothing, and never calls back, while the object is already returning.
  virtual void ReturnToPosition(engine::Callback<> callback = {});
  void InvokeAction() override { ReturnToPosition(); }

  void OnEnabled() override { CachePosition(); }
  void OnDisabled() override { moveTween.Kill(); }

 protected:
  engine::SceneObject& Moved() const { return moved ? *moved : Object(); }
  void Return(engine::Tween (*move)(engine::SceneObject&, glm::vec3, double), engine::Callback<> callback);

 private:
  engine::Tween moveTween;
};
ENGINE_DESCRIBE(BcCachePosition, (Invokable), (moved, cachedPosition))

/// Remembers its position in its parent each time that it is enabled.
class BcCacheLocalPosition : public BcCachePosition {
 public:
  void CachePosition() override;
  void ReturnToPosition(engine::Callback<> callback = {}) override;
};
ENGINE_DESCRIBE(BcCacheLocalPosition, (BcCachePosition), ())

}  // namespace ZumokoWorld::Playables::ComponentUtils::Invokables
