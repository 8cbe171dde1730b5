#include "analytics/standins/AnalyticsOutbox.h"
#include "analytics/standins/AnalyticsSdk.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

namespace Inkleaf {
namespace {

/// What the main thread pays for an event and for having it saved, with so many waiting. It should stay under 2 ms.
void CountAndSave(benchmark::State& state) {
  const auto folder = std::filesystem::temp_directory_path() / ("outbox-bench-" + std::to_string(getpid()));
  engine::Files::SetDataFolder(folder);
  {
    engine::World world;
    AnalyticsSdk sdk("Bench");
    sdk.Start();
    const auto count = [&] { sdk.Track("Task_End", R"({"taskid_v2":"L03W00C1T01","timespent_v2":"31-60 seconds"})"); };
    for (int i = 0; i < state.range(0); ++i) count();
    for (auto _ : state) {
      count();
      AnalyticsOutbox::Instance().OnPause(true);
      state.PauseTiming();
      world.Settle();
      state.ResumeTiming();
    }
  }
  std::filesystem::remove_all(folder);
}
BENCHMARK(CountAndSave)->Arg(10)->Arg(AnalyticsOutbox::kCapacity)->Iterations(20)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Inkleaf
