#include "engine/drawing/Creep.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <utility>

namespace engine {

const DrawList& Creep::Hold(const DrawList& list, glm::ivec2 screen) {
  constexpr float kUnseen = 1.f / 3;  // pixels
  items.resize(list.Items().size());
  bool holds = false;
  list.ForEachItem([&](std::size_t index, const DrawPass& pass) {
    const DrawItem& now = list.Items()[index];
    if (!now.mesh) return;
    Item& item = items[index];
    const auto staysNear = [&](glm::vec2 corner) {
      const glm::vec2 way = pass.viewProjection * ((now.matrix - item.drawn) * glm::vec4(corner, 0, 1));
      return glm::length(way * pass.Size(screen) / 2.f) < kUnseen;
    };
    const bool creeps = item.mesh == now.mesh->revision.Number() && now.matrix != item.given &&
                        std::ranges::all_of(now.mesh->bounds.Corners(), staysNear);
    item = {now.mesh->revision.Number(), now.matrix, creeps ? item.drawn : now.matrix};
    if (!creeps) return;
    if (!std::exchange(holds, true)) held = list;
    held.Items()[index].matrix = item.drawn;
  });
  return holds ? held : list;
}

}  // namespace engine
