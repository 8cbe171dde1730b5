#include "speech/compare/WaveSound.h"

#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/routine/Background.h"
#include "speech/compare/Fourier.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <stdexcept>

namespace SoundComparer::WaveUtils {
namespace {

constexpr int kOverview = 4096;
constexpr int kStride = 5;  // uses one of this many samples
constexpr std::int16_t kFrameEnd = -9999;

std::int16_t Truncated(float value) {
  return std::isfinite(value) ? static_cast<std::int16_t>(std::clamp(value, -32768.f, 32767.f)) : std::int16_t{0};
}

int DivideUp(int a, int b) { return a / b + (a % b > 0); }

/// Reports the progress of reading frames, from 0 to 450, whenever the value changes.
class Progress {
 public:
  Progress(int frames, const std::function<void(int)>& tell) : frames(frames), tell(tell) {
    while (scale / frames < 1) scale *= 10;
  }
  void Step() {
    sum += scale == 100 ? 100.0 / frames : scale / frames;
    const int value = static_cast<int>(sum / scale * 450);
    if (tell && std::exchange(told, value) != value) tell(value);
  }

 private:
  int frames, scale = 100, told = 0;
  double sum = 0;
  const std::function<void(int)>& tell;
};

}  // namespace

/// Reads little-endian numbers from a file. Returns 0 after its end.
class WaveSound::Reader {
 public:
  explicit Reader(const std::filesystem::path& file) {
    auto content = engine::Files::ReadBytes(file);
    if (!content) throw std::runtime_error(file.filename().string() + " can't be read");
    bytes = std::move(*content);
  }

  template <class T>
  T Read() {
    T value{};
    if (Left() >= static_cast<int>(sizeof(T))) std::memcpy(&value, bytes.data() + at, sizeof(T));
    Skip(sizeof(T));
    return value;
  }
  std::string Id() {
    const auto four = Read<std::array<char, 4>>();
    return {four.begin(), four.end()};
  }
  void Skip(std::int64_t count) {
    at = std::min(at + static_cast<std::size_t>(std::max<std::int64_t>(count, 0)), bytes.size());
  }
  int Left() const { return static_cast<int>(bytes.size() - at); }

