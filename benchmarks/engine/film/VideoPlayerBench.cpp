#include "engine/film/VideoPlayer.h"

#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <cstdlib>
#include <filesystem>

namespace engine {
namespace {

std::string FilmPath() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "films-for-benchmarks/720p.mp4";
}

double ProcessorSeconds(int whose) {
  rusage used{};
  getrusage(whose, &used);
  return static_cast<double>(used.ru_utime.tv_sec + used.ru_stime.tv_sec) +
         static_cast<double>(used.ru_utime.tv_usec + used.ru_stime.tv_usec) / 1e6;
}

double SecondsOfFfmpeg(const std::string& arguments) {
  const double before = ProcessorSeconds(RUSAGE_CHILDREN);
  if (std::system(("ffmpeg -nostdin -loglevel error " + arguments + " >/dev/null").c_str()) != 0) std::abort();
  return ProcessorSeconds(RUSAGE_CHILDREN) - before;
}

/// Ten seconds of 720p with sound, up to the texture, on all threads. Neither side counts the loading of libav.
void PlayBesideFfmpeg(benchmark::State& state) {
  const std::string path = FilmPath();
  World world;
  VideoPlayer& player = SceneObject::Make("Screen").Add<VideoPlayer>();
  player.Open(path, false);
  world.Settle();
  double ours = 0, theirs = 0;
  for (auto _ : state) {
    const double before = ProcessorSeconds(RUSAGE_SELF);
    player.Open(path, true);
    world.Run(10.1);
    ours += ProcessorSeconds(RUSAGE_SELF) - before;
    if (!player.IsFinished()) return state.SkipWithError("the film did not play to its end");
    state.PauseTiming();
    theirs += SecondsOfFfmpeg("-i '" + path + "' -f null -") - SecondsOfFfmpeg("-version");
    state.ResumeTiming();
  }
  state.counters["ours_s"] = {ours, benchmark::Counter::kAvgIterations};
  state.counters["ffmpeg_s"] = {theirs, benchmark::Counter::kAvgIterations};
  state.counters["ratio"] = ours / theirs;
}
BENCHMARK(PlayBesideFfmpeg)->Iterations(3)->Unit(benchmark::kMillisecond);

/// From the wish to play a file of 720p to its first picture in the texture. The first film of a run also loads libav.
void FirstPicture(benchmark::State& state) {
  World world;
  VideoPlayer& player = SceneObject::Make("Screen").Add<VideoPlayer>();
  for (auto _ : state) {
    player.Open(FilmPath(), true);
    world.Settle();
    if (!player.IsPlaying()) return state.SkipWithError("the film did not open");
  }
}
BENCHMARK(FirstPicture)->Iterations(10)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
