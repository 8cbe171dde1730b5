#include "common/timing/Timer.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

namespace Inkleaf {
namespace {

/// A frame with 1,000 timers that count down. It should stay under 10 µs.
void FrameWithAThousandTimers(benchmark::State& state) {
  engine::World world;
  for (int i = 0; i < 1000; ++i) Timer::StartTimer(1e9f, nullptr);
  for (auto _ : state) world.Frame(1 / 60.);
}
BENCHMARK(FrameWithAThousandTimers)->Unit(benchmark::kMicrosecond);

/// 1,000 timers from their start to their call.
void StartAndFire(benchmark::State& state) {
  engine::World world;
  for (auto _ : state) {
    for (int i = 0; i < 1000; ++i) Timer::StartTimer(0, nullptr);
    world.Frame(1 / 60.);
  }
}
BENCHMARK(StartAndFire)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Inkleaf
