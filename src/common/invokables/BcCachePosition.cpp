#include "common/invokables/BcCachePosition.h"

#include "engine/scene/SceneObject.h"

namespace ZumokoWorld::Playables::ComponentUtils::Invokables {

using engine::Callback;
using engine::Tween;

void BcCachePosition::Return(Tween (*move)(engine::SceneObject&, glm::vec3, double), Callback<> callback) {
  if (moveTween.IsPlaying()) return;
  moveTween = move(Moved(), cachedPosition, 0.5).Ease(engine::Ease::InOutSine).OnDone(std::move(callback));
}

void BcCachePosition::ReturnToPosition(Callback<> callback) { Return(&Tween::Move, std::move(callback)); }

void BcCacheLocalPosition::CachePosition() { cachedPosition = Moved().transform.LocalPosition(); }
void BcCacheLocalPosition::ReturnToPosition(Callback<> callback) { Return(&Tween::MoveLocal, std::move(callback)); }

}  // namespace ZumokoWorld::Playables::ComponentUtils::Invokables
