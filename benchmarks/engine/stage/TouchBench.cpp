#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Picture.h"
#include "support/Allocations.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// What a finger finds among 500 colliders that overlap, in groups as cards on a table: at most 50 us and no memory.
void Touch(benchmark::State& state) {
  World world;
  for (int group = 0; group < 50; ++group) {
    SceneObject& card = SceneObject::Make("Card");
    card.Add<SortingGroup>().order = group % 7;
    for (int i = 0; i < 10; ++i) {
      SceneObject& object = SceneObject::Make("Thing", &card);
      object.transform.SetLocalPosition({static_cast<float>(group % 10) * 0.5f, static_cast<float>(i) * 0.3f, 0});
      object.Add<BoxCollider>().size = {2, 2};
      object.Add<Picture>().order = i % 3;
    }
  }
  std::vector<Collider*> all;
  all.reserve(500);
  Collider::AllAt({2, 1}, all);
  state.counters["under the finger"] = static_cast<double>(all.size());
  Collider::At({2, 1});
  const std::size_t before = allocations;
  for (auto _ : state) benchmark::DoNotOptimize(Collider::At({2, 1}));
  state.counters["allocations"] = static_cast<double>(allocations - before);
}
BENCHMARK(Touch)->Unit(benchmark::kMicrosecond);

}  // namespace
