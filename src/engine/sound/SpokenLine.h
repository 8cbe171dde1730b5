#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// A text written in place of a sound's name, for which the build creates the speech (tools/speak): the voice, a colon,
/// the words, and their pronunciation in square brackets.
struct SpokenLine {
  static constexpr float kBreath = 0.25f;  // seconds of silence at its end, so that no other line runs into it

  std::string voice, text, reading;

  /// No value if the name is that of an ordinary sound.
  static std::optional<SpokenLine> Read(std::string_view name);
  /// Returns the path of a sound's file below sounds/, without its extension. The file of a spoken line is named after
  /// the line's digest.
  static std::string FileOf(const std::string& name);
  /// Whether a sound speaks or sings: a text, or a line of tools/voices.txt.
  static bool IsVoice(std::string_view name) { return name.starts_with("voices/") || Read(name); }
};

}  // namespace engine
