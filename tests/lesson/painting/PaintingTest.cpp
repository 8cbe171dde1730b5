#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"
#include "lesson/painting/LKPaintingColorEraser.h"
#include "lesson/painting/LKPaintingDrawnPixelStatistics.h"
#include "lesson/painting/PaintingAdditionalMesh.h"
#include "lesson/painting/PaintingDrawerManager.h"
#include "lesson/painting/PaintingDrawers.h"
#include "lesson/painting/PaintingUtils.h"

#include <gmock/gmock.h>

namespace ZM::Painting {

void PrintTo(Pixel pixel, std::ostream* to) { *to << fmt::format("({} {} {} {})", pixel.r, pixel.g, pixel.b, pixel.a); }

namespace {

using engine::Color;
using engine::SceneObject;
using engine::Texture;
using testing::ElementsAre;

constexpr Pixel kWhite{255, 255, 255, 255}, kRed{255, 0, 0, 255};

std::shared_ptr<Texture> Plain(glm::ivec2 size, Pixel pixel) {
  auto texture = std::make_shared<Texture>(size);
  texture->Fill({pixel.r / 255.f, pixel.g / 255.f, pixel.b / 255.f, pixel.a / 255.f});
  return texture;
}

struct PaintingTest : testing::Test {
  engine::World world;
  std::vector<std::string> events;

