#include "engine/drawing/Mesh.h"

namespace engine {

void Mesh::UpdateBounds() {
  bounds = {};
  for (const Vertex& vertex : vertices) bounds.Add(glm::vec2(vertex.position));
  revision.Touch();
}

}  // namespace engine
