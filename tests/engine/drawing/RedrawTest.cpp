#include "engine/drawing/ImageFile.h"
#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/TestScreen.h"

#include <glm/gtc/matrix_transform.hpp>

#include <atomic>
#include <random>

using namespace engine;

namespace {

class RedrawTest : public TestScreen {
 protected:
  static int Difference(const Texture& a, const Texture& b) {
    int most = 0;
    for (std::size_t i = 0; i < a.Bytes().size(); ++i) most = std::max(most, std::abs(a.Bytes()[i] - b.Bytes()[i]));
    return most;
  }
};

TEST_F(RedrawTest, WhatHasChangedIsDrawnAloneAndLooksAsIfAllWere) {
  std::mt19937 random(7);
  const auto upTo = [&](float most) { return std::uniform_real_distribution<float>(0, most)(random); };
  const auto somewhere = [&] {
    return glm::rotate(glm::translate(glm::mat4(1), {upTo(320), upTo(240), 0}), upTo(6), {0, 0, 1});
  };
  std::vector<glm::vec2> scribble(150);
  for (glm::vec2& point : scribble) point = {upTo(320), upTo(240)};
  const auto scenery = std::make_shared<const Mesh>(MeshBuilder::Line(scribble, {.width = 2}, {0, 0.4f, 0, 0.5f}));
  const auto card = std::make_shared<const Mesh>(MeshBuilder::RoundedBox({{-20, -14}, {20, 14}}, 6));
  std::vector<DrawItem> items(32);
  for (DrawItem& item : items) item = {.mesh = card, .matrix = somewhere(), .tint = {upTo(1), upTo(1), upTo(1), 0.7f}};

  int pixels = 0;
  constexpr int kRounds = 450;
  for (int round = 0; round < kRounds; ++round) {
    DrawItem& one = items[random() % items.size()];
    if (round % 4 == 0) one.matrix = somewhere();
    if (round % 4 == 1) one.matrix[3].x += 0.4f;
    if (round % 4 == 2) one.tint.a = one.tint.a > 0 ? 0 : 0.7f;
    if (round % 4 == 3) std::swap(one, items[random() % items.size()]);
    list.Clear();
    Begin();
    list.Draw({.mesh = scenery});
    for (std::size_t i = 0; i < items.size(); ++i) {
      const std::size_t step = i - (round % 200 < 180 ? 14 : 4);
      if (step == 0 || step == 6) list.BeginMask(step == 0 ? DrawList::Visible::Outside : DrawList::Visible::Inside);
      if (step == 3 || step == 10) list.BeginMasked();
      if (step == 14) list.EndMask(), list.EndMask(), list.PushClip({{40.f + round / 100, 30}, {280, 200}});
      list.Draw(items[i]);
    }
    list.PopClip();
    if (round % 6 < 3) {  // another camera comes and goes
      list.BeginPass({.viewProjection = glm::ortho(0.f, 320.f, 0.f, 240.f)});
      list.Draw(items[0]);
    }
    if (renderer.Draw(list, size)) pixels += renderer.LastCosts().pixels;
    if (round % 5 < 4) continue;  // faults add up
    const Texture mended = renderer.ReadScreen();
    renderer.Invalidate();
    ASSERT_LE(Difference(mended, Draw()), 2) << "in round " << round;
    window.Present();
  }
  EXPECT_LT(pixels, kRounds * size.x * size.y / 3);
}

TEST_F(RedrawTest, AnEmptyListKeepsThePicture) {
  Begin();
  list.Draw({.mesh = Rectangle({{0, 0}, {10, 10}}, {1, 1, 1, 1})});
  EXPECT_TRUE(renderer.Draw(list, size));
  const Texture before = renderer.ReadScreen();
  list.Clear();
  EXPECT_FALSE(renderer.Draw(list, size));
  EXPECT_EQ(Difference(before, renderer.ReadScreen()), 0);
}

TEST_F(RedrawTest, WhatCreepsIsDrawnNowAndThenAndEndsInItsPlace) {
  const auto leaf = Rectangle({{0, 0}, {10, 10}}, {0, 0, 0, 1});
  const auto drawAt = [&](float x) {
    list.Clear();
    Begin();
    list.Draw({.mesh = leaf, .matrix = glm::translate(glm::mat4(1), {x, 0, 0})});
    return renderer.Draw(list, size, Renderer::Manner::Live);
  };
  std::string drawn;
  for (const float x : {0.f, 0.1f, 0.2f, 0.3f, 0.4f, 0.6f, 0.6f, 0.6f}) drawn += drawAt(x) ? 'x' : '.';
  EXPECT_EQ(drawn, "x...x.x.");
}

TEST_F(RedrawTest, APhotoIsDecodedAsSmallAsItIsShownAndWholeForWhoReadsIt) {
  Texture red({800, 600});
  red.Fill({1, 0, 0, 1});
  const auto file = ImageFile::EncodePng(red);
  std::atomic<int> lastShrink = 0;
  const auto photo = std::make_shared<Texture>(red.Size(), [&](int shrink) {
    lastShrink = shrink;
    return ImageFile::Decode(file, shrink);
  });
  for (const auto [width, shrink] : {std::pair(100.f, 8), {200.f, 4}, {240.f, 2}, {50.f, 2}}) {
    list.Clear();
    Begin();
    list.Draw({.mesh = Rectangle({{0, 0}, {width, width * 0.75f}}), .texture = photo});
    Draw();
    EXPECT_EQ(lastShrink, shrink) << width;
    EXPECT_EQ(At(20, 20), "FF0000");
  }
  renderer.Reset();
  Draw();
  EXPECT_EQ(At(20, 20), "FF0000") << "it comes again when the graphics card has lost it";

  const std::uint8_t blue[] = {0, 0, 255, 255};
  photo->Write({0, 0}, {1, 1}, blue);
  EXPECT_EQ(photo->At({799, 599}).Packed(), red.At({0, 0}).Packed());
  EXPECT_EQ(ImageFile::Open(file)->Bytes().size(), red.Bytes().size());
}

}  // namespace
