#pragma once

#include "engine/routine/Routine.h"

#include <concepts>

namespace engine {

/// A second base of components, for what some of them share across their first ones. Its methods may be routines.
/// These are for its component to start or to await, so that they end with it.
struct ComponentPart {};

}  // namespace engine

template <std::derived_from<engine::ComponentPart> Part, class... Args>
struct std::coroutine_traits<engine::Routine, Part&, Args...> : std::coroutine_traits<engine::Routine, Part*, Args...> {
};
