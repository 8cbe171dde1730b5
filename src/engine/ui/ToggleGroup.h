#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <vector>

namespace engine {

class Toggle;

/// At most one of its toggles is on: those below its object that name it, or have no nearer group.
class ToggleGroup : public Component {
 public:
  bool allowNone = false;

  std::vector<Toggle*> Toggles() const;
  Toggle* Current() const;
};
ENGINE_DESCRIBE(ToggleGroup, (Component), (allowNone))

}  // namespace engine
