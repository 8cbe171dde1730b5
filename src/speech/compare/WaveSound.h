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

/// The format header of a WAV file.
struct WaveFormat {
  std::int16_t FormatTag = 1, Channels = 0;
  std::int32_t SamplesPerSec = 0, AvgBytesPerSec = 0;
  std::int16_t BlockAlign = 0, BitsPerSample = 0, Size = 0;

  WaveFormat() = default;
  WaveFormat(int rate, int bits, int channels);
};

/// A WAV file that can be compared with another one by their spectra. It is read in frames, using about every fifth
/// sample, and the spectrum of each frame is written to "NAME.fft.dat" in the same folder.
class WaveSound {
 public:
  /// The number of samples for each Fourier transform.
  static int& FFTPoint();

  explicit WaveSound(std::filesystem::path filename);

  /// Selects which data LoadWav returns for each frame.
  enum class DebugLine { None, Raw, Filtered, Spectrum };
  /// Throws std::runtime_error if the file isn't a WAV file. Returns null unless its samples have 8 or 16 bits.
  std::optional<std::vector<std::vector<float>>> LoadWav(DebugLine debugLineType = DebugLine::None);
  /// Calls LoadWav on a worker thread. Don't use this object until `done` is called.
  void ReadWavFile(std::function<void()> done = {});

  /// Returns the percentage of similar frames. Both sounds must be loaded. Writes all values to "NAME.fft.txt" beside
  /// the other sound.
  float Compare(const WaveSound& other);

  const std::filesystem::path& Filename() const { return filename; }
  const WaveFormat& Format() const { return format; }
  const std::vector<std::int16_t>& Samples() const { return samples; }  // an overview of the whole sound
  std::span<const float> Amplitude() const { return amplitude; }        // the last spectrum
  int NbFrame() const { return nbframe; }
  void SetFrame(int length) { framelen = length; }
  /// How many frames differed in the last comparison, and which, as "3;17;".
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
