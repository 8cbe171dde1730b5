#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/TestScreen.h"
#include "engine/drawing/VectorPicture.h"

#include <glm/gtc/matrix_transform.hpp>

#include <cmath>

namespace engine {
namespace {

const Color kPaper = *Color::Parse("#FBF6EA"), kInk = *Color::Parse("#2B3A42"), kLeaf = *Color::Parse("#5BB98C"),
            kSun = *Color::Parse("#FFC94D"), kCoral = *Color::Parse("#FF7E6B"), kSky = *Color::Parse("#7CC6F2");

class MeshBuilderTest : public TestScreen {
 protected:
  MeshBuilderTest() : TestScreen({640, 480}) { Begin(kPaper); }

  void Add(Mesh mesh, glm::vec2 place = {0, 0}, std::shared_ptr<const Texture> texture = {}) {
    list.Draw({.mesh = std::make_shared<Mesh>(std::move(mesh)),
               .matrix = glm::translate(glm::mat4(1), {place, 0}),
               .texture = std::move(texture)});
  }
};

TEST_F(MeshBuilderTest, DrawsShapesAndLines) {
  Add(MeshBuilder::RoundedBox(Box::At({20, 360}, {160, 90}), 24, kLeaf));
  Add(MeshBuilder::Circle({250, 405}, 45, kSun));
  Add(MeshBuilder::RingSector({370, 405}, 28, 45, 90, -150, kCoral));
  Add(MeshBuilder::RingSector({480, 405}, 28, 45, 0, 360, kSky));
  Add(MeshBuilder::RingSector({590, 405}, 0, 45, 30, 330, kSun));

  std::vector<glm::vec2> wave;
  for (int x = 0; x <= 280; x += 4) wave.push_back({20 + x, 300 + std::sin(x * 0.06f) * 30});
  StrokeStyle style;
  style.width = 10;
  style.cap = StrokeStyle::Cap::Round;
  style.join = StrokeStyle::Join::Round;
  Add(MeshBuilder::Line(wave, style, kInk));
  style.dashes = {24, 20};
  Add(MeshBuilder::Line(wave, style, kCoral), {310, 0});

  const glm::vec2 corners[] = {{30, 150}, {100, 230}, {170, 150}, {240, 230}};
  for (auto join : {StrokeStyle::Join::Miter, StrokeStyle::Join::Round, StrokeStyle::Join::Bevel}) {
    StrokeStyle edge;
    edge.width = 22;
    edge.join = join;
    Add(MeshBuilder::Line(corners, edge, kLeaf), {int(join) * 195 - 10, 0});
  }
  StrokeStyle thin;
  thin.width = 1.5;
  for (int i = 0; i < 16; ++i) {
    const float angle = i * 0.2f;
    const glm::vec2 ray[] = {{320, 10}, glm::vec2(320, 10) + glm::vec2(std::cos(angle), std::sin(angle)) * 120.f};
    Add(MeshBuilder::Line(ray, thin, kInk));
  }
  Draw();
  EXPECT_EQ(At(21, 361), "FBF6EA") << "the corner is round";
  EXPECT_EQ(At(100, 400), "5BB98C");
  EXPECT_EQ(At(480, 405), "FBF6EA") << "the ring has a hole";
}

TEST_F(MeshBuilderTest, SlicesAndFills) {
  const auto card = VectorPicture::Parse(R"(<svg viewBox="0 0 100 100">
    <rect x="4" y="4" width="92" height="92" rx="30" fill="#FFC94D" stroke="#2B3A42" stroke-width="6"/></svg>)");
  const Box from = card->Bounds();
  const SliceBorders borders{.35f, .35f, .35f, .35f};
  Add(MeshBuilder::Slice(*card->mesh, from, Box::At({20, 340}, {300, 120}), borders, 100));
  Add(MeshBuilder::Slice(*card->mesh, from, Box::At({340, 340}, {120, 120}), borders, 100));
  Add(MeshBuilder::Slice(*card->mesh, from, Box::At({480, 380}, {140, 40}), borders, 100));

  auto frame = std::make_shared<Texture>(glm::ivec2(30, 30));
  for (int y = 0; y < 30; ++y) {
    for (int x = 0; x < 30; ++x) {
      const bool edge = x < 10 || y < 10 || x >= 20 || y >= 20, corner = (x < 10 || x >= 20) && (y < 10 || y >= 20);
      const std::uint32_t color = (corner ? kCoral : edge ? kSky : kLeaf).Packed();
      frame->Write({x, y}, {1, 1}, reinterpret_cast<const std::uint8_t*>(&color));
    }
  }
  const Box pixels = Box::At({0, 0}, {30, 30});
  const SliceBorders ten{10, 10, 10, 10};
  Add(MeshBuilder::Slice(MeshBuilder::Quad(pixels, {}, ten), pixels, Box::At({20, 220}, {200, 90}), ten, 2), {}, frame);

  using Way = FillAmount::Way;
  int place = 0;
  for (Way way : {Way::Right, Way::Left, Way::Up, Way::Down, Way::Clockwise, Way::CounterClockwise}) {
    const Box box = Box::At({20.f + place++ * 102, 110}, {90, 90});
    Add(MeshBuilder::Fill(MeshBuilder::RoundedBox(box, 20, kLeaf), box, {.way = way, .amount = 0.7f}));
    const Box small = Box::At({box.min.x, 10}, {90, 90});
    Add(MeshBuilder::Fill(MeshBuilder::Circle(small.Center(), 45, kCoral), small, {.way = way, .amount = 0.3f}));
  }
  Draw();
  EXPECT_EQ(At(30, 230), "FF7E6B") << "corners keep their size, here twice as large";
  EXPECT_EQ(At(50, 230), "7CC6F2");
  EXPECT_EQ(At(120, 265), "5BB98C");
  EXPECT_EQ(At(20 + 60, 150), "5BB98C");
  EXPECT_EQ(At(20 + 70, 150), "FBF6EA");
}

}  // namespace
}  // namespace engine
