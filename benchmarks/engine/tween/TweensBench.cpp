#include "engine/scene/World.h"
#include "engine/tween/Tween.h"

#include <benchmark/benchmark.h>

namespace engine {
namespace {

/// A frame with 1,000 objects under way. It may take 2 % of a frame at 60 Hz: 333 µs.
void Frame(benchmark::State& state) {
  World world;
  for (int i = 0; i < 1000; ++i) {
    SceneObject& object = SceneObject::Make("Leaf");
    if (i % 2) {
      Tween::Move(object, {1, 2, 0}, 1).Loops(Tween::Endless, Loop::BackAndForth);
    } else {
      Tween::TurnLocal(object, {0, 0, 90}, 1).Ease(Ease::OutElastic).Loops(Tween::Endless);
    }
  }
  for (auto _ : state) world.Frame(1 / 60.);
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

/// 1,000 tweens from their beginning to their end.
void BeginAndComplete(benchmark::State& state) {
  World world;
  SceneObject& object = SceneObject::Make("Leaf");
  for (auto _ : state) {
    for (int i = 0; i < 1000; ++i) Tween::MoveLocal(object, {1, 2, 0}, 0).Ease(Ease::OutBack);
    world.Frame(1 / 60.);
  }
}
BENCHMARK(BeginAndComplete)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
