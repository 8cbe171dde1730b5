#include "speech/service/SimulatedEar.h"

#include "common/text/CommonTexts.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Records.h"
#include "speech/hearing/VoiceJudge.h"

#include <algorithm>
#include <sstream>

namespace ZM::RuvoVoice {

namespace utf8 = engine::utf8;

namespace {

// Seconds of voice.
constexpr double kQuickSyllable = 0.12, kUsualSyllable = 0.35;
constexpr double kPauseLength = 0.7;  // ends a phrase,
constexpr double kLongestPhrase = 8;  // also ends a phrase, for rooms that are never silent

/// What is said of a keyword. One that was taken from a spoken line may have its full stop.
std::string_view Spoken(std::string_view keyword) {
  for (const std::string_view mark : Inkleaf::CommonUtils::PunctuationMarks) {
    // A mark alone stays: every text ends with an empty keyword.
    if (keyword.size() > mark.size() && keyword.ends_with(mark)) keyword.remove_suffix(mark.size());
  }
  return keyword;
}

}  // namespace

SimulatedEar::SimulatedEar(const RuvoVoiceAndroidInput& input)
    : keywords(input.core_type == RuvoVoiceAndroidInput::forKeywords) {
  if (keywords) {
    std::istringstream list(input.text);
    for (std::string word; std::getline(list, word, '|');) {
      if (!word.empty() && std::ranges::count(expected, word) == 0) expected.push_back(word);
    }
    return;
  }
  for (const char32_t character : utf8::Characters(input.text)) {
    utf8::Append(expected.emplace_back(), character);
    result.data.words.push_back({.word = expected.back()});
  }
}

void SimulatedEar::HearCharacter(char32_t character, int score) {
  utf8::Append(said, character);
  for (std::size_t i = keywords ? 0 : next; i < expected.size(); ++i) {
    if (!said.ends_with(keywords ? Spoken(expected[i]) : expected[i])) continue;
    Score(i, score);
    if (keywords) continue;
    next = i + 1;
    return;
  }
}

std::optional<std::size_t> SimulatedEar::ScoreNext(int score) {
  if (next == expected.size()) return std::nullopt;
  Score(next, score);
  return next++;
}

void SimulatedEar::HearSound(int volume, double seconds) {
  if (volume > voiceVolume) {
    if (voiced == 0) phraseStart = next;
    voiced += seconds;
    quiet = 0;
    loudest = std::max(loudest, volume);
  } else {
    quiet += seconds;
  }
  if (voiced == 0 || expected.empty()) return;
  if (quiet >= kPauseLength || voiced >= kLongestPhrase) return EndPhrase();
  // The last character ends the recording, so it only counts after a pause. The child may speak more slowly than
  // assumed.
  if (!keywords)
    ReadUpTo(std::min(phraseStart + static_cast<std::size_t>(voiced / kUsualSyllable), expected.size() - 1));
}

void SimulatedEar::EndPhrase() {
  const int syllables = static_cast<int>(voiced / kQuickSyllable);
  if (keywords) {
    for (std::size_t i = 0; i < expected.size(); ++i) {
      if (utf8::Count(expected[i]) <= std::min(syllables, VoiceJudge::longestKeyword)) Score(i, VoiceScore());
    }
  } else {
    ReadUpTo(std::min(phraseStart + static_cast<std::size_t>(syllables), expected.size()));
  }
  voiced = loudest = 0;
}

void SimulatedEar::ReadUpTo(std::size_t count) {
  while (next < count) ScoreNext(VoiceScore());
}

int SimulatedEar::VoiceScore() const { return std::min(40 + loudest, 95); }

void SimulatedEar::Score(std::size_t index, int score) {
  news = true;
  if (keywords) return result.data.multirec.push_back({static_cast<int>(index), expected[index], score});
  auto& words = result.data.words;
  words[index].score = static_cast<float>(score);
  float sum = 0;
  for (const auto& word : words) sum += word.score;
  result.data.fluency.overall = sum / static_cast<float>(words.size());
}

std::string SimulatedEar::TakeResult() {
  std::string json = engine::WriteRecord(result);
  result.data.multirec.clear();
  news = false;
  return json;
}

}  // namespace ZM::RuvoVoice
