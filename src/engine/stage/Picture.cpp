#include "engine/stage/Picture.h"

#include "engine/drawing/DrawList.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

bool Picture::IsMissing() const { return !picture || picture->standsIn; }

Box Picture::LocalBounds() const {
  if (!picture) return {};
  Box box = picture->Bounds();
  if (flipped && !box.Empty()) box = {{-box.max.x, box.min.y}, {-box.min.x, box.max.y}};
  return box;
}

void Picture::Draw(DrawList& list, const Place& place) const {
  if (!picture || picture->mesh->indices.empty()) return;
  list.Draw({.mesh = picture->mesh,
             .matrix = flipped ? glm::scale(place.matrix, {-1, 1, 1}) : place.matrix,
             .tint = place.tint,
             .texture = picture->texture});
}

}  // namespace engine
