#include "speech/compare/WaveCompareUtils.h"

#include <benchmark/benchmark.h>

#include <cmath>
#include <ctime>

namespace Inkleaf {
namespace {

/// Something like speech, of so many seconds.
std::shared_ptr<engine::AudioClip> Clip(int seconds);

/// Returns the processor time that it takes, so that a busy machine gives the same ratio.
double TimeToCompare(const engine::AudioClip& clip) {
  double best = 1e9;
  for (int i = 0; i < 5; ++i) {
    const std::clock_t begun = std::clock();
    benchmark::DoNotOptimize(WaveCompareUtils::CompareClip(clip, clip));
    best = std::min(best, static_cast<double>(std::clock() - begun));
  }
  return best;
}

/// Twice as long clips may take 2.5 times as long.
void CompareClips(benchmark::State& state) {
  const auto five = Clip(5), ten = Clip(10);
  double ratio = 0;
  for (auto _ : state) ratio = TimeToCompare(*ten) / TimeToCompare(*five);
  state.counters["10s/5s"] = ratio;
  if (ratio > 2.5) state.SkipWithError("ten seconds take more than 2.5 times as long as five");
}
BENCHMARK(CompareClips)->Iterations(1)->Unit(benchmark::kMillisecond);

std::shared_ptr<engine::AudioClip> Clip(int seconds) {
  constexpr int kRate = 16000;
  std::vector<std::byte> file;
  const auto add = [&file](const auto& value) {
    const auto bytes = std::as_bytes(std::span(&value, 1));
    file.insert(file.end(), bytes.begin(), bytes.end());
  };
  const auto say = [&add](const char* id) {
    while (*id) add(*id++);
  };
  const int size = 2 * kRate * seconds;
  say("RIFF"), add(36 + size), say("WAVEfmt "), add(16), add(std::int16_t{1}), add(std::int16_t{1}), add(kRate);
  add(2 * kRate), add(std::int16_t{2}), add(std::int16_t{16}), say("data"), add(size);
  for (int i = 0; i < kRate * seconds; ++i) {
    const double time = static_cast<double>(i) / kRate;
    add(static_cast<std::int16_t>(9000 * std::sin(2000 * time + 40 * std::sin(9 * time))));
  }
  return engine::AudioClip::FromBytes("speech", std::move(file));
}

}  // namespace
}  // namespace Inkleaf
