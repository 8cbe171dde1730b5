#pragma once

#include "engine/sound/AudioClip.h"

#include <functional>

namespace engine {

/// A file of this test's own, gone when the test ends.
class TestFile {
 public:
  explicit TestFile(const std::string& name);
  ~TestFile();
  std::filesystem::path path;
};

/// Writes a sound whose kind follows from the file's ending; `wave` gives the sample at a second.
void WriteSound(const std::filesystem::path& path, double seconds, const std::function<float(double)>& wave,
                int rate = 44100, int channels = 1);

/// A tone that grows louder by 0.1 each second, so that one hears where a clip is.
float Stairs(double second);

std::vector<std::byte> ReadBytes(const std::filesystem::path& path);

/// The loudest sample of one channel within a stretch of time.
float Peak(const AudioClip& clip, double from, double to, int channel = 0);

}  // namespace engine
