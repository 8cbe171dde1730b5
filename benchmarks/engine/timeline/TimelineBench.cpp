#include "engine/scene/World.h"
#include "engine/timeline/PlayableDirector.h"
#include "engine/timeline/Track.h"

#include <benchmark/benchmark.h>

namespace engine {
namespace {

struct SumTrack : Track<TimelineClip> {
  float sum = 0;
  void Process(TimelineClip&, float, float progress) override { benchmark::DoNotOptimize(sum += progress); }
};

void FrameOfFiftyClips(benchmark::State& state) {
  World world;
  SceneObject& show = SceneObject::Make("Show");
  for (int i = 0; i < 10; ++i) show.Add<SumTrack>().clips.assign(5, {.length = 1e9});
  show.Add<PlayableDirector>().Play();
  for (auto _ : state) world.Frame(1.0 / 60);
}
BENCHMARK(FrameOfFiftyClips);

}  // namespace
}  // namespace engine
