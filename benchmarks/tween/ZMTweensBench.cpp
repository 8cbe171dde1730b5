#include "engine/scene/World.h"
#include "tween/ZMTweenTransform.h"

#include <benchmark/benchmark.h>

namespace ZM::Base {
namespace {

/// A frame with 1,000 objects under way, each with its next motions waiting. It may take 2 % of a frame at 60 Hz: 333
/// µs.
void Frame(benchmark::State& state) {
  engine::World world;
  std::vector<engine::SceneObject*> leaves(1000);
  for (auto& leaf : leaves) leaf = &engine::SceneObject::Make("Leaf");
  int frame = 0;
  for (auto _ : state) {
    if (frame++ % 600 == 0) {
      state.PauseTiming();
      for (auto* leaf : leaves) {
        ZMTweenTransform::StopAll(*leaf);
        for (const float to : {1, 0, 2, 0, 3, 0, 4, 0, 5, 0, 6}) {
          ZMTweenTransform::ZMMoveLocal(*leaf, {to, 0, 0}, 1, ZMTweenEaseType::BackOut);
        }
      }
      state.ResumeTiming();
    }
    world.Frame(1 / 60.);
  }
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

/// 1,000 motions from their beginning to their end, on as many objects.
void BeginAndEnd(benchmark::State& state) {
  engine::World world;
  std::vector<engine::SceneObject*> leaves(1000);
  for (auto& leaf : leaves) leaf = &engine::SceneObject::Make("Leaf");
  for (auto _ : state) {
    for (auto* leaf : leaves) ZMTweenTransform::ZMScale(*leaf, glm::vec3(2), 0, ZMTweenEaseType::BackOut);
    world.Frame(1 / 60.);
  }
}
BENCHMARK(BeginAndEnd)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace ZM::Base
