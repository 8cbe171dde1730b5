#include "engine/drawing/DrawList.h"
#include "engine/drawing/Renderer.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"
#include "engine/window/Window.h"
#include "lesson/painting/LKPaintingColorEraser.h"
#include "lesson/painting/LKPaintingDrawnPixelStatistics.h"
#include "lesson/painting/PaintingDrawer.h"

#include <benchmark/benchmark.h>
#include <pixman.h>

namespace ZM::Painting {
namespace {

using engine::SceneObject;
using engine::Texture;

/// Red, round, and soft in its outer half.
std::shared_ptr<Texture> RoundStamp(int side) {
  auto stamp = std::make_shared<Texture>(glm::ivec2(side));
  for (int i = 0; i < side * side; ++i) {
    const glm::ivec2 at(i % side, i / side);
    const Pixel pixel = ToPixel({1, 0, 0, 2 - 4 * glm::length(glm::vec2(at) / float(side) - 0.5f)});
    stamp->Write(at, {1, 1}, &pixel.r);
  }
  return stamp;
}

Painting& Sheet(int side) {
  auto white = std::make_shared<Texture>(glm::ivec2(side));
  white->Fill({});
  SceneObject& object = SceneObject::Make("Sheet");
  object.Add<engine::Sprite>().texture = white;
  object.Add<engine::BoxCollider>();
  return object.Add<Painting>();
}

PaintProperties& Brush(int side) {
  auto& brush = SceneObject::Make("Brush").Add<PaintProperties>();
  brush.Initialize(RoundStamp(side));
  return brush;
}

/// Where a hand that goes round and round is at its nth stamp.
glm::vec2 Place(int n, int canvas) {
  return (glm::vec2(std::sin(n * 0.011f), std::cos(n * 0.007f)) * 0.4f + 0.5f) * float(canvas);
}

void Sizes(benchmark::internal::Benchmark* all) {
  all->ArgsProduct({{1024, 2048}, {32, 64, 128}})->ArgNames({"canvas", "stamp"})->Unit(benchmark::kMicrosecond);
}

void ThreeStamps(benchmark::State& state, bool counted) {
  engine::World world;
  const int canvas = state.range(0), side = state.range(1);
  Painting& sheet = Sheet(canvas);
  const PaintProperties& brush = Brush(side);
  LKPaintingDrawnPixelStatistics counts({1, 0, 0});
  if (counted) sheet.RegisterStatistic(counts);
  int n = 0;
  for (auto _ : state) sheet.Draw(1, Place(n += 3, canvas), brush);
  state.SetItemsProcessed(state.iterations() * 3 * side * side);
}
BENCHMARK_CAPTURE(ThreeStamps, plain, false)->Apply(Sizes);
BENCHMARK_CAPTURE(ThreeStamps, counted, true)->Apply(Sizes);

/// The yardstick. It rounds in its own way, so its pixels would not do for counting.
void ThreeStampsOfPixman(benchmark::State& state) {
  const int canvas = state.range(0), side = state.range(1);
  const auto texture = RoundStamp(side);
  std::vector<std::uint32_t> white(std::size_t(canvas) * canvas, ~0u), shape(std::size_t(side) * side);
  for (std::size_t i = 0; i < shape.size(); ++i) shape[i] = texture->Bytes()[4 * i + 3] * 0x01010000u;
  pixman_image_t* sheet = pixman_image_create_bits(PIXMAN_a8r8g8b8, canvas, canvas, white.data(), canvas * 4);
  pixman_image_t* stamp = pixman_image_create_bits(PIXMAN_a8r8g8b8, side, side, shape.data(), side * 4);
  int n = 0;
  for (auto _ : state) {
    for (int i = 0; i < 3; ++i) {
      const glm::ivec2 corner = glm::ivec2(Place(++n, canvas)) - side / 2;
      pixman_image_composite32(PIXMAN_OP_OVER, stamp, nullptr, sheet, 0, 0, 0, 0, corner.x, corner.y, side, side);
    }
  }
  state.SetItemsProcessed(state.iterations() * 3 * side * side);
  pixman_image_unref(stamp);
  pixman_image_unref(sheet);
}
BENCHMARK(ThreeStampsOfPixman)->Apply(Sizes);

/// Three counted stamps and their way to the graphics card, in a window so small that drawing it costs nothing.
void FrameOfPainting(benchmark::State& state) {
  engine::World world;
  engine::Window window({.title = "Bench", .size = {16, 16}, .headless = true});
  engine::Renderer renderer(window);
  const int canvas = state.range(0);
  Painting& sheet = Sheet(canvas);
  const PaintProperties& brush = Brush(state.range(1));
  LKPaintingDrawnPixelStatistics counts({1, 0, 0});
  sheet.RegisterStatistic(counts);
  engine::DrawList list;
  list.BeginPass({});
  sheet.Object().Need<engine::Sprite>().Draw(list, {glm::mat4(1), {}});
  renderer.Draw(list, {16, 16});  // the whole canvas goes up once
  int n = 0;
  for (auto _ : state) {
    sheet.Draw(1, Place(n += 3, canvas), brush);
    world.Frame(0.02);
    renderer.Draw(list, {16, 16});
  }
}
BENCHMARK(FrameOfPainting)->Apply(Sizes)->UseRealTime();

/// A wipe takes 18 frames, each about as long as the others.
void WipeWholeCanvas(benchmark::State& state) {
  engine::World world;
  LKPaintingColorEraser eraser(Sheet(2048), {1, 0, 0}, {});
  for (auto _ : state) {
    eraser.Erase();
    for (int frame = 0; frame < 19; ++frame) world.Frame(1.0 / 60);
  }
}
BENCHMARK(WipeWholeCanvas)->Unit(benchmark::kMillisecond);

void RayThroughTwentyAreas(benchmark::State& state) {
  engine::World world;
  auto& drawer = SceneObject::Make("Drawer").Add<PaintingDrawer>();
  drawer.drawOverlapingPaintings = true;
  for (int i = 0; i < 20; ++i) {
    Painting& area = Sheet(256);
    area.GetTransform().SetPosition({i % 5, i / 5, 0});
    area.paintingDrawers = {&drawer};
  }
  for (auto _ : state)
    benchmark::DoNotOptimize(drawer.GetinvolvedPaintingsDictionary(drawer.GetTransform(), {2, 1.5f}));
}
BENCHMARK(RayThroughTwentyAreas)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace ZM::Painting
