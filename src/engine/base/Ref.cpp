/*
 * Builds the error for using an empty Ref, with separate texts for a destroyed target and a Ref
 * that isn't set.
 */
#include "engine/base/Ref.h"

#include <fmt/format.h>

namespace engine {

void ThrowEmptyRef(std::string_view type, bool wasSet) {
  throw MissingReference(wasSet ? fmt::format("a {} was used after it had been destroyed", type)
                                : fmt::format("a reference to a {} is not set", type));
}

}  // namespace engine
