#include "engine/drawing/TestScreen.h"

#include "engine/drawing/ImageFile.h"

#include <fmt/format.h>
#include <glm/gtc/matrix_transform.hpp>

#include <filesystem>
#include <fstream>
#include <vector>

namespace engine {

TestScreen::TestScreen(glm::ivec2 size) : size(size), window({.title = "Test", .size = size, .headless = true}) {}

TestScreen::~TestScreen() {
  const auto* test = testing::UnitTest::GetInstance()->current_test_info();
  if (picture) Save(*picture, fmt::format("{}-{}", test->test_suite_name(), test->name()));
}

void TestScreen::Begin(Color clear) {
  list.BeginPass({.viewProjection = glm::ortho(0.f, float(size.x), 0.f, float(size.y)), .clear = clear});
}

const Texture& TestScreen::Draw() {
  renderer.Draw(list, size);
  picture = std::make_unique<Texture>(renderer.ReadScreen());
  return *picture;
}

std::string TestScreen::At(int x, int y) const {
  const std::uint32_t packed = picture->At({x, y}).Packed();
  return fmt::format("{:02X}{:02X}{:02X}", packed & 0xFF, packed >> 8 & 0xFF, packed >> 16 & 0xFF);
}

std::shared_ptr<const Mesh> TestScreen::Rectangle(Box box, Color color) {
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

void TestScreen::Save(const Texture& picture, const std::string& name) {
  std::filesystem::create_directories("build/shots");
  const std::vector<std::uint8_t> png = ImageFile::EncodePng(picture);
  std::ofstream(fmt::format("build/shots/{}.png", name), std::ios::binary)
      .write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
}

}  // namespace engine
