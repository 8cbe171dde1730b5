#include "engine/assets/Resources.h"
#include "engine/drawing/Renderer.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/window/Window.h"
#include "qa/console/ZMZumoDebugConsole.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <algorithm>

using namespace engine;

namespace {

void Say(int number) {
  log::Write(Severity::Message, fmt::format("Line {} of what the application has to say of itself", number % 400),
             "Garden/Gate/Latch");
}

/// A frame in which a line is logged, drawing included. With the console it lists 1000 lines, of which 400 differ. What
/// it adds has to stay below a millisecond.
void FrameWithALine(benchmark::State& state, bool withConsole) {
  log::SetEchoMessages(false);
  World world;
  Resources::AddShipped();
  RegisterAllClasses();
  Window window({.title = "Console", .size = {1280, 720}, .headless = true});
  Renderer renderer(window);
  Screen::Set(window.Size());
  const int listener = log::AddListener([](const LogEntry&) {});  // so that there is somebody to hear
  if (withConsole) {
    ZMCommon::ZMZumoDebug::EnableDebugging();
    ZMCommon::ZMZumoDebugConsole::Instance()->collapse = true;
  }
  int line = 0;
  while (line < 1000) Say(++line);
  const auto frame = [&] {
    Say(++line);
    world.Frame(1.0 / 60);
    renderer.Draw(world.Part<Stage>().Build(), window.Size(), Renderer::Manner::Live);
  };
  for (int i = 0; i < 10; ++i) frame();
  for (auto _ : state) frame();
  if (withConsole && ZMCommon::ZMZumoDebugConsole::Instance()->History().Entries().size() != 1000) {
    state.SkipWithError("the console doesn't list its lines");
  }
  log::RemoveListener(listener);
}

BENCHMARK_CAPTURE(FrameWithALine, Alone, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FrameWithALine, WithTheConsole, true)->Unit(benchmark::kMillisecond);

}  // namespace
