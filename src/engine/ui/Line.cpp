/*
 * Places children side by side or one below the other and works out how much room they want.
 * Widths are settled first, because a child's wanted height depends on the width it gets.
 * WantedHeight and Arrange both take their sizes from Sizes, so measuring and placing agree, and
 * Arrange then hands each child its box.
 */
#include "engine/ui/Line.h"

#include "engine/base/Hasher.h"

#include <algorithm>

namespace engine {

// Splits `left` by `grow`: with grows of 1 and 2, 90 adds 30 and 60, while -30 takes away 10 and
// 20. No child ends up below its least size, so the sum can still exceed the room.
void Line::ShareOut(const Children& children, List<glm::vec2>& sizes, int axis, float left) {
  float shares = 0;
  for (const Rectangle* child : children) shares += child->grow;
  if (shares <= 0) return;
  for (std::size_t i = 0; i < children.size(); ++i) {
    const Rectangle& child = *children[i];
    sizes[i][axis] = std::max(sizes[i][axis] + left * child.grow / shares, child.least[axis]);
  }
}

Line::List<glm::vec2> Line::Sizes(const Children& children, float width) const {
  List<glm::vec2> sizes(children.size());
  const float room = width - Padding().x;
  float used = Gaps(children);
  for (std::size_t i = 0; i < children.size(); ++i) {
    const float wanted = children[i]->WantedWidth();
    // A column's child that doesn't stretch is capped at the room, or at its least width if that
    // is larger: wanted 300, least 250 and room 200 give 250.
    sizes[i].x = along == 0           ? wanted
                 : align.Stretches(0) ? room
                                      : std::min(wanted, std::max(room, children[i]->least.x));
    used += sizes[i].x;
  }
  // Must come before the heights, which are asked for the final widths.
  if (along == 0) ShareOut(children, sizes, 0, room - used);
  for (std::size_t i = 0; i < children.size(); ++i) sizes[i].y = children[i]->WantedHeight(sizes[i].x);
  return sizes;
}

float Line::WantedWidth() const {
  const Children children = Arranged();
  float width = along == 0 ? Gaps(children) : 0;
  for (const Rectangle* child : children) {
    const float wanted = child->WantedWidth();
    width = along == 0 ? width + wanted : std::max(width, wanted);
  }
  return width + Padding().x;
}

float Line::WantedHeight(float width) const {
  const Children children = Arranged();
  float height = along == 1 ? Gaps(children) : 0;
  for (const glm::vec2 size : Sizes(children, width)) height = along == 1 ? height + size.y : std::max(height, size.y);
  return height + Padding().y;
}

std::uint64_t Line::Fingerprint() const {
  return Hasher().Add(Arranger::Fingerprint(), spacing, padding, align).Value();
}

void Line::Arrange(const Rectangle& own) const {
  const Children children = Arranged();
  const Box box = own.LocalBox();
  const Box room{box.min + glm::vec2(padding.x, padding.y), box.max - glm::vec2(padding.z, padding.w)};
  const glm::vec2 extent = room.max - room.min;
  List<glm::vec2> sizes = Sizes(children, box.max.x - box.min.x);
  // Sizes isn't told the height there is, so a column shares it out here.
  if (along == 1) {
    float used = Gaps(children);
    for (const glm::vec2 size : sizes) used += size.y;
    ShareOut(children, sizes, 1, extent.y - used);
  }
  float used = Gaps(children);
  for (const glm::vec2 size : sizes) used += size[along];

  // A row runs to the right, a column down.
  const int across = 1 - along;
  // With 40 left and a middle alignment, a row starts 20 from the left and a column 20 below the
  // top. Stretching along the line also centres.
  const float left = extent[along] - used, start = align.Stretches(along) ? 0.5f : align.min[along];
  float at = along == 0 ? room.min.x + left * start : room.max.y - left * (1 - start);
  for (std::size_t i = 0; i < children.size(); ++i) {
    glm::vec2 size = sizes[i];
    if (align.Stretches(across)) size[across] = extent[across];
    glm::vec2 corner(0);
    corner[across] = room.min[across] + (extent[across] - size[across]) * align.min[across];
    corner[along] = along == 0 ? at : at - size.y;
    at += (along == 0 ? 1 : -1) * (size[along] + spacing);
    children[i]->Take(Box::At(corner, size));
  }
}

}  // namespace engine
