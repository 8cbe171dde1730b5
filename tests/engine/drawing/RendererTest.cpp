#include "engine/drawing/Canvas.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

using RendererTest = Canvas;

TEST_F(RendererTest, MasksInsideMasksIntersect) {
  Begin({0, 0, 0, 1});
  list.BeginMask();
  list.Draw({.mesh = Rectangle(Box::At({20, 20}, {160, 160}))});
  list.BeginMasked();
  list.Draw({.mesh = Rectangle(Box::At({0, 0}, {320, 240}), {1, 0, 0})});
  list.BeginMask();
  list.Draw({.mesh = Rectangle(Box::At({100, 100}, {200, 100}))});
  list.BeginMasked();
  list.Draw({.mesh = Rectangle(Box::At({0, 0}, {320, 240}), {0, 1, 0})});
  list.EndMask();
  list.EndMask();
  list.Draw({.mesh = Rectangle(Box::At({300, 0}, {20, 20}), {0, 0, 1})});
  Draw();
  EXPECT_EQ(At(10, 10), "000000");
  EXPECT_EQ(At(50, 50), "FF0000");
  EXPECT_EQ(At(150, 150), "00FF00");
  EXPECT_EQ(At(250, 150), "000000");
  EXPECT_EQ(At(310, 10), "0000FF");
}

}  // namespace
}  // namespace engine
