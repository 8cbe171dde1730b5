#pragma once

#include "speech/service/RuvoVoiceRecords.h"

#include <optional>
#include <string>

namespace ZM::RuvoVoice {

/// Calculates the scores of a simulated evaluation. It doesn't recognise words: scripts and testers tell it which ones
/// were said, and a real voice is scored by its length and loudness.
class SimulatedEar {
 public:
  // a higher volume counts as a voice; it is 10 dB louder than the background noise
  static constexpr int voiceVolume = 20;

  explicit SimulatedEar(const RuvoVoiceAndroidInput& input);

  /// Adds the next character that a script says.
  void HearCharacter(char32_t character, int score);
  /// Adds some time of a voice or of silence. At a pause, everything that could be said in this time counts as said.
  void HearSound(int volume, double seconds);
  /// Adds the score of a keyword or character that a VoiceJudge has recognised.
  void HearExpected(std::size_t index, int score) { Score(index, score); }
  /// Ends the recording, and scores the voice since the last pause.
  void Finish() {
    if (voiced > 0) EndPhrase();
  }
  /// Sets a tester's score for the next character or keyword. Returns its index, or null after the last one.
  std::optional<std::size_t> ScoreNext(int score);
  void StartOver() { next = 0; }

  /// Returns the keywords, or the characters of the text.
  const std::vector<std::string>& Expected() const { return expected; }
  bool HasNews() const { return news; }
  /// Returns a result in the SDK's format: all characters of a text, or the keywords that were heard since the last
  /// result.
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

  // The current phrase, which ends with a pause.
  std::size_t phraseStart = 0;
  double voiced = 0, quiet = 0;
  int loudest = 0;
};

}  // namespace ZM::RuvoVoice
