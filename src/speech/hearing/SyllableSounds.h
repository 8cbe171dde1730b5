#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace ZM::RuvoVoice {

/// The sounds of SoundNet in pinyin syllables that are written apart: "xiǎo niǎo" is {"xiau", "niau"}. Tones are
/// dropped.
std::vector<std::string> SoundsOfPinyin(std::string pinyin);

/// The sounds of each character of a Chinese text, or of each syllable of one in pinyin; empty for punctuation. The
/// readings are those of the course's spoken lines: null where a character isn't among them.
std::optional<std::vector<std::string>> SoundsOfText(std::string_view text);

}  // namespace ZM::RuvoVoice
