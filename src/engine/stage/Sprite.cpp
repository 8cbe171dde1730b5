#include "engine/stage/Sprite.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/MeshBuilder.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

Box Sprite::LocalBounds() const {
  if (!size && !texture) return {};
  const glm::vec2 whole = size ? *size : glm::vec2(texture->Size()) / float(VectorPicture::kUnitsPerWorldUnit);
  return Box::At(whole * -0.5f, whole);
}

void Sprite::Draw(DrawList& list, const Place& place) const {
  static const auto square = std::make_shared<const Mesh>(MeshBuilder::Quad({{-0.5f, -0.5f}, {0.5f, 0.5f}}));
  if (!texture) return;
  list.Draw({.mesh = square,
             .matrix = glm::scale(place.matrix, {LocalBounds().Size(), 1}),
             .tint = place.tint,
             .texture = texture.Share()});
}

}  // namespace engine
