#pragma once

#include "speech/service/RuvoVoiceRecords.h"

#include <optional>
#include <string>

namespace ZM::RuvoVoice {

/// The scores of one simulated evaluation. It understands no words: those that a script or a tester names are taken
/// at their word, and of a real voice it knows only how long and how loud it is.
class SimulatedEar {
 public:
  static constexpr int voiceVolume = 20;  // above it somebody speaks: 10 dB louder than the room

  explicit SimulatedEar(const RuvoVoiceAndroidInput& input);

  /// The next character of what a script says.
  void HearCharacter(char32_t character, int score);
  /// A stretch of a voice, or of silence. What the voice was long enough to say is taken as said when it pauses.
  void HearSound(int volume, double seconds);
  /// A keyword, or a character of the text, was recognised.
  void HearExpected(std::size_t index, int score) { Score(index, score); }
  /// The recording ends: what was said since the last pause counts, too.
  void Finish() {
    if (voiced > 0) EndPhrase();
  }
  /// A tester's verdict on the next character or keyword. Returns its index, or null after the last one.
  std::optional<std::size_t> ScoreNext(int score);
  void StartOver() { next = 0; }

  /// The keywords, or the characters of the text.
  const std::vector<std::string>& Expected() const { return expected; }
  bool HasNews() const { return news; }
  /// As the SDK writes it: all characters of a text, or the keywords that were heard since the last one.
  std::string TakeResult();

 private:
  void Score(std::size_t index, int score);
  void ReadUpTo(std::size_t count);
  void EndPhrase();
  int VoiceScore() const;

  bool keywords;
  std::vector<std::string> expected;  // keywords, or the characters of a text
  RuvoVoiceAndroidResultsContainer result;
  bool news = false;
  std::size_t next = 0;
  std::string said;

  // The phrase that a voice is in.
  std::size_t phraseStart = 0;
  double voiced = 0, quiet = 0;
  int loudest = 0;
};

}  // namespace ZM::RuvoVoice
