/*
 * Plays one run of the application from loading the first scene to quitting, either headless or in
 * a window. Run parses the script first, then creates the World, lets Begin fill it, and hands
 * control to one of two loops that run frames until a signal or a quit request ends them. The
 * headless loop also ends with its script. A bad script or a failed run comes back as text, while
 * an unknown scene throws UsageError.
 */
#include "engine/run/MainLoop.h"

#include "engine/base/Log.h"
#include "engine/drawing/Renderer.h"
#include "engine/files/Files.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "engine/run/HandClock.h"
#include "engine/run/Screen.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/scene/World.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/WorldMixer.h"
#include "engine/window/Window.h"
#include "engine/window/WindowEvents.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <thread>

namespace engine {
namespace {

using Clock = std::chrono::steady_clock;

// The signal handlers do nothing but set this flag, which both loops test before each frame, so a
// run that is interrupted still reaches world.Quit().
volatile std::sig_atomic_t asked = 0;  // to end, by the terminal or the system

constexpr Color paper{0.984f, 0.965f, 0.918f};

}  // namespace

std::string MainLoop::Run() {
  Script script;
  if (!options.script.empty()) {
    const auto text = Files::ReadText(options.script);
    if (!text) return options.script.string() + ": can't be read";
    try {
      script = Script::Parse(*text, options.script.string());
    } catch (const ScriptError& error) {
      return error.what();
    }
  }

  std::signal(SIGINT, [](int) { asked = 1; });
  std::signal(SIGTERM, [](int) { asked = 1; });
  World world;
  Begin();
  ScriptPlayer* player = nullptr;
  if (!options.script.empty()) {
    player = &ScriptPlayer::Instance();
    player->Play(std::move(script));
  }
  if (options.headless) {
    PlayByHand();
  } else {
    PlayLive();
  }
  // A script that is cut short by a signal or a quit request counts as failed, even if none of its
  // lines went wrong.
  if (player && !player->IsOver()) player->Fail("the application has ended");
  // A copy, taken before Quit, because the player is obtained from the World.
  const std::string failure = player ? player->Failure() : std::string();
  world.Quit();
  return failure;
}

void MainLoop::Begin() {
  Application::SetPlatform(options.platform);
  Application::SetBackend(options.backend);
  // A sound file takes precedence over the device, with or without a window. A headless run
  // without a file sets no speaker.
  if (!options.sound.empty()) {
    World::Get().Part<WorldMixer>().SetSpeaker(Speaker::IntoFile(options.sound));
  } else if (!options.headless) {
    World::Get().Part<WorldMixer>().SetSpeaker(Speaker::Open());
  }
  Scenes& scenes = World::Get().scenes;
  const auto names = scenes.InOrder();
  // The first registered scene is the default. The test for an empty list keeps front() from being
  // called on it.
  const std::string first = !options.scene.empty() || names.empty() ? options.scene : names.front();
  if (!scenes.Load(first)) throw UsageError(fmt::format("there is no scene \"{}\"; the scenes are: {}", first, fmt::join(names, ", ")));
}

void MainLoop::PlayByHand() {
  Screen::Set(options.size);
  ScriptPlayer& player = ScriptPlayer::Instance();
  HandClock clock;
  while (!asked && !World::Get().QuitRequested() && !player.IsOver()) {
    try {
      clock.Frame();
    } catch (const StalledRun& stalled) {
      // Fail stops the player, so IsOver() becomes true and the loop ends.
      player.Fail(stalled.what());
    }
  }
}

void MainLoop::PlayLive() {
  Window window({.title = Application::ProductName(), .size = options.size});
  Renderer renderer;
  World& world = World::Get();
  WindowEvents& events = WindowEvents::Instance();
  const Owner here;
  const auto measure = [&window] { Screen::Set(window.Size(), window.DotsPerInch(), window.SafeArea()); };
  measure();
  Screen::OnResizeAsked().Add(&here, [&window](glm::ivec2 size) { window.Resize(size); });
  world.SetLive(true);
  Desktop::SetReachable(true);

  auto last = Clock::now();
  while (!asked && !world.QuitRequested()) {
    for (WindowEvent& event : window.Poll()) {
      if (event.kind == WindowEvent::Kind::Resized) measure();
      if (event.kind == WindowEvent::Kind::Exposed) renderer.Invalidate();
      if (event.kind == WindowEvent::Kind::ContextLost) renderer.Reset();
      events.Add(std::move(event));
    }
    if (world.IsPaused()) {
      events.HandOn();
      world.DeliverAnswers();
      window.Wait(0.5);
      // Keeps the time spent paused out of the first frame afterwards.
      last = Clock::now();
      continue;
    }
    const auto now = Clock::now();
    // After a long halt the game goes on where it stood.
    world.Frame(std::min(std::chrono::duration<double>(now - last).count(), 0.25));
    last = now;

    DrawList list;
    list.BeginPass({.clear = paper});
    if (window.Visible() && renderer.Draw(list, window.Size())) window.Present();
    // Counts from the start of the frame, so its work is part of the interval: at a rate of 50, a
    // frame that took 5 ms sleeps for about 15 ms more.
    std::this_thread::sleep_until(now + std::chrono::duration<double>(1.0 / Time::TargetRate()));
  }
}

}  // namespace engine
