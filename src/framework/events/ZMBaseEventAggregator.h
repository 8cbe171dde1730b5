#pragma once

#include "engine/scene/World.h"
#include "framework/events/ZMBaseEventBase.h"

namespace ZM::Base {

/// The bus on which the modules talk to each other without knowing each other:
///
///     ZMBaseEventAggregator::GetEvent<OnModuleLaunchedEvent>().Publish("ZMGameSettings");
struct ZMBaseEventAggregator {
  /// The one object of an event class.
  template <class TEventType>
  static TEventType& GetEvent() {
    return engine::World::Get().Part<TEventType>();
  }
};

}  // namespace ZM::Base
