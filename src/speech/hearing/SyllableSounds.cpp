#include "speech/hearing/SyllableSounds.h"

#include "engine/assets/Resources.h"
#include "engine/base/Utf8.h"
#include "lesson/language/RegularExpressionHelper.h"

#include <algorithm>
#include <map>
#include <sstream>

namespace ZM::RuvoVoice {
namespace {

/// Reads the file that tools/speak writes: a character and its syllable on each line.
const std::map<char32_t, std::string>& Readings() {
  static const std::map<char32_t, std::string> readings = [] {
    std::map<char32_t, std::string> all;
    std::istringstream lines(engine::Resources::Text("sounds/voices/readings.txt").value_or(""));
    for (std::string character, syllable; lines >> character >> syllable;) {
      all[*engine::utf8::Characters(character).begin()] = SoundsOfPinyin(syllable).at(0);
    }
    return all;
  }();
  return readings;
}

}  // namespace

std::vector<std::string> SoundsOfPinyin(std::string pinyin) {
  // The network was trained with the same spelling: see tools/train-ear.
  static const std::map<std::string, std::string> rhymes{
      {"o", "uo"},     {"e", "@"},      {"er", "@R"},   {"ao", "au"},   {"en", "@n"},   {"ang", "aN"},
      {"eng", "@N"},   {"ong", "oN"},   {"iao", "iau"}, {"iu", "iou"},  {"ian", "ien"}, {"iang", "iaN"},
      {"ing", "iN"},   {"iong", "ioN"}, {"ui", "uei"},  {"un", "u@n"},  {"uen", "u@n"}, {"uang", "uaN"},
      {"ueng", "u@N"}, {"v", "y"},      {"ve", "ye"},   {"van", "yen"}, {"vn", "yn"}};
  constexpr std::string_view marked = "āáǎàōóǒòēéěèīíǐìūúǔùǖǘǚǜü";
  for (std::size_t i = 0; i < marked.size(); i += 2) {
    for (std::size_t at; (at = pinyin.find(marked.substr(i, 2))) != pinyin.npos;) {
      pinyin.replace(at, 2, 1, "aoeiuvv"[i / 8]);
    }
  }
  std::vector<std::string> syllables;
  std::istringstream list(pinyin);
  for (std::string written; list >> written;) {
    std::erase_if(written, [](char letter) { return letter < 'a' || letter > 'z'; });
    if (written.empty()) continue;
    const std::size_t length = std::min(written.find_first_of("aoeiuv"), written.size());
    std::string start = written.substr(0, length), rhyme = written.substr(length);
    const auto startsWith = [&](std::string_view letters) {
      return length > 0 && letters.find(start[0]) != letters.npos;
    };
    if (startsWith("jqxy") && rhyme.starts_with('u')) {
      rhyme[0] = 'v';
    } else if (startsWith("zcsr") && rhyme == "i") {
      rhyme = "I";
    } else if (start == "y" && !rhyme.starts_with('i')) {
      rhyme.insert(0, 1, 'i');
    } else if (start == "w" && rhyme != "u") {
      rhyme.insert(0, 1, 'u');
    }
    if (length == 2) start.assign(1, static_cast<char>(std::toupper(start[0])));  // zh, ch, sh
    syllables.push_back((startsWith("yw") ? "" : start) + (rhymes.contains(rhyme) ? rhymes.at(rhyme) : rhyme));
  }
  return syllables;
}

std::optional<std::vector<std::string>> SoundsOfText(std::string_view text) {
  std::vector<std::string> sounds;
  for (const char32_t character : engine::utf8::Characters(text)) {
    if (!LK::Core::RegularExpressionHelper::IsChineseCharacter(character)) {
      sounds.emplace_back();
      continue;
    }
    const auto reading = Readings().find(character);
    if (reading == Readings().end()) return std::nullopt;
    sounds.push_back(reading->second);
  }
  return sounds;
}

}  // namespace ZM::RuvoVoice
