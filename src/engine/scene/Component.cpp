#include "engine/scene/Component.h"

#include "engine/scene/FieldInfo.h"
#include "engine/scene/World.h"

#include <fmt/format.h>

#include <algorithm>

namespace engine {

ClassInfo::ClassInfo(std::string_view called, std::type_index is) : name(called), type(is) {}
ClassInfo::~ClassInfo() = default;

bool ClassInfo::Is(std::type_index other) const {
  return type == other || std::find(bases.begin(), bases.end(), other) != bases.end();
}

Component::~Component() = default;

Transform& Component::GetTransform() const { return object->transform; }

std::string Component::Label() const {
  return object ? fmt::format("{} ({})", object->Path(), info->ShortName()) : Owner::Label();
}

void Component::SetEnabled(bool on) {
  if (enabled == on || destroyed) return;
  enabled = on;
  if (!object->IsActiveInScene() || !created || running == on) return;
  running = on;
  if (on) World::Get().NeedsStart(*this);
  try {
    on ? OnEnabled() : OnDisabled();
  } catch (...) {
    ReportError(this);
  }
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
