#include "lesson/props/views/TextVertical.h"

namespace Inkleaf {

std::shared_ptr<const engine::Mesh> TextVertical::Letters(float pixelsPerUnit) const {
  std::shared_ptr<const engine::Mesh> lines = Text::Letters(pixelsPerUnit);
  if (!IsVirtical) return lines;
  const engine::Rectangle* rectangle = Object().Get<engine::Rectangle>();
  const engine::Box room = rectangle ? rectangle->LocalBox() : engine::Box::At(-area / 2.f, area);
  if (columns && madeFrom == lines->revision.Number() && madeFor == room) return columns;
  madeFrom = lines->revision.Number();
  madeFor = room;

  const engine::TextLayout& layout = Layout();
  const float step = lineSpacing * layout.FontSize();
  const glm::vec2 first = room.max - layout.FontSize() / 2;  // the middle of the first letter
  auto mesh = std::make_shared<engine::Mesh>(*lines);
  std::size_t line = 0;
  for (std::size_t quad = 0; quad < layout.Quads().size(); ++quad) {
    const int character = layout.Quads()[quad];
    while (character >= layout.Lines()[line].first + layout.Lines()[line].count) ++line;
    const auto at = mesh->vertices.begin() + static_cast<std::ptrdiff_t>(4 * quad);
    const glm::vec3 middle = (at[0].position + at[2].position) / 2.f;
    const glm::vec2 place =
        first - step * glm::vec2(static_cast<float>(line), static_cast<float>(character - layout.Lines()[line].first));
    for (int corner = 0; corner < 4; ++corner) at[corner].position += glm::vec3(place, 0) - middle;
  }
  mesh->UpdateBounds();
  return columns = std::move(mesh);
}

}  // namespace Inkleaf
