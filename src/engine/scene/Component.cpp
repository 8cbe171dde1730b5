#include "engine/scene/Component.h"

#include "engine/scene/World.h"

#include <fmt/format.h>

#include <utility>

namespace engine {

Component::~Component() = default;

Transform& Component::GetTransform() const { return object->transform; }

std::string Component::Label() const {
  return object ? fmt::format("{} ({})", object->Path(), info->ShortName()) : Owner::Label();
}

void Component::SetEnabled(bool on) {
  if (enabled == on || destroyed) return;
  enabled = on;
  if (created && object->IsActiveInScene()) on ? Wake() : Rest();
}

void Component::Wake() {
  // Each callback may disable or destroy any object, so the state is checked again before the next one.
  const auto inScene = [this] { return !destroyed && object->IsActiveInScene(); };
  if (inScene() && !std::exchange(created, true)) {
    World::Get().Joined(*this);
    Guarded(this, [this] { OnCreated(); });
  }
  if (!inScene() || !enabled || running) return;
  running = true;
  World::Get().NeedsStart(*this);
  Guarded(this, [this] { OnEnabled(); });
}

void Component::Rest() {
  if (std::exchange(running, false)) Guarded(this, [this] { OnDisabled(); });
}

void Component::End() {
  if (LifeEnded()) return;
  Rest();
  if (created) Guarded(this, [this] { OnDestroyed(); });
  World::Get().routines.StopAllOf(*this, true);  // others may have awaited its methods after it was destroyed
  EndLife();
}

void Component::Destroy() {
  if (!destroyed) World::Get().Bury(*this);
}

RoutineHandle Component::Start(Routine routine) { return World::Get().routines.Start(std::move(routine), *this); }
void Component::StopRoutines() { World::Get().routines.StopAllOf(*this, false); }

DelayedCall Component::CallAfter(double seconds, Callback<> call) {
  return World::Get().routines.CallAfter(seconds, *this, std::move(call));
}
void Component::CancelCalls() { World::Get().routines.CancelCallsOf(*this); }

}  // namespace engine
