#pragma once

#include "framework/events/ZMBaseEventBase.h"

#include <string>

namespace engine {
class SceneObject;
}

// How modules put their entries into the parents' centre. Each entry is known by its id.

namespace ZM::Base {

// Published by the parents' centre when buttons can be added, and when they must be removed.
struct OnAllServicesCanEnable : ZMBaseEventBase<> {};
struct OnAllServicesDisabled : ZMBaseEventBase<> {};
struct OnServicesCanLoad : ZMBaseEventBase<> {};
struct OnServicesCanUnload : ZMBaseEventBase<> {};

/// A large entry: (id, order, its button).
struct OnPrimaryServiceInitialized : ZMBaseEventBase<std::string, int, engine::SceneObject&> {};
/// A small entry: (id, order, its button, the function for a tap).
struct OnSecondaryServiceInitialized : ZMBaseEventBase<std::string, int, engine::SceneObject&, engine::Callback<>> {};
/// A small entry that handles its own taps: (id, order, its button).
struct OnCustomSecondaryServiceInitialized : ZMBaseEventBase<std::string, int, engine::SceneObject&> {};
struct OnServiceRemovalRequested : ZMBaseEventBase<std::string> {};

// A service's own page: (id).
struct OnServiceOpened : ZMBaseEventBase<std::string> {};
struct OnServiceClosed : ZMBaseEventBase<std::string> {};

}  // namespace ZM::Base
