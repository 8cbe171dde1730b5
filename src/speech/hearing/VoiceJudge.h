#pragma once

#include "engine/base/Callback.h"
#include "speech/hearing/SpeechMatcher.h"

#include <functional>
#include <memory>

namespace ZM::RuvoVoice {

/// Compares a voice with what should be said while it speaks. The work is done on another thread, a piece at a time.
class VoiceJudge : public engine::Owner {
 public:
  /// In characters. Longer ones are listened for so that nothing is heard, as in an open answer.
  static constexpr int longestKeyword = 16;

  /// Null where a character has no known reading, and where there is nothing to hear.
  static std::unique_ptr<VoiceJudge> For(std::shared_ptr<const SoundNet> net, const std::vector<std::string>& expected,
                                         bool keywords);

  std::function<void(std::size_t, int)> onScore;  // the index of a keyword or character that was said, and its score

  /// Once in a frame, with all of the recording so far, and whether somebody speaks right now.
  void Listen(std::span<const float> samples, bool isVoice, double seconds);
  /// Most of the text is read, and nobody has spoken for a while.
  bool HasHeardEnough() const;
  /// The recording has ended. `done` is called when its last words are judged.
  void Finish(std::span<const float> samples, engine::Callback<> done);

 private:
  using Syllables = std::vector<std::string>;
  struct Heard {
    SpeechMatcher matcher;
    std::vector<int> scores;
  };

  bool Ask(std::vector<float> samples, bool isPause);
  void Take(const Heard& heard, bool isPause);
  void TakeKeywords(const std::vector<int>& scores, bool isPause);
  void TakeText(const std::vector<int>& scores, bool isPause);
  bool IsFinished(bool isPause);
  void BeginPhrase(std::size_t now);

  std::shared_ptr<const SoundNet> net;
  bool keywords = false;
  std::vector<Syllables> expected;      // each keyword, or all that is to be read
  std::vector<std::size_t> characters;  // of the text, which the syllables belong to
  std::vector<int> best;                // for each character of the text

  SpeechMatcher matcher;
  std::size_t phraseStart = 0, asked = 0;  // samples
  std::optional<std::size_t> fitsSince;    // a keyword, or the end of the text
  bool isBusy = false, hasSpoken = false, isPauseJudged = false;
  double quiet = 0;
  std::vector<float> rest;  // from the phrase's start, what is still to be judged when the recording has ended
  engine::Callback<> finished;
};

}  // namespace ZM::RuvoVoice
