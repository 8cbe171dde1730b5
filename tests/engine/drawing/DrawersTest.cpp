#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/VectorPicture.h"
#include "engine/window/Window.h"

#include <glm/gtc/matrix_transform.hpp>
#include <gtest/gtest.h>

#include <cmath>

using namespace engine;

namespace {

std::shared_ptr<Texture> Waves(Texture::Format format) {
  auto texture = std::make_shared<Texture>(glm::ivec2(40, 24), format);
  std::vector<std::uint8_t> bytes(texture->Bytes().size());
  for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] = static_cast<std::uint8_t>(128 + 40 * std::sin(i * 0.15));
  texture->SetBytes(bytes);
  return texture;
}

TEST(DrawersTest, TheProcessorDrawsWhatAGraphicsCardDoes) {
  constexpr glm::ivec2 kSize{321, 240};
  const auto place = [](float x, float y, float scale) {
    return glm::scale(glm::rotate(glm::translate(glm::mat4(1), {x, y, 0}), 0.3f, {0, 0, 1}), {scale, scale, 1});
  };
  const auto drawing = VectorPicture::Parse(R"svg(<svg viewBox="0 0 100 100">
      <radialGradient id="glow"><stop stop-color="gold"/><stop offset="1" stop-color="teal" stop-opacity="0.3"/></radialGradient>
      <circle cx="50" cy="50" r="45" fill="url(#glow)" stroke="navy" stroke-width="3"/></svg>)svg");
  const auto card = std::make_shared<const Mesh>(MeshBuilder::Quad({{-40, -24}, {40, 24}}));
  DrawList list;
  list.BeginPass({.viewProjection = glm::ortho(0.f, 321.f, 0.f, 240.f), .clear = Color{1, 0.9f, 0.8f}});
  list.Draw({.mesh = drawing->mesh, .matrix = place(20, 120, 900)});
  list.Draw(
      {.mesh = card, .matrix = place(60, 50, 1), .tint = {1, 0.5f, 1, 0.8f}, .texture = Waves(Texture::Format::Rgba)});
  list.Draw(
      {.mesh = card, .matrix = place(160, 50, 1), .tint = {0, 0, 1}, .texture = Waves(Texture::Format::Coverage)});
  list.Draw({.mesh = card, .matrix = place(260, 50, 1), .texture = Waves(Texture::Format::Yuv709)});
  list.Draw({.mesh = drawing->mesh, .matrix = place(60, 170, 90), .blend = Blend::Multiply});
  list.Draw({.mesh = drawing->mesh, .matrix = place(150, 170, 90), .blend = Blend::Add});
  list.BeginMask();
  list.Draw({.mesh = drawing->mesh, .matrix = place(290, 200, 120)});
  list.BeginMasked();
  list.Draw({.mesh = card, .matrix = place(270, 180, 1.5f), .tint = {1, 0, 0}});
  list.EndMask();
  // A cover whose lower edge crosses the picture, and whose corners lie more than a million pixels away.
  const glm::mat4 cover = glm::translate(glm::scale(place(160, 20, 1), {40'000, 40'000, 1}), {0, 24, 0});
  list.Draw({.mesh = card, .matrix = cover, .tint = {0, 1, 0, 0.2f}});

  const auto draw = [&](bool openGl) {
    Window window({.size = kSize, .headless = true, .openGl = openGl});
    Renderer renderer(window);
    renderer.Draw(list, kSize);
    return renderer.ReadScreen();
  };
  const Texture a = draw(false), b = draw(true);
  int unlike = 0;
  for (std::size_t i = 0; i < a.Bytes().size(); ++i) unlike += std::abs(a.Bytes()[i] - b.Bytes()[i]) > 6;
  EXPECT_LT(unlike, 20) << "but for a pixel whose centre lies on an edge";
}

}  // namespace
