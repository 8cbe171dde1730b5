#include "engine/assets/Resources.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/scene/World.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "support/WriteFile.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <time.h>

#include <algorithm>

namespace ZM::Base {
namespace {

double ThreadMicroseconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e6 + time.tv_nsec / 1e3;
}

/// Ten modules with 2,000 texts each are read while frames go on. The longest frame should stay under 1 ms.
void ReadTenModules(benchmark::State& state) {
  const engine::TemporaryFolder folder;
  std::string text;
  for (int i = 0; i < 2000; ++i) text += fmt::format("msgid \"Text number {0}\"\nmsgstr \"第 {0} 句\\n话\"\n\n", i);
  for (int i = 0; i < 10; ++i)
    WriteFile(folder.Path() / fmt::format("languages/Module{}/Language/English.po", i), text);
  engine::Resources::AddFolder(folder.Path());
  double longest = 0;
  for (auto _ : state) {
    engine::World world;
    ZMBaseLanguageManager manager;
    manager.language = ZMBaseLanguage::English;
    int loaded = 0;
    for (int i = 0; i < 10; ++i)
      manager.LoadModuleLanguage(fmt::format("Module{}", i), engine::Bind(&manager, [&loaded] { ++loaded; }));
    while (loaded < 10) {
      const double start = ThreadMicroseconds();
      world.Frame(1.0 / 60);
      longest = std::max(longest, ThreadMicroseconds() - start);
    }
  }
  state.counters["longest frame µs"] = longest;
  engine::Resources::RemoveFolder(folder.Path());
}
BENCHMARK(ReadTenModules)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace ZM::Base
