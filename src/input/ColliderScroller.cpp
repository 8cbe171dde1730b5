#include "input/ColliderScroller.h"

#include "engine/input/Touches.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/stage/Collider.h"

namespace Inkleaf {

void ColliderScroller::OnStarted() {
  constexpr float kMaxReleaseSpeed = 30, kDeceleration = 30;
  scroller.emplace(camera->View(), Object().Need<engine::BoxCollider>().WorldBounds(), kMaxReleaseSpeed, kDeceleration);
}

void ColliderScroller::OnFrame() {
  const auto touches = engine::Touches::All();
  const bool wasTouched = std::exchange(isTouched, !touches.empty() && !touches.front().IsOver());
  const glm::vec2 finger(camera->ToWorld(engine::Touches::LastPosition()));
  if (isTouched && !wasTouched) scroller->DoTouch(finger);
  if (!isTouched && wasTouched) scroller->DoUntouch();
  engine::Transform& place = GetTransform();
  place.SetPosition(place.Position() + glm::vec3(scroller->DoUpdate(finger, engine::Time::SmoothDelta()), 0));
}

}  // namespace Inkleaf
