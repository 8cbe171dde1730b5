#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// A text that stands where a sound is named, and that the build has spoken (tools/speak): the voice, a colon, the
/// words, and their reading in square brackets.
struct SpokenLine {
  std::string voice, text, reading;

  /// None for the name of any other sound.
  static std::optional<SpokenLine> Read(std::string_view name);
  /// Where a sound lies below sounds/, without its ending: a line is named after its digest, any other sound as it is.
  static std::string FileOf(const std::string& name);
};

}  // namespace engine
