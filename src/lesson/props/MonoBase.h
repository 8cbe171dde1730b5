#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <vector>

namespace ZM::LK::Core {

/// The base of components that the MonoBaseRunner starts, in the order in which they were initialised. Their owners
/// call Initialize.
class MonoBase : public engine::Component {
 public:
  bool Initialized() const { return initialized; }
  void Initialize();

  virtual void InitializeInternal() {}
  virtual void DoStart() {}
  virtual void OnDestroyInternal() {}

  void OnDestroyed() override;

 private:
  bool initialized = false;
};

/// A MonoBase that the runner also updates in each frame.
class UpdatableMonoBase : public MonoBase {
 public:
  virtual void DoUpdate() {}
  virtual void DoLateUpdate() {}
};

struct IInvokable {
  virtual ~IInvokable() = default;
  virtual void InvokeAction() = 0;
};
class InvokableMonoBase : public MonoBase, public IInvokable {
 public:
  void InvokeAction() override {}
};

class MonoBaseRunner : public engine::Component {
 public:
  /// Returns null while the application is shutting down.
  static MonoBaseRunner* Instance();
  void RegisterMonoBase(MonoBase& monoBase) { _monoBasesToStart.emplace_back(&monoBase); }
  void UnregisterMonoBase(MonoBase& monoBase);

  void OnFrame() override;
  void OnLateFrame() override;

 private:
  std::vector<engine::Ref<MonoBase>> _monoBasesToStart;
  std::vector<engine::Ref<UpdatableMonoBase>> _updatableMonoBases;
};
ENGINE_DESCRIBE(MonoBaseRunner, (engine::Component), ())

}  // namespace ZM::LK::Core
