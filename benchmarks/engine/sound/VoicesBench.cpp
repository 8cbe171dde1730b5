#include "engine/files/TemporaryFolder.h"
#include "engine/scene/World.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/WavWriter.h"

#include <benchmark/benchmark.h>

#include <cmath>
#include <cstdlib>
#include <deque>
#include <thread>

namespace engine {
namespace {

std::shared_ptr<const AudioClip> Tone() {
  static const TemporaryFolder folder;
  const auto path = folder.Path() / "tone.wav";
  std::vector<float> samples(44100 / 3);
  for (std::size_t i = 0; i < samples.size(); ++i) samples[i] = std::sin(static_cast<float>(i) / 20);
  WavWriter file(path, 44100, 1);
  file.Write(samples);
  file.Finish();
  return AudioClip::FromFile(path);
}

/// A frame (16.7 ms) with 200 plays a second and 64 voices sounding, and besides them as many silent ones as given.
void Frame(benchmark::State& state) {
  setenv("ALSOFT_DRIVERS", "null", 0);  // OpenAL mixes as ever, also on a machine without a sound card
  World world;
  Mixer mixer;
  mixer.SetSpeaker(Speaker::Open());
  const auto clip = Tone();
  std::deque<Voice> sounding, silent;
  const auto add = [&](std::deque<Voice>& voices, bool mute) {
    Voice& voice = voices.emplace_back(mixer);
    voice.SetClip(clip);
    voice.SetLoop(mute);
    voice.SetMute(mute);
    voice.Play();
  };
  for (int i = 0; i < state.range(0); ++i) add(silent, true);
  for (int i = 0; i < 64; ++i) add(sounding, false);

  std::size_t next = 0;
  double plays = 0;
  for (auto _ : state) {
    for (plays += 200 / 60.; plays >= 1; --plays) sounding[next++ % 64].Play();
    for (const Voice& voice : silent) benchmark::DoNotOptimize(voice.IsPlaying());  // as their players ask each frame
    mixer.Present();
    mixer.Step(1 / 60.);
    state.PauseTiming();
    std::this_thread::sleep_for(std::chrono::microseconds(16667));  // the sound card can't be hurried
    state.ResumeTiming();
  }
}
BENCHMARK(Frame)->Arg(0)->Arg(1000)->Iterations(180)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
