#include "devtools/rehearsal/Rehearsal.h"
#include "engine/assets/Resources.h"
#include "engine/drawing/Renderer.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/window/Window.h"
#include "support/BackendProcess.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

using namespace engine;

namespace {

double Milliseconds(clockid_t clock) {
  timespec now{};
  clock_gettime(clock, &now);
  return 1e3 * static_cast<double>(now.tv_sec) + 1e-6 * static_cast<double>(now.tv_nsec);
}

/// Plays a module up to a point, and then draws each frame of some moves, 30 a second. The figures are processor time
/// of all threads together, so those of a renderer without a graphics card too. A frame may take 33 ms on each
/// core. The moves are made twice: the first time, the driver may compile a shader or get the memory for a mask, some
/// 50 ms each. The game's own share, all but the drawing, is the longest of both times.
void BoardGame(benchmark::State& state, const char* module, const char* before, const char* moves) {
  TemporaryFolder folder;
  BackendProcess backend;
  World world;
  Files::SetDataFolder(folder.Path());
  Resources::AddShipped();
  RegisterAllClasses();
  Application::SetBackend(backend.Address());
  Window window({.title = "Games", .size = {1280, 720}, .headless = true});
  Renderer renderer(window);
  Screen::Set(window.Size());

  ScriptPlayer& player = ScriptPlayer::Instance();
  Inkleaf::Rehearsal::Instance().Play({module}, false);
  for (player.Play(Script::Parse(before, "before")); !player.IsOver();) world.Step();
  std::vector<double> frames;
  double longestGame = 0;
  const auto play = [&] {
    frames.clear();
    for (player.Play(Script::Parse(moves, "moves")); !player.IsOver();) {
      const double all = Milliseconds(CLOCK_PROCESS_CPUTIME_ID), own = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
      world.Frame(1.0 / 30);
      const auto& drawing = world.Part<Stage>().Build();
      longestGame = std::max(longestGame, Milliseconds(CLOCK_THREAD_CPUTIME_ID) - own);
      if (!renderer.Draw(drawing, window.Size(), Renderer::Manner::Live)) continue;
      window.Present();
      frames.push_back(Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - all);
    }
  };
  // What came before was not drawn, so this builds the whole screen for the first time.
  renderer.Draw(world.Part<Stage>().Build(), window.Size(), Renderer::Manner::Live);
  if (player.Failure().empty()) play();
  const double longestFirst = frames.empty() ? 0 : std::ranges::max(frames);
  for (auto _ : state) play();

  if (!player.Failure().empty() || frames.empty()) {
    state.SkipWithError(player.Failure().c_str());
  } else {
    std::ranges::sort(frames);
    state.counters["frames"] = static_cast<double>(frames.size());
    state.counters["median_cpu_ms"] = frames[frames.size() / 2];
    state.counters["longest_cpu_ms"] = frames.back();
    state.counters["longest_first_time_cpu_ms"] = longestFirst;
    state.counters["longest_game_ms"] = longestGame;
  }
  world.Quit();
}

BENCHMARK_CAPTURE(BoardGame, TwentyBalloons, "samples/TwentyBalloons", "hear BalloonMusic 30\nwait 20", "wait 3")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
BENCHMARK_CAPTURE(BoardGame, DragAPiece, "samples/EightPieces", "see Piece1\nwait 2\npress Piece1",
                  "move 800 500\nmove 1200 500\nmove 800 300\nmove 1200 100\nmove 800 100\nmove 300 400")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
BENCHMARK_CAPTURE(BoardGame, DragOverTheTray, "samples/SixOnTheTray", "see Choices/egg\nwait 2\npress Choices/egg",
                  "move 150 100\nmove 1130 100\nmove QuestionTargetView\nmove 200 500")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
BENCHMARK_CAPTURE(
    BoardGame, DragOverAScene, "L03W01C3/RedForZumo", "see Items/apple\nwait 2\npress Items/apple",
    "move Items/red-ball\nmove Items/green-ball\nmove Items/leaf\nmove Areas/zumo\nmove Items/apple\nmove Areas/fenno")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
BENCHMARK_CAPTURE(BoardGame, TurnAPage, "L03W02C3/Book", "see ProjectorRewindButton 20\npress 1100 200\nmove 1000 200",
                  "move 860 200\nmove 720 200\nmove 860 200\nmove 1000 200")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);

}  // namespace
