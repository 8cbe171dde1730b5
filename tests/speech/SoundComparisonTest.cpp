#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "speech/compare/WaveCompareUtils.h"
#include "speech/compare/WaveSound.h"
#include "support/WriteFile.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>

namespace {

using namespace SoundComparer::DigitalFilter;
using namespace SoundComparer::WaveUtils;
using Inkleaf::WaveCompareUtils;

/// A tone of 16 bits a sample at 16 kHz, unless the header is to say otherwise. It goes up in whole steps of 400 Hz.
std::vector<std::uint8_t> Tone(double hertz, double seconds, std::int16_t bits = 16, std::string_view kind = "WAVE") {
  const int rate = 16000, count = static_cast<int>(rate * seconds);
  std::vector<std::uint8_t> file;
  const auto add = [&file](const auto& value) {
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(&value);
    file.insert(file.end(), bytes, bytes + sizeof(value));
  };
  const auto say = [&file](std::string_view text) { file.insert(file.end(), text.begin(), text.end()); };
  say("RIFF"), add(36 + 2 * count), say(kind), say("fmt "), add(16);
  add(std::int16_t{1}), add(std::int16_t{1}), add(rate), add(2 * rate), add(std::int16_t{2}), add(bits);
  say("data"), add(2 * count);
  for (int i = 0; i < count; ++i) {
    const double pitch = hertz + 400 * std::floor(4.0 * i / count);
    add(static_cast<std::int16_t>(12000 * std::sin(2 * std::numbers::pi * pitch * i / rate)));
  }
  return file;
}

TEST(SoundComparison, DesignsAFilterByItsDamping) {
  FFT design;
  design.FreqFrom = 500, design.FreqTo = 4000;
  EXPECT_EQ(design.GenerateCoefficients(FFT::FilterType::BandPass, FFT::Algorithm::Blackman).size(), 81U);
  EXPECT_EQ(design.Order(), 80);
  EXPECT_FLOAT_EQ(design.StopBandAttenuation, 74);
  EXPECT_NEAR(design.TransitionBand, 766.93, 0.01);
  EXPECT_THROW(design.SetOrder(7), std::out_of_range);
  EXPECT_EQ(design.Order(), 80);
}

TEST(SoundComparison, EachFilterLetsItsBandThrough) {
  const struct {
    FFT::FilterType type;
    float passed, stopped;  // Hz
    float loudness;         // of what passes
  } filters[] = {{FFT::FilterType::LowPass, 500, 4500, 1},
                 {FFT::FilterType::HighPass, 4500, 500, 1},
                 {FFT::FilterType::BandPass, 2500, 4500, 0.5f}};
  for (const auto window : {FFT::Algorithm::Kaiser, FFT::Algorithm::Hann, FFT::Algorithm::Hamming,
                            FFT::Algorithm::Blackman, FFT::Algorithm::Rectangular}) {
    for (const auto& [type, passed, stopped, loudness] : filters) {
      FFT design;
      design.FreqFrom = 2000, design.FreqTo = 3000;
      const auto coefficients = design.GenerateCoefficients(type, window);
      const auto gain = [&](float hertz) {
        std::complex<float> sum;
        for (int k = 0; const float h : coefficients)
          sum += h * std::polar(1.f, 2 * std::numbers::pi_v<float> * hertz / design.Rate() * static_cast<float>(k++));
        return std::abs(sum);
      };
      EXPECT_NEAR(gain(passed), loudness, 0.03) << static_cast<int>(window) << " " << static_cast<int>(type);
      EXPECT_NEAR(gain(stopped), 0, 0.03) << static_cast<int>(window) << " " << static_cast<int>(type);
    }
  }
}

TEST(SoundComparison, TellsClipsApart) {
  const auto clip = [](double hertz, double seconds) {
    const auto file = Tone(hertz, seconds);
    const auto bytes = std::as_bytes(std::span(file));
    return engine::AudioClip::FromBytes("tone", {bytes.begin(), bytes.end()});
  };
  const auto low = clip(600, 2), high = clip(2400, 2);
  EXPECT_EQ(WaveCompareUtils::CompareClip(*low, *low), 1);
  EXPECT_LT(WaveCompareUtils::CompareClip(*low, *high), 0.3f);
}

TEST(SoundComparison, ComparesFilesByTheirSpectra) {
  const auto folder = engine::Files::DataFolder() / "compare";
  const auto write = [&folder](const char* name, const std::vector<std::uint8_t>& file) {
    WriteFile(folder / name, file);
    return folder / name;
  };
  engine::World world;
  WaveSound low(write("low.wav", Tone(600, 3.2))), same(write("same.wav", Tone(600, 3.2))),
      high(write("high.wav", Tone(2400, 3.2)));
  const auto frames = low.LoadWav(WaveSound::DebugLine::Raw);
  ASSERT_TRUE(frames);
  EXPECT_NEAR(std::ranges::max(frames->front()), 12000, 500);
  EXPECT_EQ(same.LoadWav(WaveSound::DebugLine::Spectrum)->size(), static_cast<std::size_t>(same.NbFrame()));
  bool isRead = false;
  high.ReadWavFile([&isRead] { isRead = true; });
  world.Settle();
  EXPECT_TRUE(isRead);
  EXPECT_GE(low.Compare(same), 95);
  EXPECT_LT(low.Compare(high), 50);
  EXPECT_FALSE(low.MissData().empty());

  EXPECT_FALSE(WaveSound(write("wide.wav", Tone(600, 1, 24))).LoadWav());
  EXPECT_THROW(WaveSound(write("film.wav", Tone(600, 1, 16, "AVI "))).LoadWav(), std::runtime_error);
}

}  // namespace
