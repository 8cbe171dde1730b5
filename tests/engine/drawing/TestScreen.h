#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/window/Window.h"

#include <gtest/gtest.h>

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

/// A window that nobody sees, to draw lists in and look at their pixels.
/// Each test leaves its last picture in build/shots/ for people to look at.
class TestScreen : public testing::Test {
 protected:
  explicit TestScreen(glm::ivec2 size = {320, 240});
  ~TestScreen() override;

  /// Begins a pass in which a unit is a pixel, from the lower left corner.
  void Begin(Color clear = {1, 1, 1, 1});
  const Texture& Draw();
  /// The packed colour of a pixel of the last picture as "RRGGBB".
  std::string At(int x, int y) const;

  static std::shared_ptr<const Mesh> Rectangle(Box box, Color color = {});
  static void Save(const Texture& picture, const std::string& name);

  glm::ivec2 size;
  Window window;
  Renderer renderer{window};
  DrawList list;
  std::unique_ptr<Texture> picture;
};

}  // namespace engine
