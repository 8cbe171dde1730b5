#include "engine/loop/FramePace.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"
#include "support/BackendProcess.h"

#include <benchmark/benchmark.h>

#include <thread>

using namespace engine;

namespace {

// One request after the other at the pace of a live run: on a page that stands still, and with 1 on one that moves.
void RequestOnAPage(benchmark::State& state) {
  const BackendProcess backend;
  World world;
  FramePace pace;
  double seconds = 2;  // nobody has touched it for a while
  for (auto _ : state) {
    const auto answer = WebClient::Get().Send(WebRequest::Get(backend.Address() + "/content/catalogue.json"));
    while (!answer->IsDone()) {
      world.Frame(seconds);
      const bool waits = !World::PendingWork().empty();
      seconds = 1.0 / pace.After({.seconds = seconds, .drawn = state.range() == 1, .waits = waits}, 60);
      std::this_thread::sleep_for(std::chrono::duration<double>(seconds));
    }
  }
}
BENCHMARK(RequestOnAPage)->Arg(0)->Arg(1)->Iterations(20)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
