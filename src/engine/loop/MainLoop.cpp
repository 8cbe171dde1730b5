#include "engine/loop/MainLoop.h"

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/drawing/Renderer.h"
#include "engine/drawing/Texture.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/input/TextInput.h"
#include "engine/loop/FramePace.h"
#include "engine/native/Desktop.h"
#include "engine/native/Links.h"
#include "engine/native/NativeDialogView.h"
#include "engine/run/Application.h"
#include "engine/run/RunErrors.h"
#include "engine/run/RunStart.h"
#include "engine/run/Screen.h"
#include "engine/run/ScriptCommands.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/WorldMixer.h"
#include "engine/stage/Photographer.h"
#include "engine/stage/Stage.h"
#include "engine/window/Window.h"
#include "engine/window/WindowEvents.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <ctime>
#include <thread>

namespace engine {
namespace {

using Clock = std::chrono::steady_clock;

constexpr double kPatienceForOther = 10;    // seconds, for a run that is busy starting or ending
constexpr double kScreenStaysOn = 15 * 60;  // seconds after the last touch, for children who only watch or listen

volatile std::sig_atomic_t asked = 0;  // whether the terminal or the system has requested the end

/// The visible window of an interactive run: passes its events to the run, and shows the stage.
class ShownWindow : public Owner {
 public:
  explicit ShownWindow(const RunOptions& options)
      : window({.title = Application::DisplayName(),
                .name = Application::ProductName(),
                .size = options.size,
                .grows = !options.sizeGiven && options.script.empty()}) {
    ShowIcon();
    window.Turn(options.size.y > options.size.x);  // the picture keeps that shape, however the window is pulled
    Measure();
    Screen::OnResizeAsked().Add(this, [this](glm::ivec2 asked) { window.Resize(asked); });
    Screen::OnTurnAsked().Add(this, [this](bool upright) { window.Turn(upright); });
    World::Get().AddToPhase(Phase::Draw, this, [this] { Draw(); });
    World::Get().Part<Photographer>().fromWindow = [this](const std::shared_ptr<const RenderTarget>& target) {
      renderer.SetInset(window.Inset());
      renderer.Invalidate();  // a presented picture can't be read, so it is drawn again
      renderer.Draw(World::Get().Part<Stage>().Build(), window.Size());
      Texture picture = target ? renderer.Read(target) : renderer.ReadScreen();
      renderer.Invalidate();  // this picture wasn't presented
      return picture;
    };
    TextInput::OnBegun().Add(this, [this](const Box& field) { window.StartTextInput(field); });
    TextInput::OnEnded().Add(this, [this] { window.StopTextInput(); });
    Links::Get().onCalled.Add(this, [this] { window.Raise(); });
  }
  ~ShownWindow() override { World::Get().Part<Photographer>().fromWindow = nullptr; }

  void TakeEvents() {
    for (WindowEvent& event : window.Poll()) {
      frame.touched = true;
      if (event.kind == WindowEvent::Kind::Resized) Measure();
      if (event.kind == WindowEvent::Kind::Resized || event.kind == WindowEvent::Kind::Exposed) renderer.Invalidate();
      if (event.kind == WindowEvent::Kind::ContextLost) renderer.Reset();
      WindowEvents::Instance().Add(std::move(event));
    }
    window.KeepScreenOn(WindowEvents::Instance().Unattended() < kScreenStaysOn);
  }
  void WaitForEvent(double seconds) { window.Wait(seconds); }
  /// Returns what has happened in the window since the last call.
  FramePace::Frame TakeFrame() { return std::exchange(frame, {}); }

 private:
  /// The first row of a texture is the lowest one, that of an icon the highest.
  void ShowIcon() {
    const auto icon = Resources::Load<Texture>("ui/application");
    if (!icon) return;
    const std::size_t row = std::size_t(icon->Size().x) * 4;
    std::vector<std::uint8_t> pixels;
    for (std::size_t y = icon->Size().y; y-- > 0;) {
      pixels.insert(pixels.end(), icon->Bytes().begin() + y * row, icon->Bytes().begin() + (y + 1) * row);
    }
    window.SetIcon(pixels.data(), icon->Size());
  }

  void Measure() { Screen::Set(window.Size(), window.DotsPerInch(), window.SafeArea()); }
  void Draw() {
    if (!window.Visible()) return;
    renderer.SetInset(window.Inset());
    frame.drawn = renderer.Draw(World::Get().Part<Stage>().Build(), window.Size(), Renderer::Manner::Live);
    frame.byProcessor = !window.HasCard();
    frame.waits = renderer.AwaitsPhotos();
    if (frame.drawn) window.Present();
  }

