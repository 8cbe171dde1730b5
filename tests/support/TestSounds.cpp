/*
 * Makes sound files for tests and measures what clips play. WriteSound samples a function into a
 * file, Stairs is a function whose loudness tells the second, and Peak reads that loudness back
 * from a clip.
 */
#include "support/TestSounds.h"

#include <gtest/gtest.h>
#include <sndfile.h>
#include <unistd.h>

#include <cmath>
#include <fstream>
#include <numbers>

namespace engine {

// The process id keeps tests that run side by side from sharing a file.
TestFile::TestFile(const std::string& name) : path(testing::TempDir() + std::to_string(getpid()) + name) {}
TestFile::~TestFile() { std::filesystem::remove(path); }

void WriteSound(const std::filesystem::path& path, double seconds, const std::function<float(double)>& wave, int rate,
                int channels) {
  SF_INFO info{};
  info.samplerate = rate, info.channels = channels;
  info.format = path.extension() == ".mp3"   ? SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III
                : path.extension() == ".ogg" ? SF_FORMAT_OGG | SF_FORMAT_VORBIS
                                             : SF_FORMAT_WAV | SF_FORMAT_PCM_16;
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  // ASSERT_TRUE returns from this function alone; the caller goes on.
  ASSERT_TRUE(file) << sf_strerror(nullptr);
  std::vector<float> samples;
  for (int frame = 0; frame < std::lround(seconds * rate); ++frame)
    samples.insert(samples.end(), static_cast<std::size_t>(channels), wave(static_cast<double>(frame) / rate));
  // Counts single samples, not frames, so stereo has two per frame.
  sf_write_float(file, samples.data(), static_cast<sf_count_t>(samples.size()));
  sf_close(file);
}

float Stairs(double second) {
  // At 2.3 seconds the amplitude is 0.3. It reaches 1, the full scale, in the tenth second.
  return static_cast<float>(0.1 * (1 + std::floor(second)) * std::sin(2 * std::numbers::pi * 441 * second));
}

std::vector<std::byte> ReadBytes(const std::filesystem::path& path) {
  std::vector<std::byte> bytes(std::filesystem::file_size(path));
  std::ifstream(path, std::ios::binary)
      .read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
  return bytes;
}

float Peak(const AudioClip& clip, double from, double to, int channel) {
  // Half a second of stereo at 44100 takes 22050 frames, or 44100 floats.
  std::vector<float> samples(static_cast<std::size_t>((to - from) * clip.Rate()) *
                             static_cast<std::size_t>(clip.Channels()));
  clip.ReadSamples(std::llround(from * clip.Rate()), samples);
  float peak = 0;
  // Channels are interleaved, so stepping by their number stays within one.
  for (auto i = static_cast<std::size_t>(channel); i < samples.size(); i += static_cast<std::size_t>(clip.Channels()))
    peak = std::max(peak, std::abs(samples[i]));
  return peak;
}

}  // namespace engine
