#pragma once

#include "common/log/ZMLogger.h"
#include "engine/base/Event.h"
#include "engine/fields/Classes.h"
#include "engine/fields/Describe.h"
#include "engine/scene/World.h"

#include <memory>
#include <utility>

namespace ZM::Base {

/// The interface to a part of the application that may be missing or in a higher layer. It returns the first
/// registered class that derives from the interface; without one, the interface's own neutral methods are used.
///
///     ZMBaseStarterProxyManager::Instance().IsShowingIntro()
template <class Manager, class IProxy>
struct ZMBaseProxyManager {
  static IProxy& Instance() { return *Bound().proxy; }

  /// Called by the framework's root. Further calls do nothing.
  static void Initialize() {
    Binding& bound = Bound();
    if (!bound.isThere || std::exchange(bound.isInitialized, true)) return;
    if constexpr (requires { Manager::selected; }) {
      ZMLogger::Log(engine::ShortName(engine::TypeName<Manager>()),
                    fmt::format("{}{}", Manager::selected, engine::ShortName(bound.proxy->Label())));
    }
    try {
      bound.proxy->Initialize();
    } catch (...) {
      engine::ReportError(bound.proxy.get());  // the other services must still start
    }
  }

 private:
  struct Binding {
    std::unique_ptr<IProxy> proxy;
    bool isThere = false, isInitialized = false;

    Binding() {
      auto all = engine::Classes::MakeAll<IProxy>();
      isThere = !all.empty();
      if (all.size() > 1) {
        const std::string_view tag = engine::ShortName(engine::TypeName<Manager>());
        ZMLogger::LogError(tag, fmt::format("More than 1 {} exists.", engine::ShortName(engine::TypeName<IProxy>())));
      }
      proxy = isThere ? std::move(all.front()) : std::make_unique<IProxy>();
    }
  };
  static Binding& Bound() { return engine::World::Get().Part<Binding>(); }
};

}  // namespace ZM::Base
