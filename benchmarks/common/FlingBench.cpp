/*
 * Measures scrolling at two levels, a whole list in a world and the bare Scroller, and counts
 * memory allocations beside the time. Both read the global counter before and after the timed loop
 * and report the difference.
 */
#include "common/scrolling/Scroller.h"
#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/ScrollView.h"
#include "support/Allocations.h"

#include <benchmark/benchmark.h>

namespace {

/// Frames of a list of 100 rows that flies past: no memory once it is warm.
void FlingThroughAList(benchmark::State& state) {
  engine::World world;
  RegisterAllClasses();
  engine::Screen::Set({1280, 720});
  std::string rows;
  for (int i = 0; i < 100; ++i)
    rows +=
        R"({ "size": [400, 80], "Panel": {}, "children": [ { "size": [300, 60], "Text": { "text": "第一周" } } ] },)";
  const auto page = engine::Template::Parse(
      R"({ "Canvas": {}, "children": [ { "name": "List", "size": [400, 600], "TouchArea": {}, "Clip": {},
    "ScrollView": { "horizontal": false, "content": "Rows" }, "ZMInfiniteScrollPositioner": { "InitializeOnAwake": true },
    "children": [ { "name": "Rows", "anchor": "top stretch", "Column": { "spacing": 10 }, "children": [)" +
          rows + "] } ] } ] }",
      "Page");
  auto& view = page->Make().Find("List")->Need<engine::ScrollView>();
  const auto frame = [&] {
    // Renewed in each frame, so the list never comes to rest however many iterations are run.
    view.SetVelocity({0, 4000});
    world.Frame(1 / 60.);
  };
  // Five seconds of flight at 60 frames a second, in which buffers can grow to their final size
  // before the counting starts.
  for (int i = 0; i < 300; ++i) frame();
  const std::size_t before = allocations;
  for (auto _ : state) frame();
  // Divided by the number of iterations, so this is the figure for one frame.
  state.counters["allocations"] =
      benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(FlingThroughAList)->Unit(benchmark::kMicrosecond);

/// The scroller alone: a pull of ten frames, then the fling.
void Fling(benchmark::State& state) {
  ZMCommon::Scroller scroller(engine::Box::At({0, 0}, {1000, 500}), engine::Box::At({0, 0}, {1e6f, 500}), 2000, 300);
  const std::size_t before = allocations;
  for (auto _ : state) {
    scroller.DoTouch({0, 0});
    // The finger's place is counted from the touch at 0: it goes from -20 to -200, which is 20 in
    // each sixtieth of a second, or 1,200 a second when it lets go.
    for (int i = 1; i <= 10; ++i)
      benchmark::DoNotOptimize(scroller.DoUpdate({-20.f * static_cast<float>(i), 0}, 1 / 60.f));
    scroller.DoUntouch();
    while (scroller.State() != ZMCommon::ScrollerState::Idle) benchmark::DoNotOptimize(scroller.DoUpdate({}, 1 / 60.f));
  }
  // The sum over the whole run, not an average: even one allocation in a fling shows up as a large
  // number.
  state.counters["allocations"] = static_cast<double>(allocations - before);
}
BENCHMARK(Fling)->Unit(benchmark::kMicrosecond);

}  // namespace