 private:
  std::vector<std::uint8_t> bytes;
  std::size_t at = 0;
};

WaveFormat::WaveFormat(int rate, int bits, int channels)
    : Channels(static_cast<std::int16_t>(channels)),
      SamplesPerSec(rate),
      AvgBytesPerSec(rate * channels * (bits / 8)),
      BlockAlign(static_cast<std::int16_t>(channels * (bits / 8))),
      BitsPerSample(static_cast<std::int16_t>(bits)) {}

int& WaveSound::FFTPoint() {
  static int points = 512;
  return points;
}

WaveSound::WaveSound(std::filesystem::path file) : filename(std::move(file)), samples(kOverview) {}

void WaveSound::ReadHeader(Reader& file) {
  const auto expect = [&file](std::string_view id) {
    if (file.Id() != id) throw std::runtime_error("Invalid file format");
  };
  expect("RIFF");
  file.Skip(4);
  expect("WAVE");
  expect("fmt ");
  const auto size = file.Read<std::int32_t>();
  if (size < 16) throw std::runtime_error("Invalid file format");
  format.FormatTag = file.Read<std::int16_t>();
  format.Channels = file.Read<std::int16_t>();
  format.SamplesPerSec = file.Read<std::int32_t>();
  format.AvgBytesPerSec = file.Read<std::int32_t>();
  format.BlockAlign = file.Read<std::int16_t>();
  format.BitsPerSample = file.Read<std::int16_t>();
  file.Skip(size - 16);
  while (file.Left() > 0 && file.Id() != "data") {
  }
}

std::optional<std::vector<std::vector<float>>> WaveSound::LoadWav(DebugLine debugLineType) {
  return Load(debugLineType, {});
}

void WaveSound::ReadWavFile(std::function<void()> done) {
  engine::RunInBackground(
      [this] {
        Load(DebugLine::None, [](int value) { engine::log::Message("{}", value); });
        return true;
      },
      [done = std::move(done)](bool) {
        if (done) done();
      });
}

std::optional<std::vector<std::vector<float>>> WaveSound::Load(DebugLine debugLineType,
                                                               const std::function<void(int)>& progress) {
  Reader file(filename);
  ReadHeader(file);
  const int bits = format.BitsPerSample;
  if (bits != 8 && bits != 16) {
    engine::log::Warning("The sound has {} bits per sample. Please choose a sound with 8 or 16 bits per sample.", bits);
    return std::nullopt;
  }
  // the header may state more than the file has
  const int dataSize = std::clamp(file.Read<std::int32_t>(), 0, file.Left());

  // Skips leading silence in groups of five bytes.
  int consumed = 1;
  for (auto value = file.Read<std::uint8_t>(); value >= 121 && value <= 139 && file.Left() > 0;) {
    file.Skip(4);
    value = file.Read<std::uint8_t>();
    consumed += 5;
  }
  if (bits == 16 && consumed % 2 != 0) file.Skip(1);  // to the beginning of the next sample
  const int total = dataSize / (bits / 8) - consumed;

  // The overview gets one of this many samples of each frame.
  const int group = std::max(1, total / (kOverview * kStride));
  int distance = total % (kOverview * kStride * group) == 0 ? group : group + 1;
  while (framelen / distance == 0) distance -= framelen;
  const int count = DivideUp(framelen, distance);

  nbframe = std::max(0, DivideUp(total, framelen * kStride));
  amplitude.assign(FFTPoint() / 2, 0);
  firFilter.FreqFrom = 500;
  firFilter.FreqTo = 4000;
  firFilter.CalculateCoefficients(DigitalFilter::FFT::Algorithm::Blackman, DigitalFilter::FFT::FilterType::BandPass);

  std::vector<std::vector<float>> debugLines;
  std::vector<std::int16_t> spectra;
  std::vector<float> frame(framelen);
  std::optional<Progress> told;
  if (nbframe > 0) told.emplace(nbframe, progress);
  for (int i = 0; i < nbframe; ++i) {
    const bool isLast = i + 1 == nbframe;
    const int limit = bits == 16 ? total : isLast ? total % (framelen * kStride) : framelen * kStride;
    int stored = 0;
    while (stored < framelen && kStride * stored < limit && file.Left() > 0) {
      if (bits == 8) {
        frame[stored++] = static_cast<float>((file.Read<std::uint8_t>() - 128) * 256);
        file.Skip(4);
      } else {
        file.Skip(2);
        frame[stored++] = file.Read<std::int16_t>();
        file.Skip(8);
      }
    }
    for (int j = 0; j < count && count * i + j < kOverview; ++j)
      samples[count * i + j] = Truncated(frame[distance * j]);

    if (debugLineType == DebugLine::Raw) debugLines.push_back(frame);
    firFilter.BandPassFilter(frame);
    if (debugLineType == DebugLine::Filtered) debugLines.push_back(frame);
    amplitude = ApplyFFT(frame, FFTPoint());
    if (debugLineType == DebugLine::Spectrum) debugLines.push_back(amplitude);

    const int bins = stored > 0 ? std::min(stored / 2, FFTPoint() / 2) : FFTPoint() / 2;
    for (int bin = 1; bin < bins; ++bin) spectra.push_back(Truncated(amplitude[bin]));
    spectra.push_back(kFrameEnd);
    told->Step();
  }
  const auto* bytes = reinterpret_cast<const std::uint8_t*>(spectra.data());
  (void)engine::Files::Write(SpectrumFile(), std::span(bytes, spectra.size() * sizeof(std::int16_t)));
  return debugLines;
}

float WaveSound::Compare(const WaveSound& other) {
  constexpr int kTolerance = 11;
  constexpr float kAlike = 0.7f;
  Reader own(SpectrumFile()), others(other.SpectrumFile());
  std::vector<float> scores;
  std::string text;
  int matches = 0;
  while (own.Left() >= 2 && others.Left() >= 2) {
    const int a = own.Read<std::int16_t>(), b = others.Read<std::int16_t>();
    text += fmt::format("{},{}\n", a, b);
    if (a == kFrameEnd || b == kFrameEnd) {
      scores.push_back(static_cast<float>(std::exchange(matches, 0)) / static_cast<float>(FFTPoint() / 2));
    } else {
      matches += std::abs(a - b) < kTolerance;
    }
  }
  (void)engine::Files::Write(other.filename.string() + ".fft.txt", text);

  const int shorter = std::min(nbframe, other.nbframe), longer = std::max(nbframe, other.nbframe);
  scores.resize(std::max<std::size_t>(scores.size(), shorter));
  missData.clear();
  comparedFrame = 0;
  for (int frame = 0; frame < shorter; ++frame) {
    if (scores[frame] >= kAlike) continue;
    ++comparedFrame;
    missData += fmt::format("{};", frame);
  }
  return longer > 0 ? static_cast<float>(100 * (shorter - comparedFrame) / longer) : 0;
}

}  // namespace SoundComparer::WaveUtils
