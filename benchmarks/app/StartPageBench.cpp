/*
 * Builds a catalogue of its own and the start page on top of it, then throws the list of weeks
 * from one end to the other and back while it measures frames. The catalogue has to be there
 * before the page is made, and the icons before the flight begins. One lambda makes the journey
 * and adds to shared figures, which are read once for the cold run, then cleared after some warm
 * rounds, so that the timed run reports only itself.
 */
#include "app/schedule/S1LessonMainPageView.h"
#include "content/catalogue/LKDataManager.h"
#include "engine/drawing/Renderer.h"
#include "engine/fields/Classes.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/window/Window.h"
#include "support/Allocations.h"
#include "support/BackendProcess.h"
#include "support/LongestFrame.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

using namespace engine;

namespace {

/// 20 weeks, each with texts of its own.
void MakeCatalogue() {
  constexpr const char* kWords[] = {"zumo", "gate", "fish", "ball", "photo"};
  std::string weeks;
  for (int week = 0; week < 20; ++week) {
    std::string days;
    for (int day = 0; day < 5; ++day) {
      // The number runs on over the weeks: day 2 of week 3 is 3 * 5 + 2 = 17, so no two courses
      // share a name. The pictures do repeat, one for each day of the week. Doubled braces are
      // fmt's way to write a single one.
      days += fmt::format(R"({{"courseName": "朋友{}", "circleIconPath": "Assets/BundledResources/words/{}.svg",
                               "courseTaskList": [{{"quesiontNum": 3, "practice": {{}}}}]}},)",
                          week * 5 + day, kWords[day]);
    }
    weeks += fmt::format(R"({{"id": "L03W{0:02}", "index": {0}, "weekName": "花园{0}",
                              "weekKnowledge": "{0}、你好、花、鸟、门、树", "courseList": [{1}]}},)",
                         week, days);
  }
  // The loops leave a comma after the last day and the last week, so this text relies on a parser
  // that takes trailing commas.
  Template::Parse(
      R"({"LKDataManager": {"semesterList": [{"id": "L03", "showName": "种子", "weekList": [)" + weeks + "]}]}}",
      "Catalogue")
      ->Make();
}

/// The start page flies to its last week and back, with every lantern awake. A frame may take 33 ms, drawing included;
/// `allocations` are those of the page and its draw list, not of the graphics driver.
void FlingOverTwentyWeeks(benchmark::State& state) {
  Resources::AddShipped();
  RegisterAllClasses();
  BackendProcess backend;
  World world;
  Application::SetBackend(backend.Address());
  Window window({.title = "Weeks", .size = {1280, 720}, .headless = true});
  Renderer renderer(window);
  Screen::Set({1280, 720});
  MakeCatalogue();
  auto& page = Make<Inkleaf::S1LessonMainPageView>("MainPageViews/S1LessonMainPageView");
  Inkleaf::LKGlobalHelper::Preloading().isShowingHotUpdateDownloadPage = true;  // icons come without a question
  page.InitView();
  page.RefreshViewOnDataChange(LK::Core::LKDataManager::Instance().AllCourseInfo().back());
  world.Run(2);
  // Looks at one icon as a sample after the two seconds above. Without pictures the page would be
  // cheaper to draw and the figures would mean little.
  if (!page.Object().NeedBelow<Inkleaf::RemoteIcon>().Object().Need<Image>().picture) {
    return state.SkipWithError("the icons didn't come");
  }

  auto& view = page.weekList->Object().Need<ScrollView>();
  std::size_t allocated = 0;
  double longest = 0;  // by the clock, which a busy machine stretches
  LongestFrame own;
  const auto thereAndBack = [&] {
    for (const float end : {1.f, 0.f}) {
      // The position runs from 0 to 1 over the list, and the loop ends within 0.01 of the goal.
      // There is no limit on frames, so a list that can't move would keep it here for good.
      while (std::abs(view.Position().x - end) > 0.01f) {
        const auto start = std::chrono::steady_clock::now();
        own.Play([&] {
          const std::size_t before = allocations;
          // Set anew in each frame, so the list doesn't slow down on its way. A negative speed
          // brings the position towards 1, a positive one back towards 0.
          view.SetVelocity({end == 1 ? -6000 : 6000, 0});
          world.Frame(1.0 / 30);
          const DrawList& list = world.Part<Stage>().Build();
          // Taken before the renderer is called, which keeps the driver's allocations out of the
          // sum.
          allocated += allocations - before;
          if (renderer.Draw(list, window.Size(), Renderer::Manner::Live)) window.Present();
        });
        longest = std::max(longest,
                           std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
      }
    }
  };
  renderer.Draw(world.Part<Stage>().Build(), window.Size(), Renderer::Manner::Live);  // the shaders are made
  thereAndBack();
  // Must be read before the reset below, as the later rounds write to the same variable.
  state.counters["first_longest_ms"] = longest;
  for (int round = 0; round < 3; ++round) thereAndBack();
  // The lambda holds these by reference, so clearing them here is enough to start afresh. Three
  // rounds have gone by, and what is made only on first use no longer counts.
  allocated = 0, longest = 0, own = {};
  for (auto _ : state) thereAndBack();
  state.counters["longest_ms"] = longest;
  state.counters["longest_cpu_ms"] = own.Milliseconds();
  state.counters["allocations"] = static_cast<double>(allocated);
}
BENCHMARK(FlingOverTwentyWeeks)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
