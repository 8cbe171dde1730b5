#include "engine/scene/World.h"
#include "framework/backend/ZMBaseDataFetcherResponse.h"
#include "framework/data/ZMModulesDataServices.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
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

/// Frames go on while a worker takes a large answer apart. None of them should take longer than 4 ms.
void SplitWhileFramesGoOn(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  engine::World world;
  engine::Owner listener;
  bool done = false;
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Subscribe(&listener, [&done] { done = true; });
  const std::string answer = LargeAnswer();
  std::chrono::duration<double, std::milli> longest{};
  for (auto _ : state) {
    done = false;
    ZMModulesDataServices::ParseAndSendToModules(answer);
    while (!done) {
      const auto start = Clock::now();
      world.Frame(1.0 / 60);
      longest = std::max<decltype(longest)>(longest, Clock::now() - start);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }
  state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * answer.size()));
  state.counters["longest frame in ms"] = longest.count();
}
BENCHMARK(SplitWhileFramesGoOn)->Unit(benchmark::kMillisecond)->UseRealTime();

/// On the main thread, before the above: whether the answer is a good one. It should stay under 8 ms.
void ReadTheCodeOfALargeAnswer(benchmark::State& state) {
  const std::string answer = LargeAnswer();
  for (auto _ : state) benchmark::DoNotOptimize(ZMBaseDataFetcherResponse::Read(answer));
}
BENCHMARK(ReadTheCodeOfALargeAnswer)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZM::Base
