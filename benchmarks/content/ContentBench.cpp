/*
 * Measures two loads that grow with use: the registry of cached files and the lesson catalogue.
 * Both write their JSON by way of Many before the clock starts, on a data folder of their own, and
 * then load it afresh in each iteration. Each load is checked by looking up the last entry.
 */
#include "content/cache/LKFileCache.h"
#include "content/catalogue/LKDataManager.h"
#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/scene/World.h"
#include "support/WriteFile.h"

#include <benchmark/benchmark.h>
#include <fmt/ranges.h>

namespace LK::Core {
namespace {

using engine::Files;

struct NewDevice {
  // The member is built before this body runs, so the folder exists by now. Make the device first
  // in a benchmark: the cache paths are asked for after it, and the folder must outlive the world.
  NewDevice() { Files::SetDataFolder(folder.Path()); }
  engine::TemporaryFolder folder;
};

// Calls `one` with 0 to count - 1 and joins the answers into a JSON array, without a comma at the
// end. A count of 0 gives [].
std::string Many(int count, const std::function<std::string(int)>& one) {
  std::vector<std::string> all;
  for (int i = 0; i < count; ++i) all.push_back(one(i));
  return fmt::format("[{}]", fmt::join(all, ","));
}

/// 52 weeks of five days, each with four tasks of four modules.
std::string Year() {
  // 52 * 5 * 4 = 1,040 tasks come of this, which name 4,160 modules. Tasks and days are the same
  // text throughout; only the week's id differs.
  const std::string tasks = Many(4, [](int) {
    return R"({"taskName": "小耳朵", "quesiontNum": 4, "practice": {"Template": "Practice", "lessonModulNameList":
               ["L03W00C1/garden", "L03W00C1/bird", "L03W00C1/zumo", "L03W00C1/flower"]}})";
  });
  const std::string days = Many(5, [&](int) { return R"({"courseName": "你好", "courseTaskList": )" + tasks + "}"; });
  const std::string weeks =
      Many(52, [&](int week) { return fmt::format(R"({{"id": "L03W{:02}", "courseList": {}}})", week, days); });
  return R"({"LKDataManager": {"semesterList": [{"id": "L03", "weekList": )" + weeks + "}]}}";
}

void StartWith10000CachedFiles(benchmark::State& state) {
  const NewDevice device;
  const std::string paths = Many(10'000, [](int i) {
    return fmt::format(R"("{}")", LKFileCache::GetCacheFilePath(LKFileType::Audio, fmt::format("{:05}", i)).string());
  });
  const std::string times = Many(10'000, [](int) { return "700000000000000000"; });
  // Has to be on disk before the first Instance(), and the two arrays go together by position, so
  // they need the same length.
  WriteFile(LKFileCache::GetCacheRegistryPath(), R"({"registryKeys":)" + paths + R"(,"registryValues":)" + times + "}");
  engine::World world;
  for (auto _ : state) {
    LKFileCache& cache = LKFileCache::Instance();
    if (!cache.HasFileCache(LKFileType::Audio, "09999")) state.SkipWithError("the registry wasn't read");
    // The next iteration must build a new cache and read the registry again; a cache left alive
    // would make it measure a mere lookup.
    cache.Object().DestroyNow();
    world.Frame(0);
  }
}
BENCHMARK(StartWith10000CachedFiles)->Unit(benchmark::kMillisecond);

void LoadTheCatalogueOfAYear(benchmark::State& state) {
  const NewDevice device;
  RegisterAllClasses();
  const std::string year = Year();
  for (auto _ : state) {
    engine::World world;
    engine::Template::Parse(year, "year")->Make();
    // Weeks count from 0 and days and tasks from 1, so this is the fourth task of the fifth day in
    // the last of the 52 weeks.
    if (!LKDataManager::Instance().FindTask("L03W51C5T04")) state.SkipWithError("the catalogue wasn't read");
  }
}
BENCHMARK(LoadTheCatalogueOfAYear)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace LK::Core
