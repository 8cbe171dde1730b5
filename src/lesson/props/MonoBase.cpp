/*
 * Gives components a start and update cycle run by one persistent runner. Initialize queues a
 * component and runs its own setup at once; the runner's next pass over the queue calls DoStart
 * and adds updatable ones to the update list. From then on they get DoUpdate in OnFrame and
 * DoLateUpdate in OnLateFrame, until OnDestroyed takes them off the list.
 */
#include "lesson/props/MonoBase.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace ZM::LK::Core {

void MonoBase::Initialize() {
  // Stops a second registration, which would start the component twice.
  if (initialized) {
    engine::log::Error("Your monobase is already activate on: {}", Object().Path());
    return;
  }
  if (MonoBaseRunner* runner = MonoBaseRunner::Instance()) runner->RegisterMonoBase(*this);
  InitializeInternal();
  // Set last, so Initialized() is still false inside InitializeInternal.
  initialized = true;
}

void MonoBase::OnDestroyed() {
  if (MonoBaseRunner* runner = MonoBaseRunner::Instance()) runner->UnregisterMonoBase(*this);
  OnDestroyInternal();
}

MonoBaseRunner* MonoBaseRunner::Instance() {
  return engine::World::IsRunning() ? &engine::World::Get().Persistent<MonoBaseRunner>("MonoBaseRunner") : nullptr;
}

void MonoBaseRunner::UnregisterMonoBase(MonoBase& monoBase) {
  // Only the update list is searched. A component destroyed while it waits to start is passed over
  // in OnFrame.
  std::erase_if(_updatableMonoBases, [&](const auto& one) { return one.Get() == &monoBase; });
}

void MonoBaseRunner::OnFrame() {
  // Starting one may register others, which start in the same frame. Destroyed ones are skipped.
  for (std::size_t i = 0; i < _monoBasesToStart.size(); ++i) {
    // The reference is copied because DoStart may register more components and so reallocate the
    // vector.
    const engine::Ref<MonoBase> starting = _monoBasesToStart[i];
    if (!starting || starting->IsDestroyed()) continue;
    starting->DoStart();
    if (auto* updatable = dynamic_cast<UpdatableMonoBase*>(starting.Get())) _updatableMonoBases.emplace_back(updatable);
  }
  _monoBasesToStart.clear();
  // Components started above are already in this list, so their first DoUpdate follows in the same
  // frame.
  for (std::size_t i = 0; i < _updatableMonoBases.size(); ++i) {
    const engine::Ref<UpdatableMonoBase> one = _updatableMonoBases[i];
    if (one && !one->IsDestroyed()) one->DoUpdate();
  }
}

void MonoBaseRunner::OnLateFrame() {
  for (std::size_t i = 0; i < _updatableMonoBases.size(); ++i) {
    const engine::Ref<UpdatableMonoBase> one = _updatableMonoBases[i];
    if (one && !one->IsDestroyed()) one->DoLateUpdate();
  }
}

}  // namespace ZM::LK::Core
