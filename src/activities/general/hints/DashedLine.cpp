#include "activities/general/hints/DashedLine.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/VectorPicture.h"

#include <glm/gtc/matrix_transform.hpp>

namespace ZM::LK::Lesson {

void DashedLine::DrawLine(glm::vec3 from, glm::vec3 to) {
  GetTransform().SetPosition(from);
  way = GetTransform().InPlane(glm::vec2(to));
}

engine::Box DashedLine::LocalBounds() const {
  return {glm::min(way, 0.f) - lineWidth / 2, glm::max(way, 0.f) + lineWidth / 2};
}

void DashedLine::Draw(engine::DrawList& list, const Place& place) const {
  if (!dash || lineWidth <= 0) return;
  const float length = glm::length(way), count = std::floor(length / lineWidth);
  const glm::mat4 along = glm::rotate(place.matrix, std::atan2(way.y, way.x), {0, 0, 1});
  for (float middle = 0.5f; middle < count; ++middle) {
    list.Draw({.mesh = dash->mesh,
               .matrix = glm::translate(along, {length * middle / count, 0, 0}),
               .tint = place.tint,
               .texture = dash->texture});
  }
}

}  // namespace ZM::LK::Lesson
