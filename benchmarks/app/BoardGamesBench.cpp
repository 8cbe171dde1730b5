#include "app/Classes.h"
#include "engine/assets/Resources.h"
#include "engine/drawing/Renderer.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/window/Window.h"
#include "lesson/runner/practice/Rehearsal.h"
#include "support/BackendProcess.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <unistd.h>

#include <algorithm>
#include <ctime>

using namespace engine;

namespace {

/// Plays a module up to a point, and then draws each frame of some moves, 30 a second. The figures are processor time
/// of all threads together, so those of a renderer without a graphics card too. A frame may take 33 ms.
void BoardGame(benchmark::State& state, const char* module, const char* before, const char* moves) {
  const auto folder = std::filesystem::temp_directory_path() / fmt::format("inkleaf-bench-{}", getpid());
  BackendProcess backend;
  World world;
  Files::SetDataFolder(folder);
  Resources::AddShipped();
  RegisterAllClasses();
  Application::SetBackend(backend.Address());
  Window window({.title = "Games", .size = {1280, 720}, .headless = true});
  Renderer renderer;
  Screen::Set(window.Size());

  ScriptPlayer& player = ScriptPlayer::Instance();
  Inkleaf::Rehearsal::Instance().Play({module}, false);
  for (player.Play(Script::Parse(before, "before")); !player.IsOver();) world.Step();
  std::vector<double> frames;
  const auto play = [&] {
    frames.clear();
    for (player.Play(Script::Parse(moves, "moves")); !player.IsOver();) {
      const std::clock_t start = std::clock();
      world.Frame(1.0 / 30);
      if (!renderer.Draw(world.Part<Stage>().Build(), window.Size(), Renderer::Manner::Live)) continue;
      window.Present();
      frames.push_back(1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC);
    }
  };
  if (player.Failure().empty()) play();  // the shaders are made
  for (auto _ : state) play();

  if (!player.Failure().empty() || frames.empty()) {
    state.SkipWithError(player.Failure().c_str());
  } else {
    std::ranges::sort(frames);
    state.counters["frames"] = static_cast<double>(frames.size());
    state.counters["median_cpu_ms"] = frames[frames.size() / 2];
    state.counters["longest_cpu_ms"] = frames.back();
  }
  world.Quit();
  std::filesystem::remove_all(folder);
}

BENCHMARK_CAPTURE(BoardGame, TwentyBalloons, "samples/TwentyBalloons", "hear BalloonMusic 30\nwait 20", "wait 3")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
BENCHMARK_CAPTURE(BoardGame, DragAPiece, "samples/EightPieces", "see Piece1\nwait 2\npress Piece1",
                  "move 800 500\nmove 1200 500\nmove 800 300\nmove 1200 100\nmove 800 100\nmove 300 400")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
BENCHMARK_CAPTURE(BoardGame, TurnAPage, "L03W02C3/Book", "see ProjectorRewindButton 20\npress 1100 200\nmove 1000 200",
                  "move 860 200\nmove 720 200\nmove 860 200\nmove 1000 200")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);

}  // namespace
