/*
 * Runs two scenes headless and measures what a frame of them costs. The pond scene is built from a
 * template, filled with bubbles through its BubbleManager and then stepped by a fixed time per
 * iteration, so the moment of bursting depends on the count of frames and not on the clock. The
 * poem scene has its lines shown once, and after that only world frames are timed, without a
 * renderer.
 */
#include "activities/speaking/follow/PoemText.h"
#include "activities/speaking/poems/BubbleManager.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"
#include "engine/drawing/Renderer.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/window/Window.h"
#include "lesson/stage/hosts/LessonAnimalHolder.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace Inkleaf {
namespace {

/// A hundred bubbles over the pond float and bump for four seconds, and burst in the fifth. Each iteration is one
/// whole frame of 1280 by 720; 30 a second leave it 33 ms. With 0 nothing is drawn.
void HundredBubbles(benchmark::State& state) {
  Resources::AddShipped();
  RegisterAllClasses();
  World world;
  Window window({.title = "Bench", .size = {1280, 720}, .headless = true});
  Renderer renderer(window);
  Screen::Set(window.Size(), window.DotsPerInch(), window.SafeArea());
  SceneObject& scene = Template::Parse(R"({ "children": [ { "use": "lessons/Stage", "name": "Stage" },
    { "use": "Inkleaf/Lessons/LessonModulize/PoemBubbleActivity", "name": "Poem" } ] })",
                                       "pond")
                           ->Make();
  scene.Find("Poem/Visual/Fenno")->Need<ZM::LK::Core::LessonAnimalHolder>().LoadAnimal();
  auto& bubbles = scene.NeedBelow<BubbleManager>();
  for (int i = 0; i < 100; ++i) {
    // The kinds go round 0, 1, 2, and the places form a grid of 13 columns: bubble 99 is in column
    // 8 of row 7, at x = 8 * 0.95 - 5.7 = 1.9 and y = 7 * 0.8 - 3.2 = 2.4. The division i / 13
    // must stay one of integers, or the rows would slant.
    bubbles.CreateBubble(i % 3, Random::Float(0.5f, 0.9f), {i % 13 * 0.95f - 5.7f, i / 13 * 0.8f - 3.2f, 0},
                         {Random::Float(-2, 2), Random::Float(0, 2)});
  }
  const auto frame = [&] {
    world.Frame(1.0 / 30);
    // Leaves before the stage is built, so Arg(0) gives the world's share alone.
    if (state.range() == 0) return;
    renderer.Draw(world.Part<Stage>().Build(), window.Size(), Renderer::Manner::Live);
  };
  frame();
  bubbles.playBreakAllTime = 0.9f;
  int count = 0;
  for (auto _ : state) {
    // Frame 120 at 30 a second is the end of the fourth second. The 150 iterations leave 31
    // frames, just over a second, for bursts spread over 0.9; with fewer, the check after the loop
    // would fail.
    if (++count == 120) bubbles.BreakAllBubble();
    frame();
  }
  if (!bubbles.BubbleList().empty()) state.SkipWithError("not all have burst");
  world.Quit();
}
BENCHMARK(HundredBubbles)
    ->Arg(0)
    ->Arg(1)
    ->Iterations(150)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

/// One frame in which eight lines of seven characters fade in.
void FadingPoem(benchmark::State& state) {
  Resources::AddShipped();
  RegisterAllClasses();
  World world;
  auto& poem = Template::Parse(R"({ "Text": { "size": 56 }, "PoemText": {} })", "poem")->Make().Need<PoemText>();
  poem.AddPoemLines(std::vector<std::string>(8, "两个黄鹂鸣翠柳"));
  for (int line = 0; line < 8; ++line) poem.ShowPoemLine(line, 1e6);
  for (auto _ : state) world.Frame(1.0 / 60);
}
BENCHMARK(FadingPoem)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Inkleaf
