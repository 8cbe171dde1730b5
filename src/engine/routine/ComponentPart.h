#pragma once

#include "engine/routine/Routine.h"

#include <concepts>

namespace engine {

/// A second base class for components, for behaviour that several of them share although their first base classes
/// differ. Its methods may be routines; the component must start or await them, so that they end with it.
struct ComponentPart {};

}  // namespace engine

template <std::derived_from<engine::ComponentPart> Part, class... Args>
struct std::coroutine_traits<engine::Routine, Part&, Args...> : std::coroutine_traits<engine::Routine, Part*, Args...> {
};
