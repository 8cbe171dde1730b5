#pragma once

#include "engine/base/Event.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"
#include "engine/stage/Collider.h"

namespace Inkleaf {

/// On the same object as a body: reports contacts. Bodies that pass through each other are triggers.
class ColliderEventListener : public engine::Component {
 public:
  engine::Event<const engine::Contact&> OnCollisionEntered;
  engine::Event<const engine::Contact&> OnCollisionExited;
  engine::Event<const engine::Contact&> OnCollisionStayed;
  engine::Event<engine::Collider&> OnTriggerEntered;
  engine::Event<engine::Collider&> OnTriggerExited;
  engine::Event<engine::Collider&> OnTriggerStayed;

  void OnCreated() override;

 private:
  void Hear(const engine::Contact& contact);
};
ENGINE_DESCRIBE(ColliderEventListener, (engine::Component), ())

}  // namespace Inkleaf
