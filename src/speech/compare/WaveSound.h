#pragma once

#include "speech/compare/FIRFilters.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace SoundComparer::WaveUtils {

/// How the samples of a WAV file are to be read, as it stands there.
struct WaveFormat {
  std::int16_t FormatTag = 1, Channels = 0;
  std::int32_t SamplesPerSec = 0, AvgBytesPerSec = 0;
  std::int16_t BlockAlign = 0, BitsPerSample = 0, Size = 0;

  WaveFormat() = default;
  WaveFormat(int rate, int bits, int channels);
};

/// A WAV file that can be compared with another by their spectra: it is read in frames, of every fifth sample or so,
/// and the spectrum of each goes into a file beside it, "NAME.fft.dat".
class WaveSound {
 public:
  /// Of the samples of a frame that are looked at together.
  static int& FFTPoint();

  explicit WaveSound(std::filesystem::path filename);

  /// What LoadWav returns of each frame.
  enum class DebugLine { None, Raw, Filtered, Spectrum };
  /// Throws std::runtime_error where it is no WAV file. None for samples of other than 8 or 16 bits.
  std::optional<std::vector<std::vector<float>>> LoadWav(DebugLine debugLineType = DebugLine::None);
  /// The same on a worker. Nobody may use the sound meanwhile.
  void ReadWavFile(std::function<void()> done = {});

  /// How many frames in a hundred are alike. Both must have been loaded. All values go into a text file beside the
  /// other sound, "NAME.fft.txt".
  float Compare(const WaveSound& other);

  const std::filesystem::path& Filename() const { return filename; }
  const WaveFormat& Format() const { return format; }
  const std::vector<std::int16_t>& Samples() const { return samples; }  // an overview of the whole sound
  std::span<const float> Amplitude() const { return amplitude; }        // the last spectrum
  int NbFrame() const { return nbframe; }
  void SetFrame(int length) { framelen = length; }
  /// Of the last comparison: how many frames differ, and which, as "3;17;".
  int ComparedFrame() const { return comparedFrame; }
  const std::string& MissData() const { return missData; }

 private:
  class Reader;
  std::optional<std::vector<std::vector<float>>> Load(DebugLine debugLineType,
                                                      const std::function<void(int)>& progress);
  void ReadHeader(Reader& file);
  std::filesystem::path SpectrumFile() const { return filename.string() + ".fft.dat"; }

  std::filesystem::path filename;
  WaveFormat format;
  std::vector<std::int16_t> samples;
  std::vector<float> amplitude;
  int framelen = 512;
  int nbframe = 0;
  DigitalFilter::FIRFilters firFilter;
  int comparedFrame = 0;
  std::string missData;
};

}  // namespace SoundComparer::WaveUtils
