#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace ZM::RuvoVoice {

/// Converts pinyin syllables, separated by blanks, to the sounds of SoundNet: "xiǎo niǎo" is {"xiau", "niau"}. Tones
/// are dropped.
std::vector<std::string> SoundsOfPinyin(std::string pinyin);

/// Returns the sounds of each character of a Chinese text, or of each syllable of a pinyin text; an empty text for
/// punctuation. Returns null if a character isn't among the readings, which come from the course's spoken lines.
std::optional<std::vector<std::string>> SoundsOfText(std::string_view text);

}  // namespace ZM::RuvoVoice
