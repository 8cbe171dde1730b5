#include "engine/scene/World.h"
#include "framework/backend/ZMBaseDataFetcherResponse.h"
#include "framework/data/ZMModulesDataServices.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <thread>

namespace ZM::Base {
namespace {

/// An answer of 5 MB.
std::string LargeAnswer() {
  std::string answer = R"({"code": 0, "msg": "", "gameData": {"countryCode": "CN"})";
  for (const char* module : {"updaterData", "myCenterData", "accountData", "wechatData", "referralData"}) {
    answer += fmt::format(R"(, "{}": {{"items": [0)", module);
    for (int i = 0; i < 11000; ++i) {
      answer +=
          fmt::format(R"(, {{"id": {}, "name": "第{}课", "pictures": ["a/{}.png", "b.png"], "price": 1.25}})", i, i, i);
    }
    answer += "]}";
  }
  return answer + "}";
}

/// What this thread has worked so far, however busy the machine is with others.
double WorkedMilliseconds() {
  timespec worked{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &worked);
  return worked.tv_sec * 1e3 + worked.tv_nsec / 1e6;
}

/// Frames go on while a worker takes a large answer apart. None of them should take longer than 4 ms.
void SplitWhileFramesGoOn(benchmark::State& state) {
  engine::World world;
  engine::Owner listener;
  bool done = false;
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Subscribe(&listener, [&done] { done = true; });
  const std::string answer = LargeAnswer();
  const auto response = ZMBaseDataFetcherResponse::Read(answer);
  double longest = 0;
  for (auto _ : state) {
    done = false;
    ZMModulesDataServices::ParseAndSendToModules(response);
    while (!done) {
      const double start = WorkedMilliseconds();
      world.Frame(1.0 / 60);
      longest = std::max(longest, WorkedMilliseconds() - start);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }
  state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * answer.size()));
  state.counters["longest frame in ms"] = longest;
}
BENCHMARK(SplitWhileFramesGoOn)->Unit(benchmark::kMillisecond)->UseRealTime();

/// On a worker, before the above.
void ParseALargeAnswer(benchmark::State& state) {
  const std::string answer = LargeAnswer();
  for (auto _ : state) benchmark::DoNotOptimize(ZMBaseDataFetcherResponse::Read(answer));
}
BENCHMARK(ParseALargeAnswer)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZM::Base
