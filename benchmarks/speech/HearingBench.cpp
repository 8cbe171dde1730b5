#include "speech/hearing/SpeechMatcher.h"
#include "speech/hearing/SyllableSounds.h"

#include <benchmark/benchmark.h>

#include <cmath>

namespace ZM::RuvoVoice {
namespace {

/// Ten seconds of sound, judged as they come. "of one core" is the share of these ten seconds that it keeps a core
/// busy.
void HearsTenSeconds(benchmark::State& state) {
  const auto net = SoundNet::Read("assets/data/ear.weights");
  const auto line = SoundsOfPinyin("chuáng qián míng yuè guāng");
  std::vector<float> samples(160000);
  for (std::size_t i = 0; i < samples.size(); ++i) samples[i] = 0.2f * std::sin(0.0001f * i * (i % 9000));
  for (auto _ : state) {
    SpeechMatcher matcher;
    for (std::size_t now = SpeechMatcher::step; now <= samples.size(); now += SpeechMatcher::step) {
      matcher.Hear(*net, std::span(samples).first(now));
      benchmark::DoNotOptimize(matcher.Follow(line));
    }
  }
  state.counters["of one core"] = benchmark::Counter(10. * static_cast<double>(state.iterations()),
                                                     benchmark::Counter::kIsRate | benchmark::Counter::kInvert);
}
BENCHMARK(HearsTenSeconds)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZM::RuvoVoice
