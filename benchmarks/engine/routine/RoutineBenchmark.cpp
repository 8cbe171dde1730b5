#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

#include <coroutine>
#include <vector>

using namespace engine;

namespace {

constexpr int kMany = 10'000;

struct Sleeper : Component {
  Routine SleepLong() { co_await Seconds(1e9); }
  Routine Blink() {
    for (;;) co_await NextFrame();
  }
};

/// A coroutine without any engine around it.
struct Bare {
  struct promise_type {
    Bare get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() {}
  };
  std::coroutine_handle<promise_type> handle;
};
Bare BareBlink() {
  for (;;) co_await std::suspend_always();
}

void BareHandles(benchmark::State& state) {
  std::vector<Bare> all;
  for (int i = 0; i < kMany; ++i) all.push_back(BareBlink());
  for (auto _ : state) {
    for (const Bare& one : all) one.handle.resume();
  }
  for (const Bare& one : all) one.handle.destroy();
}
BENCHMARK(BareHandles)->Unit(benchmark::kMicrosecond);

/// At most four times BareHandles.
void ResumedEachFrame(benchmark::State& state) {
  World world;
  Sleeper& sleeper = SceneObject::Make("sleeper").Add<Sleeper>();
  for (int i = 0; i < kMany; ++i) sleeper.Start(sleeper.Blink());
  for (auto _ : state) world.Frame(0.01);
}
BENCHMARK(ResumedEachFrame)->Unit(benchmark::kMicrosecond);

/// Under 167 µs, which is 1 % of a frame.
void WaitingForSeconds(benchmark::State& state) {
  World world;
  Sleeper& sleeper = SceneObject::Make("sleeper").Add<Sleeper>();
  for (int i = 0; i < kMany; ++i) sleeper.Start(sleeper.SleepLong());
  for (auto _ : state) world.Frame(0.01);
}
BENCHMARK(WaitingForSeconds)->Unit(benchmark::kMicrosecond);

}  // namespace
