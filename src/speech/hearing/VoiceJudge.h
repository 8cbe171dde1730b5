#pragma once

#include "engine/base/Callback.h"
#include "speech/hearing/SpeechMatcher.h"

#include <functional>
#include <memory>

namespace ZM::RuvoVoice {

/// Scores a voice against the expected words while the child speaks. The analysis runs on another thread, in pieces.
class VoiceJudge : public engine::Owner {
 public:
  /// In characters. Longer keywords are placeholders for "no keyword", as in open answers, and are never recognised.
  static constexpr int longestKeyword = 16;

  /// Returns null if the reading of a character is unknown, or if nothing is expected.
  static std::unique_ptr<VoiceJudge> For(std::shared_ptr<const SoundNet> net, const std::vector<std::string>& expected,
                                         bool keywords);

  // called with the index of a keyword or character that was said, and its score
  std::function<void(std::size_t, int)> onScore;

  /// Call this in each frame with the whole recording so far, and with whether somebody is speaking now.
  void Listen(std::span<const float> samples, bool isVoice, double seconds);
  /// Returns whether most of the text was read and nobody has spoken for a while.
  bool HasHeardEnough() const;
  /// Ends the recording. `done` is called when the last words are scored.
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
  std::vector<Syllables> expected;      // the syllables of each keyword, or one entry with the whole text
  std::vector<std::size_t> characters;  // for each syllable of the text, the index of its character
  std::vector<int> best;                // the best score of each character of the text

  SpeechMatcher matcher;
  std::size_t phraseStart = 0, asked = 0;  // samples
  std::optional<std::size_t> fitsSince;    // since when a keyword, or the end of the text, has been recognised
  bool isBusy = false, hasSpoken = false, isPauseJudged = false;
  double quiet = 0;
  std::vector<float> rest;  // after the end of the recording: the samples that must still be analysed
  engine::Callback<> finished;
};

}  // namespace ZM::RuvoVoice
