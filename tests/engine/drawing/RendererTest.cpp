#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/TestScreen.h"

#include <glm/gtc/matrix_transform.hpp>

#include <functional>
#include <limits>
#include <set>

namespace engine {
namespace {

const Color kRed{1, 0, 0}, kGreen{0, 1, 0}, kBlue{0, 0, 1}, kBlack{0, 0, 0};

class RendererTest : public TestScreen {
 protected:
  static std::shared_ptr<const Mesh> Circle(glm::vec2 center, float radius, Color color = {}) {
    return std::make_shared<Mesh>(MeshBuilder::Circle(center, radius, color));
  }
  void Paint(Color color) { list.Draw({.mesh = Rectangle(Box::At({0, 0}, size), color)}); }
  void Mask(std::shared_ptr<const Mesh> shape, DrawList::Visible visible = DrawList::Visible::Inside) {
    list.BeginMask(visible);
    list.Draw({.mesh = std::move(shape)});
    list.BeginMasked();
  }
};

TEST_F(RendererTest, APictureInsideALargerWindowLooksTheSame) {
  size = {100, 200};
  renderer.SetInset(glm::ivec2(110, 20));
  for (const float y : {50.f, 150.f}) {  // the second time only what has changed is drawn
    list.Clear();
    Begin();
    Mask(Circle({50, y}, 20));
    Paint(kRed);
    list.EndMask();
    Draw();
    EXPECT_EQ(At(50, static_cast<int>(y)), "FF0000");
    EXPECT_EQ(At(50, 200 - static_cast<int>(y)), "FFFFFF");
    EXPECT_EQ(At(99, 199), "FFFFFF");
  }
}

TEST_F(RendererTest, MasksInsideMasksIntersect) {
  Begin(kBlack);
  Mask(Circle({130, 120}, 100));
  Paint(kRed);
  Mask(Circle({200, 120}, 100));
  Paint(kGreen);
  Mask(Circle({165, 120}, 30), DrawList::Visible::Outside);
  Paint(kBlue);
  list.EndMask();
  list.EndMask();
  Mask(Circle({60, 120}, 20));
  Paint({1, 1, 0});
  list.EndMask();
  list.EndMask();
  list.Draw({.mesh = Rectangle(Box::At({300, 0}, {20, 20}), {1, 1, 1})});
  Draw();
  EXPECT_EQ(At(5, 5), "000000");
  EXPECT_EQ(At(90, 120), "FF0000");
  EXPECT_EQ(At(165, 120), "00FF00") << "blue is kept out by the innermost mask";
  EXPECT_EQ(At(165, 170), "0000FF");
  EXPECT_EQ(At(280, 120), "000000") << "inside the second mask, but not inside the first";
  EXPECT_EQ(At(60, 120), "FFFF00") << "a later mask begins anew";
  EXPECT_EQ(At(310, 10), "FFFFFF");
}

TEST_F(RendererTest, MasksGoManyLevelsDeep) {
  Begin(kBlack);
  for (int i = 0; i < 9; ++i) {
    Mask(Rectangle(Box::At({10 + i * 10, 10}, {200, 200})));
    Paint(i % 2 ? kRed : kGreen);
  }
  for (int i = 0; i < 9; ++i) list.EndMask();
  Draw();
  EXPECT_EQ(At(75, 100), "00FF00");
  EXPECT_EQ(At(85, 100), "FF0000");
  EXPECT_EQ(At(95, 100), "00FF00");
  EXPECT_EQ(At(212, 100), "000000");
  EXPECT_EQ(At(5, 100), "000000");
}

TEST_F(RendererTest, MasksAndTiltedPhotosHaveSmoothEdges) {
  auto photo = std::make_shared<Texture>(glm::ivec2(64, 64));
  photo->Fill({1, 1, 1});
  Begin(kBlack);
  Mask(Circle({80, 120}, 60));
  Paint({1, 1, 1});
  list.EndMask();
  const glm::mat4 tilted = glm::rotate(glm::translate(glm::mat4(1), {230, 120, 0}), glm::radians(10.f), {0, 0, 1});
  list.Draw({.mesh = Rectangle(Box::At({-50, -50}, {100, 100})), .matrix = tilted, .texture = photo});
  Draw();
  for (int left : {0, 160}) {
    std::set<int> tones;
    for (int y = 0; y < size.y; ++y) {
      for (int x = left; x < left + 160; ++x) tones.insert(picture->Bytes()[(y * size.x + x) * 4]);
    }
    EXPECT_GT(tones.size(), 30u) << (left ? "photo" : "mask");
  }
}

TEST_F(RendererTest, ClipsToBoxesAlsoTurnedOnes) {
  Begin(kBlack);
  list.PushClip(Box::At({20, 20}, {100, 200}));
  Paint(kRed);
  list.PushClip(Box::At({60, 120}, {200, 200}));
  Paint(kGreen);
  list.PopClip();
  list.PopClip();
  const glm::mat4 turned = glm::rotate(glm::translate(glm::mat4(1), {220, 120, 0}), glm::radians(45.f), {0, 0, 1});
  list.PushClip(Box::At({-50, -50}, {100, 100}), turned);
  Paint(kBlue);
  list.PopClip();
  Draw();
  EXPECT_EQ(At(19, 100), "000000");
  EXPECT_EQ(At(20, 100), "FF0000");
  EXPECT_EQ(At(119, 130), "00FF00");
  EXPECT_EQ(At(121, 130), "000000");
  EXPECT_EQ(At(220, 180), "0000FF");
  EXPECT_EQ(At(180, 160), "000000") << "outside the turned box";
}

TEST_F(RendererTest, BlendsLightAndShade) {
  Begin({0.2f, 0.2f, 0.2f, 1});
  list.Draw({.mesh = Circle({80, 120}, 60, {1, 0.4f, 0, 1})});
  list.Draw({.mesh = Circle({110, 120}, 60, {0, 0.4f, 1, 1}), .blend = Blend::Add});
  list.Draw({.mesh = Circle({230, 120}, 60, {1, 0.5f, 0, 1})});
  list.Draw({.mesh = Circle({260, 120}, 60, {1, 0.5f, 1, 1}), .blend = Blend::Multiply});
  list.Draw({.mesh = Rectangle(Box::At({0, 0}, {320, 30})), .tint = {1, 0, 0, 0.5f}});
  Draw();
  EXPECT_EQ(At(100, 120), "FFCCFF");
  EXPECT_EQ(At(160, 120), "3399FF") << "light on a dark ground";
  EXPECT_EQ(At(250, 120), "FF4000");
  EXPECT_EQ(At(310, 120), "331A33") << "a shade on a dark ground";
  EXPECT_EQ(At(10, 10), "991919");
}

TEST_F(RendererTest, ShowsWhatIsWrittenIntoAPartOfATexture) {
  const auto sheet = std::make_shared<Texture>(glm::ivec2(200, 100));
  sheet->Fill({0, 0, 1});
  Begin();
  list.Draw({.mesh = std::make_shared<Mesh>(MeshBuilder::Quad({{0, 0}, {200, 100}})), .texture = sheet});
  Draw();
  const std::uint8_t red[] = {255, 0, 0, 255};
  for (const glm::ivec2 at : {glm::ivec2(70, 40), {199, 99}}) sheet->Write(at, {1, 1}, red);
  Draw();
  EXPECT_EQ(At(70, 40) + At(199, 99), "FF0000FF0000");
  EXPECT_EQ(At(71, 40) + At(6, 40), "0000FF0000FF");
}

TEST_F(RendererTest, FillsWithTextures) {
  // One red pixel among clear black ones, enlarged: its soft edge must not turn dark.
  auto dot = std::make_shared<Texture>(glm::ivec2(3, 3));
  dot->Fill({0, 0, 0, 0});
  const std::uint8_t red[] = {255, 0, 0, 255};
  dot->Write({1, 1}, {1, 1}, red);
  auto letter = std::make_shared<Texture>(glm::ivec2(2, 1), Texture::Format::Coverage);
  const std::uint8_t coverage[] = {255, 0};
  letter->SetBytes(coverage);
  letter->filter = Texture::Filter::Nearest;

  Begin({1, 1, 1, 1});
  list.Draw({.mesh = Rectangle(Box::At({10, 10}, {91, 91})), .texture = dot});
  list.Draw({.mesh = Rectangle(Box::At({110, 10}, {90, 90})), .tint = kBlue, .texture = letter});
  Draw();
  EXPECT_EQ(At(55, 55), "FF0000");
  const Color edge = picture->At({30, 55});
  EXPECT_EQ(edge.r, 1);
  EXPECT_GT(edge.g, 0.3f);
  EXPECT_EQ(At(120, 50), "0000FF");
  EXPECT_EQ(At(190, 50), "FFFFFF");

  const std::uint8_t green[] = {0, 255, 0, 255};
  dot->Write({1, 1}, {1, 1}, green);
  Draw();
  EXPECT_EQ(At(55, 55), "00FF00") << "what is written later is drawn, too";
}

TEST_F(RendererTest, LeavesOutWhatIsNowhere) {
  Begin(kBlack);
  list.Draw({});
  list.Draw({.mesh = std::make_shared<Mesh>()});
  const auto mesh = Rectangle(Box::At({0, 0}, {50, 50}), kRed);
  for (float place : {std::numeric_limits<float>::quiet_NaN(), std::numeric_limits<float>::infinity(), -1e30f, 400.f}) {
    list.Draw({.mesh = mesh, .matrix = glm::translate(glm::mat4(1), {place, 0, 0})});
  }
  list.Draw({.mesh = mesh, .matrix = glm::scale(glm::mat4(1), {0, 0, 0})});
  list.EndMask();
  list.PopClip();
  list.BeginMask();
  Draw();
  EXPECT_EQ(At(10, 10), "000000");
}

TEST_F(RendererTest, DrawsIntoTargets) {
  const auto target = std::make_shared<RenderTarget>(glm::ivec2(64, 64));
  list.BeginPass({.viewProjection = glm::ortho(0.f, 64.f, 0.f, 64.f), .target = target, .clear = Color{0, 0, 0, 0}});
  list.Draw({.mesh = Rectangle(Box::At({0, 0}, {32, 64}), {1, 0, 0, 0.5f})});
  Begin({1, 1, 1, 1});
  list.Draw({.mesh = Rectangle(Box::At({10, 10}, {200, 200})), .texture = target});
  Draw();
  EXPECT_EQ(At(50, 50), "FF7F7F");
  EXPECT_EQ(At(150, 50), "FFFFFF");
  const Texture read = renderer.Read(target);
  EXPECT_EQ(read.At({10, 10}).Packed(), 0x800000FFu) << "straight alpha again";
  EXPECT_EQ(read.At({40, 10}).a, 0);
}

TEST_F(RendererTest, DrawsOnlyWhatHasChanged) {
  auto mesh = std::make_shared<Mesh>(MeshBuilder::Quad(Box::At({0, 0}, {100, 100}), kRed));
  auto texture = std::make_shared<Texture>(glm::ivec2(4, 4));
  Color tint;
  const auto draw = [&] {
    list.Clear();
    Begin();
    list.Draw({.mesh = mesh, .tint = tint, .texture = texture});
    return renderer.Draw(list, size);
  };
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"first", [] {}},
      {"tint", [&] { tint.g = 0.5f; }},
      {"vertices", [&] { mesh->vertices[0].position.x = 5, mesh->UpdateBounds(); }},
      {"pixels", [&] { texture->Fill(kBlue); }},
      {"window", [&] { size.x = 300; }},
      {"lost picture", [&] { renderer.Invalidate(); }},
  };
  for (const auto& [name, change] : changes) {
    change();
    EXPECT_TRUE(draw()) << name;
    EXPECT_FALSE(draw()) << name;
  }
}

TEST_F(RendererTest, UploadsEverythingAgainInANewContext) {
  auto texture = std::make_shared<Texture>(glm::ivec2(4, 4));
  texture->Fill(kGreen);
  Begin();
  Mask(Circle({160, 120}, 100));
  list.Draw({.mesh = Rectangle(Box::At({0, 0}, size)), .texture = texture});
  list.EndMask();
  Draw();
  const Window another({.size = size, .headless = true});
  renderer.Reset();
  Draw();
  EXPECT_EQ(At(160, 120), "00FF00");
  EXPECT_EQ(At(10, 10), "FFFFFF");
}

}  // namespace
}  // namespace engine
