#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <benchmark/benchmark.h>

#include <deque>

namespace ZM::Base {
namespace {

struct Listener : engine::Owner {
  std::size_t heard = 0;
  void Hear(const std::string& key) { heard += key.size(); }
};

/// One publication to 100 subscribers. It should stay under 5 µs.
void PublishToAHundred(benchmark::State& state) {
  engine::World world;
  std::deque<Listener> listeners(100);
  auto& event = ZMBaseEventAggregator::GetEvent<OnModuleLaunchedEvent>();
  for (Listener& one : listeners) event.Subscribe(&one, &Listener::Hear);
  const std::string key = "ZMAccount";
  for (auto _ : state) event.Publish(key);
}
BENCHMARK(PublishToAHundred);

}  // namespace
}  // namespace ZM::Base
