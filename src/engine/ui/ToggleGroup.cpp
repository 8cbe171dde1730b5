#include "engine/ui/ToggleGroup.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Toggle.h"

#include <algorithm>

namespace engine {

std::vector<Toggle*> ToggleGroup::Toggles() const {
  std::vector<Toggle*> all = Object().GetAllBelow<Toggle>(Include::Inactive);
  std::erase_if(all, [this](const Toggle* toggle) { return toggle->Group() != this; });
  return all;
}

Toggle* ToggleGroup::Current() const {
  const std::vector<Toggle*> all = Toggles();
  const auto found = std::ranges::find_if(all, &Toggle::on);
  return found == all.end() ? nullptr : *found;
}

}  // namespace engine
