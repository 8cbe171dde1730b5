#include "engine/base/Event.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

#include <functional>
#include <memory>
#include <vector>

using namespace engine;

namespace {

constexpr int kHandlers = 1'000;
constexpr int kObjects = 2'000;

struct Counter : Component {
  long count = 0;
  void Add(int by) { count += by; }
  void OnFrame() override { benchmark::DoNotOptimize(++count); }
};

void PlainFunctions(benchmark::State& state) {
  std::vector<std::unique_ptr<Counter>> counters;
  std::vector<std::function<void(int)>> all;
  for (int i = 0; i < kHandlers; ++i) {
    Counter* counter = counters.emplace_back(std::make_unique<Counter>()).get();
    all.emplace_back([counter](int by) { counter->Add(by); });
  }
  for (auto _ : state) {
    for (const auto& one : all) one(1);
  }
}
BENCHMARK(PlainFunctions);

/// At most four times PlainFunctions.
void RaisedEvent(benchmark::State& state) {
  World world;
  Event<int> event;
  for (int i = 0; i < kHandlers; ++i) event.Add(&SceneObject::Make("counter").Add<Counter>(), &Counter::Add);
  for (auto _ : state) event.Raise(1);
}
BENCHMARK(RaisedEvent);

void PlainVirtualCalls(benchmark::State& state) {
  std::vector<std::unique_ptr<Component>> all;
  for (int i = 0; i < kObjects; ++i) all.push_back(std::make_unique<Counter>());
  for (auto _ : state) {
    for (const auto& one : all) one->OnFrame();
  }
}
BENCHMARK(PlainVirtualCalls);

/// At most three times PlainVirtualCalls.
void FrameOfObjects(benchmark::State& state) {
  World world;
  for (int i = 0; i < kObjects; ++i) SceneObject::Make("counter").Add<Counter>();
  for (auto _ : state) world.Frame(0.001);
}
BENCHMARK(FrameOfObjects);

}  // namespace
