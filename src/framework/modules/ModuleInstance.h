#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/World.h"

namespace ZM::Base {

/// The module of a kind that the framework has initialized; a placeholder with the defaults until there is one.
template <class Module>
struct ModuleInstance {
  static void Set(Module& module) { Both().initialized = &module; }
  static bool IsSet() { return static_cast<bool>(Both().initialized); }
  static Module& Get() { return IsSet() ? *Both().initialized : Both().placeholder; }

 private:
  struct Instances {
    Module placeholder;
    engine::Ref<Module> initialized;
  };
  static Instances& Both() { return engine::World::Get().Part<Instances>(); }
};

}  // namespace ZM::Base
