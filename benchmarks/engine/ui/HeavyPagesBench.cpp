#include "engine/assets/AssetFolders.h"
#include "engine/assets/Prefetch.h"
#include "engine/assets/Template.h"
#include "engine/drawing/Renderer.h"
#include "engine/fields/Classes.h"
#include "engine/files/FileWriter.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/window/Window.h"
#include "support/LongestFrame.h"
#include "support/WriteFile.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <malloc.h>

#include <thread>

using namespace engine;
namespace fs = std::filesystem;

namespace {

/// A world with the shipped assets, and a folder for more.
struct Run {
  TemporaryFolder folder;
  World world;

  Run() {
    static const bool once = (Resources::AddShipped(), RegisterAllClasses(), true);
    (void)once;
    Resources::AddFolder(folder.Path());
  }
  ~Run() { Resources::RemoveFolder(folder.Path()); }

  /// Returns what holds the rows.
  static SceneObject& MakeList() {
    const auto page = Template::Parse(R"({ "Canvas": {}, "children": [
      { "name": "View", "size": [800, 700], "Clip": {}, "ScrollView": { "horizontal": false }, "children": [
        { "name": "Content", "anchor": "top", "Column": { "spacing": 8 } } ] } ] })",
                                      "list");
    return *page->Make().Find("View/Content");
  }
  /// Frames at the pace of a live run, until the task is done.
  template <class T>
  void PlayUntil(const Task<T>& task, LongestFrame& longest) {
    while (!task.IsDone()) {
      longest.Play([&] { world.Frame(1.0 / 60); });
      std::this_thread::sleep_for(std::chrono::milliseconds(16));
    }
  }
};

double Megabytes() {
  const auto heap = mallinfo2();
  return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}

// With 1, the list scrolls.
void ThousandRows(benchmark::State& state) {
  Run run;
  SceneObject& content = Run::MakeList();
  const auto row = Template::Parse(R"({ "Panel": {}, "Row": { "spacing": 8 }, "children": [
    { "Image": "garden/cloud", "size": 48 }, { "Text": "小鸟在哪里？" } ] })",
                                   "row");
  for (int i = 0; i < 1000; ++i) row->Make(&content);
  run.world.Run(0.5);
  ScrollView& view = content.NeedAbove<ScrollView>();
  int frame = 0;
  for (auto _ : state) {
    if (state.range()) view.SetPosition({0, 0.5f + static_cast<float>(++frame % 100) / 5000});
    run.world.Frame(1.0 / 60);
    benchmark::DoNotOptimize(run.world.Part<Stage>().Build().Hash());
  }
}
BENCHMARK(ThousandRows)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// From end to end in five seconds. Without a graphics card, the memory of textures is counted too.
void HundredPhotos(benchmark::State& state) {
  Run run;
  Texture pixels({800, 600});
  for (int y = 0; y < 600; ++y) {
    for (int x = 0; x < 800; ++x) {
      const std::uint8_t pixel[] = {std::uint8_t(x / 4), std::uint8_t(y / 3), std::uint8_t(x * y / 97), 255};
      pixels.Write({x, y}, {1, 1}, pixel);
    }
  }
  const auto png = ImageFile::EncodePng(pixels);
  for (int i = 0; i < 100; ++i) WriteFile(run.folder.Path() / fmt::format("pictures/{}.png", i), png);
  Window window({.title = "Photos", .headless = true});
  Renderer renderer(window);
  const auto draw = [&] {
    if (renderer.Draw(run.world.Part<Stage>().Build(), window.Size(), Renderer::Manner::Live)) window.Present();
  };
  SceneObject& content = Run::MakeList();
  Template::Parse(R"({ "Text": "照片" })", "title")->Make(&content);
  run.world.Step();
  draw();  // the shaders are made
  const double before = Megabytes();
  double most = 0;
  LongestFrame longest;
  for (auto _ : state) {
    for (int i = 0; i < 100; ++i) {
      Image& image = SceneObject::Make("Photo", &content).Add<Image>();
      image.texture = Prefetch::Load<Texture>(std::to_string(i)).Wait();
      image.Rect().SetWidth(static_cast<float>(state.range()));
    }
    for (int frame = 0; frame <= 300; ++frame) {
      longest.Play([&] {
        content.NeedAbove<ScrollView>().SetPosition({0, 1 - static_cast<float>(frame) / 300});
        run.world.Frame(1.0 / 60);
        draw();
      });
      most = std::max(most, Megabytes() - before);
      std::this_thread::sleep_for(std::chrono::milliseconds(16));
    }
  }
  state.counters["longest_ms"] = longest.Milliseconds();
  state.counters["more_MB"] = most;
}
BENCHMARK(HundredPhotos)->Arg(200)->Arg(400)->Arg(800)->Iterations(1)->Unit(benchmark::kMillisecond);

// The largest that are shipped. With 0 they are read at once, with 1 on workers.
void SixtyDrawings(benchmark::State& state) {
  Run run;
  const fs::path pictures = Resources::File("application.json")->parent_path() / "pictures";
  std::multimap<std::uintmax_t, fs::path, std::greater<>> bySize;
  for (const auto& file : fs::recursive_directory_iterator(pictures)) {
    if (file.path().extension() == ".svg") bySize.emplace(file.file_size(), file.path().lexically_relative(pictures));
  }
  std::string children;
  for (auto one = bySize.begin(); one != std::next(bySize.begin(), 60); ++one) {
    children += fmt::format(R"({{ "Picture": "{}" }},)", one->second.replace_extension().string());
  }
  WriteFile(run.folder.Path() / "templates/Sixty.json", R"({ "children": [)" + children + "] }");
  LongestFrame longest;
  for (auto _ : state) {
    Task<Asset<Template>> loading;
    if (state.range()) {
      longest.Play([&] { loading = Prefetch::Load<Template>("Sixty"); });
      run.PlayUntil(loading, longest);
    }
    longest.Play([&] {
      Resources::Load<Template>("Sixty")->Make();
      run.world.Frame(1.0 / 60);
    });
  }
  state.counters["longest_ms"] = longest.Milliseconds();
}
BENCHMARK(SixtyDrawings)->Arg(0)->Arg(1)->Iterations(1)->Unit(benchmark::kMillisecond);

void FindAmongBundles(benchmark::State& state) {
  Run run;
  for (int i = 0; i < state.range(); ++i) {
    AssetFolders::Get().AddListed(run.folder.Path() / std::to_string(i),
                                  {fmt::format("pictures/lesson{}/card.svg", i)});
  }
  for (auto _ : state) benchmark::DoNotOptimize(Resources::Exists<VectorPicture>("garden/cloud"));
  for (int i = 0; i < state.range(); ++i) Resources::RemoveFolder(run.folder.Path() / std::to_string(i));
}
BENCHMARK(FindAmongBundles)->Arg(0)->Arg(1000)->Unit(benchmark::kMicrosecond);

void SaveTwentyMegabytes(benchmark::State& state) {
  Run run;
  LongestFrame longest;
  for (auto _ : state) {
    std::string content(20 << 20, 'x');
    Task<bool> saving;
    longest.Play([&] { saving = FileWriter::Write(run.folder.Path() / "large", std::move(content)); });
    run.PlayUntil(saving, longest);
  }
  state.counters["longest_ms"] = longest.Milliseconds();
}
BENCHMARK(SaveTwentyMegabytes)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
