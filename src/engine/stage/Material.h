#pragma once

#include "engine/fields/Describe.h"

namespace engine {

/// How a graphic in the world takes part in masking, anywhere in the tree.
enum class Material {
  Plain,
  Mask,         // seen as usual, and what is drawn inside is seen on it
  Written,      // seen as usual: what was drawn inside, once it is finished
  DrawnInside,  // visible only where a graphic that is a mask is drawn; everywhere if there is none
};
ENGINE_DESCRIBE_ENUM(Material, Plain, Mask, Written, DrawnInside)

}  // namespace engine
