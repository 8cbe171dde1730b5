#include "input/ColliderEventListener.h"

#include "engine/physics/Body2D.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

void ColliderEventListener::OnCreated() {
  Object().Need<engine::Body2D>().onContact.Add(this, &ColliderEventListener::Hear);
}

void ColliderEventListener::Hear(const engine::Contact& contact) {
  struct Pair {
    engine::Event<const engine::Contact&>& collision;
    engine::Event<engine::Collider&>& trigger;
  };
  const Pair events[] = {{OnCollisionEntered, OnTriggerEntered},
                         {OnCollisionStayed, OnTriggerStayed},
                         {OnCollisionExited, OnTriggerExited}};
  const Pair& event = events[static_cast<int>(contact.phase)];
  if (Object().Need<engine::Body2D>().letsThrough || contact.other->letsThrough) {
    event.trigger(contact.other->Object().Need<engine::Collider>());
  } else {
    event.collision(contact);
  }
}

}  // namespace Inkleaf