  Window window;
  Renderer renderer{window};
  FramePace::Frame frame;
};

void PlayByHand(ScriptPlayer& player) {
  while (!asked && !World::Get().QuitRequested() && !player.IsOver()) {
    try {
      World::Get().Step();
    } catch (const StalledRun& stalled) {
      player.Fail(stalled.what());
    }
  }
}

void PlayLive(ShownWindow& window) {
  World& world = World::Get();
  FramePace pace;
  auto last = Clock::now();
  std::clock_t worked = std::clock();
  while (!asked && !world.QuitRequested()) {
    window.TakeEvents();
    if (world.IsPaused()) {
      WindowEvents::Instance().HandOn();
      world.DeliverAnswers();
      window.WaitForEvent(0.5);
      last = Clock::now();
      continue;
    }
    const auto now = Clock::now();
    const double seconds = std::chrono::duration<double>(now - std::exchange(last, now)).count();
    world.Frame(std::min(seconds, 0.25));  // after a long pause the game continues where it was

    FramePace::Frame frame = window.TakeFrame();
    frame.seconds = seconds;
    const std::clock_t before = std::exchange(worked, std::clock());
    frame.work = static_cast<double>(worked - before) / CLOCKS_PER_SEC;
    frame.sounds = !world.Part<WorldMixer>().IsQuiet();
    frame.unattended = WindowEvents::Instance().MayRest();
    frame.waits |= !World::PendingWork().empty();
    const int rate = pace.After(frame, Time::TargetRate());
    if (rate <= FramePace::kRestingRate) {
      window.WaitForEvent(1.0 / rate);  // a touch wakes it
    } else {
      std::this_thread::sleep_until(now + std::chrono::duration<double>(1.0 / rate));
    }
  }
}

}  // namespace

std::string MainLoop::Run() {
  if (!options.headless && Links::HandOver(options.link, kPatienceForOther)) {
    return options.forNewRun.empty()
               ? ""
               : "the application runs already: close it first, and then use " + options.forNewRun;
  }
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

  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) {  // the last when the terminal is closed
    const auto before = std::signal(signal, [](int again) {
      asked = 1;
      std::signal(again, SIG_DFL);  // a second signal ends the program at once
    });
    if (signal == SIGHUP && before == SIG_IGN) std::signal(signal, SIG_IGN);  // started with nohup
  }
  std::optional<RunErrors> errors;
  if (!options.script.empty()) errors.emplace();
  World world;
  if (!options.locale.empty() || !options.headless) {  // the window's title is translated
    Application::SetLocale(options.locale.empty() ? Application::DeviceLocale() : options.locale);
  }
  std::optional<ShownWindow> window;
  if (options.headless) {
    Random::Seed(1);  // shuffled things have the same order in every run, so that failures can be repeated
    Screen::Set(Window::Shaped(options.size));
  } else {
    world.SetLive(true);
    if (options.script.empty()) WallClock::FollowSystem();
    Desktop::SetReachable(true);
    Links::Get().OpenMailbox();
    NativeDialogs::Instance().SetPresenter(std::make_shared<DialogsOnScreen>());
    window.emplace(options);
  }
  for (const auto prepare : options.prepare) prepare();
  for (const ScriptLine& line : script.Lines()) {
    if (const auto prepare = ScriptCommands::Find(line.command)->prepare) prepare(line);
  }
  Begin();
  ScriptPlayer* player = nullptr;
  if (!options.script.empty()) {
    player = &ScriptPlayer::Instance();
    player->Play(script);
  }
  if (window) {
    PlayLive(*window);
  } else {
    PlayByHand(*player);
  }
  if (player && !player->IsOver()) player->ApplicationHasEnded();
  const std::string failure = player ? player->Failure() : std::string();
  world.Quit();
  return errors && failure.empty() ? errors->Against(script) : failure;
}

void MainLoop::Begin() {
  Application::SetPlatform(options.platform);
  Application::SetBackend(options.backend);
  if (!options.edition.empty()) Application::SetEdition(options.edition);
  if (!options.shots.empty()) World::Get().Part<Photographer>().folder = options.shots;
  if (!options.sound.empty()) {
    World::Get().Part<WorldMixer>().SetSpeaker(Speaker::IntoFile(options.sound));
  } else if (!options.headless) {
    World::Get().Part<WorldMixer>().SetSpeaker(Speaker::Open());
  }
  if (!options.link.empty()) Links::Get().Arrive(options.link);
  Scenes& scenes = World::Get().scenes;
  const auto names = scenes.InOrder();
  const std::string first = !options.scene.empty() || names.empty() ? options.scene : names.front();
  if (!scenes.Load(first)) {
    throw UsageError(fmt::format("there is no scene \"{}\" in assets/templates/scenes/", first));
  }
  for (const auto& start : Classes::MakeAll<RunStart>()) {
    Guarded(start.get(), [&] { start->OnFirstSceneLoaded(); });
  }
}

}  // namespace engine
