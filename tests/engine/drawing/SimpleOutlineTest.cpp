#include "engine/drawing/SimpleOutline.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(SimpleOutline, IsCoveredExactlyOnceOrLeftAlone) {
  struct Case {
    std::vector<glm::dvec2> points;
    int turn;
    double area;
  };
  const Case cases[] = {
      {{{0, 0}, {2, 0}, {4, 0}, {4, 4}, {2, 1}, {0, 4}}, 1, 10},                  // a notch, and a straight corner
      {{{0, 3}, {3, 3}, {3, 2}, {1, 2}, {1, 1}, {3, 1}, {3, 0}, {0, 0}}, -1, 7},  // a C
      {{{0, 0}, {4, 2}, {4, 0}, {0, 3}}, 0, 0},                                   // crosses itself
      {{{0, 0}, {4, 0}, {4, 4}, {2, 0}, {0, 4}}, 0, 0},                           // touches itself
  };
  for (const Case& one : cases) {
    std::vector<std::uint32_t> corners;
    EXPECT_EQ(FillSimpleOutline(one.points, corners), one.turn);
    double area = 0;
    for (std::size_t i = 0; i < corners.size(); i += 3) {
      const glm::dvec2 a = one.points[corners[i]], b = one.points[corners[i + 1]] - a,
                       c = one.points[corners[i + 2]] - a;
      area += std::abs(b.x * c.y - b.y * c.x) / 2;
    }
    EXPECT_EQ(area, one.area);
  }
}

}  // namespace
}  // namespace engine
