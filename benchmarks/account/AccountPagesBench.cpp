#include "account/panels/ZMAccountUIManager.h"
#include "engine/assets/Resources.h"
#include "engine/drawing/Renderer.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/window/Window.h"
#include "support/LongestFrame.h"

#include <benchmark/benchmark.h>

#include <filesystem>

using namespace engine;

namespace ZM::Account {
namespace {

constexpr const char* kBefore = "ZMAccountUIPanelWelcome";

std::vector<std::string> Panels() {
  std::vector<std::string> names;
  for (const auto& file : std::filesystem::directory_iterator("assets/templates/Panels")) {
    names.push_back(file.path().stem());
  }
  std::ranges::sort(names);
  return names;
}

/// Opens each page and popup of the account for the first time in a run and plays the half second in which it appears.
/// No frame may take more than 33 ms. Another page was there before: the first of all also pays for the memory in which
/// pages are faded, which the start page has long done when a parent comes here.
void OpenAccountPage(benchmark::State& state) {
  const std::string name = Panels().at(static_cast<std::size_t>(state.range()));
  state.SetLabel(name);
  double longest = 0;
  for (auto _ : state) {
    Resources::AddShipped();
    RegisterAllClasses();
    World world;
    Window window({.title = "Bench", .size = {1280, 720}, .headless = true});
    Renderer renderer(window);
    Screen::Set(window.Size());
    const auto frame = [&] {
      world.Frame(1.0 / 30);
      renderer.Draw(world.Part<Stage>().Build(), window.Size(), Renderer::Manner::Live);
    };
    ZMAccountUIManager::Instance().ReadAhead();  // as the parents' centre does
    for (int i = 0; i < 60; ++i) frame();
    world.Settle();
    ZMAccountUIPanel& before =
        ZMAccountUIManager::Instance().GetPanel(name == kBefore ? "ZMAccountUIPanelValidateMobileNumberCode" : kBefore);
    before.Open();
    for (int i = 0; i < 15; ++i) frame();
    before.DestroyUIPanel();
    frame();
    LongestFrame frames;
    frames.Play([&] {
      ZMAccountUIPanel& page = ZMAccountUIManager::Instance().GetPanel(name);
      Guarded(&page, [&page] { page.Open(); });  // those with a QR code miss it
      frame();
    });
    for (int i = 0; i < 15; ++i) frames.Play(frame);
    longest = std::max(longest, frames.Milliseconds());
    world.Quit();
    Resources::UnloadUnused();
  }
  state.counters["longest_frame_ms"] = longest;
}
BENCHMARK(OpenAccountPage)->Unit(benchmark::kMillisecond)->Iterations(1)->Apply([](auto* bench) {
  for (std::size_t i = 0; i < Panels().size(); ++i) bench->Arg(static_cast<std::int64_t>(i));
});

}  // namespace
}  // namespace ZM::Account
