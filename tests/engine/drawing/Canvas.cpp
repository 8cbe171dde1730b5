#include "engine/drawing/Canvas.h"

#include <cairo.h>
#include <fmt/format.h>
#include <glm/gtc/matrix_transform.hpp>

#include <cstring>
#include <filesystem>
#include <vector>

namespace engine {

Canvas::Canvas(glm::ivec2 size) : size(size), window({.title = "Test", .size = size, .headless = true}) {}

Canvas::~Canvas() {
  const auto* test = testing::UnitTest::GetInstance()->current_test_info();
  if (picture) Save(*picture, fmt::format("{}-{}", test->test_suite_name(), test->name()));
}

void Canvas::Begin(Color clear) {
  list.BeginPass({.viewProjection = glm::ortho(0.f, float(size.x), 0.f, float(size.y)), .clear = clear});
}

const Texture& Canvas::Draw() {
  renderer.Draw(list, size);
  picture = std::make_unique<Texture>(renderer.ReadScreen());
  return *picture;
}

std::string Canvas::At(int x, int y) const {
  const std::uint32_t packed = picture->At({x, y}).Packed();
  return fmt::format("{:02X}{:02X}{:02X}", packed & 0xFF, packed >> 8 & 0xFF, packed >> 16 & 0xFF);
}

std::shared_ptr<const Mesh> Canvas::Rectangle(Box box, Color color) {
  auto mesh = std::make_shared<Mesh>();
  const std::uint32_t c = color.Packed();
  mesh->vertices = {{{box.min, 0}, {0, 0}, c},
                    {{box.max.x, box.min.y, 0}, {1, 0}, c},
                    {{box.max, 0}, {1, 1}, c},
                    {{box.min.x, box.max.y, 0}, {0, 1}, c}};
  mesh->indices = {0, 1, 2, 0, 2, 3};
  mesh->UpdateBounds();
  return mesh;
}

void Canvas::Save(const Texture& picture, const std::string& name) {
  const glm::ivec2 size = picture.Size();
  std::vector<std::uint8_t> rows(picture.Bytes().size());
  const std::size_t stride = std::size_t(size.x) * 4;
  for (int y = 0; y < size.y; ++y) {
    const std::uint8_t* from = &picture.Bytes()[(size.y - 1 - y) * stride];
    for (int x = 0; x < size.x; ++x) {
      std::uint8_t* to = &rows[y * stride + x * 4];
      to[0] = from[x * 4 + 2], to[1] = from[x * 4 + 1], to[2] = from[x * 4], to[3] = 255;
    }
  }
  std::filesystem::create_directories("build/shots");
  cairo_surface_t* surface =
      cairo_image_surface_create_for_data(rows.data(), CAIRO_FORMAT_RGB24, size.x, size.y, static_cast<int>(stride));
  cairo_surface_write_to_png(surface, fmt::format("build/shots/{}.png", name).c_str());
  cairo_surface_destroy(surface);
}

}  // namespace engine
