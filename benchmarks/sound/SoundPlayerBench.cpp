#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "sound/SoundPlayer.h"

#include <benchmark/benchmark.h>

namespace ZMCommon {
namespace {

/// A frame with 64 sounds that fade in, and 200 short ones a second beside them. It may take
/// 1 % of a frame at 60 Hz: 167 µs.
void Frame(benchmark::State& state) {
  engine::World world;
  engine::Resources::AddFolder("assets");
  RegisterAllClasses();
  SoundPlayer& player = engine::Template::Parse(R"({ "SoundPlayer": { "soundLists": "List", "soundEventPoolSize": 70 },
    "children": [ { "name": "List", "SoundList": { "sounds": [
      { "name": "wind", "audioClips": "wind", "looping": true, "fading": true, "fadeInTime": 1e6 }, "tick" ] } } ] })",
                                                "player")
                            ->Make()
                            .Need<SoundPlayer>();
  for (int i = 0; i < 64; ++i) player.Play("wind");
  double plays = 0;
  for (auto _ : state) {
    for (plays += 200 / 60.; plays >= 1; --plays) player.Play("tick");
    world.Frame(1 / 60.);
  }
  engine::Resources::RemoveFolder("assets");
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace ZMCommon
