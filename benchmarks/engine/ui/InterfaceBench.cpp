#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/ui/Layouts.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// The page with every widget, on which nothing moves.
struct Gallery {
  World world;
  Gallery() {
    static const bool once = [] {
      Resources::AddFolder("assets");
      RegisterAllClasses();
      return true;
    }();
    (void)once;
    Resources::Load<Template>("gallery/Gallery")->Make();
    world.Run(1);
  }
};

// 60 of these a second are what an idle page costs: 1 % of a core is 166 us for each.
void IdleFrame(benchmark::State& state) {
  Gallery gallery;
  for (auto _ : state) {
    gallery.world.Frame(1.0 / 60);
    benchmark::DoNotOptimize(gallery.world.Part<Stage>().Build().Hash());
  }
}
BENCHMARK(IdleFrame)->Unit(benchmark::kMicrosecond);

void Layout(benchmark::State& state) {
  Gallery gallery;
  for (auto _ : state) Layouts::Instance().Settle();
}
BENCHMARK(Layout)->Unit(benchmark::kMicrosecond);

void BuildPicture(benchmark::State& state) {
  Gallery gallery;
  for (auto _ : state) benchmark::DoNotOptimize(&gallery.world.Part<Stage>().Build());
}
BENCHMARK(BuildPicture)->Unit(benchmark::kMicrosecond);

void MakeGallery(benchmark::State& state) {
  Gallery gallery;
  const auto all = Resources::Load<Template>("gallery/Gallery");
  for (auto _ : state) all->Make().DestroyNow();
}
BENCHMARK(MakeGallery)->Unit(benchmark::kMicrosecond);

}  // namespace