  /// One unit wide and high.
  Painting& Sheet(const std::string& name, glm::ivec2 size, Pixel pixel = kWhite, glm::vec3 place = {}) {
    SceneObject& object = SceneObject::Make(name);
    object.transform.SetPosition(place);
    auto& sprite = object.Add<engine::Sprite>();
    sprite.texture = Plain(size, pixel);
    sprite.size = {1, 1};
    object.Add<engine::BoxCollider>();
    auto& painting = object.Add<Painting>();
    painting.OnPaintingStart.Add(&painting, [=, this](Painting&, int) { events.push_back("start " + name); });
    painting.OnPaintingStop.Add(&painting, [=, this](Painting&, int) { events.push_back("stop " + name); });
    return painting;
  }
  PaintProperties& Brush(int side, Pixel pixel = kRed) {
    auto& brush = SceneObject::Make("Brush").Add<PaintProperties>();
    brush.Initialize(Plain({side, side}, pixel));
    return brush;
  }
  template <class T = PaintingDrawer>
  T& Drawer(int side, std::vector<Painting*> on) {
    auto& drawer = SceneObject::Make("Drawer").Add<T>();
    drawer.SetPaintProperties(Brush(side));
    drawer.Initialize();
    for (Painting* painting : on) painting->paintingDrawers.emplace_back(&drawer);
    return drawer;
  }
  /// The columns of a row that are red in the texture, after a frame.
  std::vector<int> RedIn(const Painting& painting, int row) {
    world.Frame(0.02);
    std::vector<int> columns;
    for (int x = 0; x < painting.TextureDimensions().x; ++x) {
      if (ToPixel(painting.GetCurrentTexture()->At({x, row})) == kRed) columns.push_back(x);
    }
    return columns;
  }
};

TEST_F(PaintingTest, EachModeHasItsRule) {
  using enum DrawingType;
  struct Case {
    DrawingType mode;
    Pixel before;
    std::uint8_t stampAlpha;
    Pixel after;
    bool blend = true, onEmpty = true;
    int mask = R | G | B | A;
    Color color{1, 0, 0, 1};
  };
  const Case cases[] = {
      {DrawOver, kWhite, 128, {255, 126, 126, 255}},
      {DrawOver, {0, 0, 0, 100}, 0, {0, 0, 0, 100}},
      {DrawOver, {0, 0, 0, 100}, 51, {51, 0, 0, 151}},
      {DrawOver, {0, 0, 0, 100}, 51, {51, 0, 0, 100}, true, false},
      {DrawOver, {9, 9, 9, 0}, 1, {9, 9, 9, 0}, false, false},
      {Stamp, {9, 9, 9, 0}, 1, kRed, false},
      {DrawOver, {9, 9, 9, 9}, 255, {128, 9, 255, 9}, true, true, R | B, {0.5f, 0.25f, 1}},
      {CutOut, {1, 2, 3, 160}, 100, {1, 2, 3, 60}},
      {CutOut, {1, 2, 3, 60}, 100, {1, 2, 3, 0}},
      {CutOut, {1, 2, 3, 160}, 1, {1, 2, 3, 0}, false},
      {Rainbow, {9, 9, 9, 9}, 1, {255, 127, 0, 255}, false},  // a twelfth of a turn, in this frame
      {Rainbow, {9, 9, 9, 9}, 255, {255, 127, 0, 9}, true, false},
      {Fill, {9, 9, 9, 9}, 0, kRed},
      {Fill, {9, 9, 9, 9}, 0, {255, 0, 0, 9}, true, false},
      {Fill, {9, 9, 9, 0}, 0, {9, 9, 9, 0}, false, false},
      {Fill, kWhite, 0, {255, 0, 0, 128}, false, false, 0, {1, 0, 0, 0.5f}},
  };
  world.Frame(1.0 / 12);
  for (const Case& one : cases) {
    PaintProperties& brush = Brush(1, {7, 7, 7, one.stampAlpha});
    brush.drawingType = one.mode, brush.alphaBlend = one.blend, brush.drawOnEmpty = one.onEmpty;
    brush.SetChannelMask(one.mask);
    brush.SetCustomColor(true, one.color);
    TextureUpdater updater(*Plain({1, 1}, one.before), false);
    updater.Draw({0, 0}, brush);
    EXPECT_EQ(updater.TexturePixels()[0], one.after) << "case " << &one - cases;
  }
}

TEST_F(PaintingTest, RestoringBringsBackTheFirstPictureOrFadesAnEmptyOne) {
  for (const auto [isEmpty, alpha, after] :
       {std::tuple(false, 255, Pixel{10, 20, 30, 40}), {false, 51, {206, 4, 6, 212}}, {true, 51, {204, 0, 0, 204}}}) {
    TextureUpdater updater(*Plain({1, 1}, {10, 20, 30, 40}), isEmpty);
    updater.Draw({0, 0}, Brush(1));
    PaintProperties& brush = Brush(1, {0, 0, 0, static_cast<std::uint8_t>(alpha)});
    brush.drawingType = DrawingType::Restore;
    updater.Draw({0, 0}, brush);
    EXPECT_EQ(updater.TexturePixels()[0], after);
  }
}

TEST_F(PaintingTest, AStampIsCutAtTheEdgeAndKeepsItsOwnPart) {
  const auto stamp = Plain({10, 10}, kWhite);
  stamp->Write({6, 7}, {1, 1}, &kRed.r);
  PaintProperties& brush = Brush(1);
  brush.Initialize(stamp);
  TextureUpdater updater(*Plain({20, 20}, {}), false);
  EXPECT_EQ(updater.Draw({0, 0}, brush), (PaintingModificationData{0, 0, 5, 5}));
  EXPECT_EQ(updater.TexturePixels()[2 * 20 + 1], kRed);
  EXPECT_EQ(updater.Draw({10, 19}, Brush(5)), (PaintingModificationData{8, 17, 13, 20}));
  for (const glm::ivec2 outside : {glm::ivec2(-500, 3), {3, 500}})
    EXPECT_FALSE(updater.Draw(outside, brush).HasChanges());
}

TEST_F(PaintingTest, AStrokeStampsAlongItsWayAndReachesTheTextureOnceAFrame) {
  Painting& sheet = Sheet("sheet", {40, 4});
  const PaintProperties& brush = Brush(1);
  sheet.StartDrawing(1, {0, 0}, brush);
  sheet.Draw(1, {30, 0}, brush);
  sheet.Draw(2, {35, 0}, brush);  // never started
  EXPECT_EQ(ToPixel(sheet.GetCurrentTexture()->At({0, 0})), kWhite);
  EXPECT_THAT(RedIn(sheet, 0), ElementsAre(0, 10, 20, 30, 35));
  EXPECT_THAT(events, ElementsAre("start sheet"));

  const auto content = sheet.GetCurrentTexture()->Content();
  sheet.Draw(1, {30, 0}, brush);
  world.Frame(0.02);
  EXPECT_EQ(sheet.GetCurrentTexture()->Content(), content);
}

TEST_F(PaintingTest, AStrokeThatLeavesAPaintingStopsAndDrawsNoLineOverTheGap) {
  Painting &sheet = Sheet("sheet", {10, 10}), &other = Sheet("other", {10, 10}, kWhite, {2, 0, 0});
  PaintingDrawer& drawer = Drawer(1, {&sheet});
  const engine::Transform& upright = drawer.GetTransform();
  drawer.OnPaintingStart(1, upright, {-0.45f, 0.05f});
  drawer.OnPainting(1, upright, {2, 0.05f});
  drawer.OnPainting(1, upright, {0.45f, 0.05f});
  EXPECT_TRUE(PaintingDrawerManager::HasLockedId(1, drawer));
  drawer.OnPaintingEnd(1, upright, {5, 5});
  EXPECT_THAT(events, ElementsAre("start sheet", "stop sheet", "start sheet", "stop sheet"));
  EXPECT_THAT(RedIn(sheet, 5), ElementsAre(0, 9));
  EXPECT_THAT(RedIn(other, 5), ElementsAre());
  EXPECT_TRUE(PaintingDrawerManager::LockedIds().empty());
}

TEST_F(PaintingTest, PaintingsBehindAndBesideAreReachedOnlyWhenAskedFor) {
  Painting &front = Sheet("front", {100, 100}), &behind = Sheet("behind", {100, 100}, kWhite, {0, 0, 1}),
           &beside = Sheet("beside", {100, 100}, kWhite, {1, 0, 0});
  PaintingDrawer& drawer = Drawer(20, {&front, &behind, &beside});
  const glm::vec2 nearSeam{0.4605f, 0};
  EXPECT_EQ(drawer.GetinvolvedPaintingsDictionary(drawer.GetTransform(), nearSeam).size(), 1u);

  drawer.drawOverlapingPaintings = true;
  drawer.multiTextureQuality = MultiTextureQuality::Low;
  drawer.OnPaintingStart(1, drawer.GetTransform(), nearSeam);
  EXPECT_THAT(events, ElementsAre("start front"));
  drawer.OnPainting(1, drawer.GetTransform(), nearSeam - glm::vec2(0.001f, 0));
  EXPECT_THAT(events, ElementsAre("start front", "start behind", "start beside"));
  EXPECT_THAT(RedIn(beside, 50), ElementsAre(0, 1, 2, 3, 4, 5));
}

TEST_F(PaintingTest, AnEarlierDrawerTakesAStrokeOverAndADestroyedOneLetsGo) {
  Painting& sheet = Sheet("sheet", {10, 10});
  PaintingDrawer &first = Drawer(1, {&sheet}), &second = Drawer(1, {&sheet});
  EXPECT_TRUE(PaintingDrawerManager::TryLockId(1, second, sheet));
  EXPECT_TRUE(PaintingDrawerManager::TryLockId(1, first, sheet));
  EXPECT_FALSE(PaintingDrawerManager::TryLockId(1, second, sheet));
  first.Object().DestroyNow();
  EXPECT_TRUE(PaintingDrawerManager::LockedIds().empty());
}

TEST_F(PaintingTest, ASecondSpriteShowsThePaintingAndIsPaintedThrough) {
  Painting& sheet = Sheet("sheet", {10, 10});
  SceneObject& mirror = SceneObject::Make("mirror");
  mirror.transform.SetPosition({5, 0, 0});
  mirror.Add<engine::Sprite>().size = {2, 2};
  mirror.Add<PaintingAdditionalMesh>().Initialize(sheet, "");
  EXPECT_EQ(mirror.Need<engine::Sprite>().texture.Share(), sheet.GetCurrentTexture());

  auto& drawer = Drawer<PaintingDrawerOnCall>(1, {&sheet});
  for (const float x : {4.1f, 5.9f}) {
    drawer.GetTransform().SetPosition({x, 0.1f, 0});
    drawer.DrawSingle();
  }
  EXPECT_THAT(RedIn(sheet, 5), ElementsAre(0, 9));
}

TEST_F(PaintingTest, RightAndWrongPixelsAreCounted) {
  Painting& sheet = Sheet("sheet", {10, 10});
  LKPaintingDrawnPixelStatistics counts({1, 0, 0});
  sheet.RegisterStatistic(counts);
  const Pixel blue{0, 0, 255, 255}, nearlyRed{254, 1, 0, 255};
  for (const auto [side, pixel, right, wrong] :
       {std::tuple(2, kRed, 4, 0), {2, nearlyRed, 4, 0}, {4, blue, 0, 16}, {2, kRed, 4, 12}, {4, kWhite, 0, 0}}) {
    sheet.StartDrawing(1, {5, 5}, Brush(side, pixel));
    EXPECT_EQ(counts.DrawnRightPixelsCount(), right);
    EXPECT_EQ(counts.DrawnWrongPixelsCount(), wrong);
  }
}

TEST_F(PaintingTest, TheEraserWipesWrongColoursToTheLastPixelOverSomeFrames) {
  Painting& sheet = Sheet("sheet", {401, 401}, {0, 0, 255, 255});
  sheet.StartDrawing(1, {7, 7}, Brush(1));
  sheet.GetCachedTexture()[3].a = 0;
  LKPaintingColorEraser eraser(sheet, {1, 0, 0}, {});
  eraser.OnColourErased.Add(&sheet, [this] { events.push_back("erased"); });
  const auto at = [&](int x, int y) { return ToPixel(sheet.GetCurrentTexture()->At({x, y})); };

  eraser.Erase();
  world.Run(0.1);
  EXPECT_EQ(at(0, 0), kWhite);
  EXPECT_NE(at(400, 400), kWhite);
  world.Run(0.25);
  EXPECT_EQ(at(400, 400), kWhite);
  EXPECT_EQ(at(7, 7), kRed);
  EXPECT_EQ(at(3, 0).a, 0);
  EXPECT_THAT(events, ElementsAre("start sheet", "erased"));
}

}  // namespace
}  // namespace ZM::Painting
