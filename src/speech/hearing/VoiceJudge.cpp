#include "speech/hearing/VoiceJudge.h"

#include "engine/base/Utf8.h"
#include "engine/routine/Background.h"
#include "speech/hearing/SyllableSounds.h"

#include <algorithm>

namespace ZM::RuvoVoice {
namespace {

constexpr int kSaid = 50;
constexpr double kPause = 0.4;                                       // seconds of silence that end a word,
constexpr double kEnd = 1.5, kNearEnd = 3.5, kHesitation = 5;        // and a text: after its end, near it, or before
constexpr std::size_t kSettled = 16000, kLongestPhrase = 8 * 16000;  // samples; for rooms that are never silent

bool IsSaid(int score) { return score > kSaid; }

}  // namespace

std::unique_ptr<VoiceJudge> VoiceJudge::For(std::shared_ptr<const SoundNet> net,
                                            const std::vector<std::string>& expected, bool keywords) {
  auto judge = std::make_unique<VoiceJudge>();
  judge->net = std::move(net);
  judge->keywords = keywords;
  if (keywords) {
    for (const std::string& keyword : expected) {
      if (engine::utf8::Count(keyword) > longestKeyword) {
        judge->expected.emplace_back();
        continue;
      }
      const auto sounds = SoundsOfText(keyword);
      if (!sounds) return nullptr;
      Syllables syllables = *sounds;
      std::erase(syllables, "");
      if (syllables.empty()) syllables = SoundsOfPinyin(keyword);
      if (syllables.empty()) return nullptr;
      judge->expected.push_back(std::move(syllables));
    }
    return std::ranges::all_of(judge->expected, &Syllables::empty) ? nullptr : std::move(judge);
  }
  Syllables& text = judge->expected.emplace_back();
  for (std::size_t i = 0; i < expected.size(); ++i) {
    const auto sounds = SoundsOfText(expected[i]);
    if (!sounds) return nullptr;
    if (sounds->at(0).empty()) continue;
    text.push_back(sounds->at(0));
    judge->characters.push_back(i);
  }
  judge->best.resize(expected.size());
  return text.empty() ? nullptr : std::move(judge);
}

void VoiceJudge::BeginPhrase(std::size_t now) {
  // Starts a little earlier, because the first sound begins quietly.
  const std::size_t start = std::max(phraseStart, now - std::min(now, SpeechMatcher::tail));
  if (!rest.empty()) rest.erase(rest.begin(), rest.begin() + static_cast<std::ptrdiff_t>(start - phraseStart));
  matcher = {};
  hasSpoken = false;
  fitsSince.reset();
  phraseStart = asked = start;
}

void VoiceJudge::Listen(std::span<const float> samples, bool isVoice, double seconds) {
  quiet = isVoice ? 0 : quiet + seconds;
  hasSpoken |= isVoice;
  isPauseJudged &= !isVoice;
  if (!hasSpoken || (keywords && isPauseJudged && quiet > kEnd)) return isBusy ? void() : BeginPhrase(samples.size());
  if (keywords && !isBusy && !fitsSince && samples.size() > phraseStart + kLongestPhrase) {
    BeginPhrase(samples.size() - kSettled);  // keeps the last second, which may contain the beginning of a word
    hasSpoken = true;
  }
  const bool isPause = quiet >= kPause;
  if (samples.size() < asked + SpeechMatcher::step && isPause == isPauseJudged) return;
  const auto phrase = samples.subspan(phraseStart);
  if (!Ask({phrase.begin(), phrase.end()}, isPause)) return;
  asked = samples.size();
  isPauseJudged = isPause;
}

bool VoiceJudge::HasHeardEnough() const {
  if (keywords || isBusy || 2 * std::ranges::count_if(best, IsSaid) <= std::ssize(best)) return false;
  const bool isNearEnd = std::any_of(best.end() - std::min<std::ptrdiff_t>(2, std::ssize(best)), best.end(), IsSaid);
  return quiet > (IsSaid(best.back()) ? kEnd : isNearEnd ? kNearEnd : kHesitation);
}

void VoiceJudge::Finish(std::span<const float> samples, engine::Callback<> done) {
  finished = std::move(done);
  const auto phrase = samples.subspan(std::min(phraseStart, samples.size()));
  rest.assign(phrase.begin(), phrase.end());
  rest.resize(rest.size() + SpeechMatcher::tail);
  if (!hasSpoken) return std::exchange(finished, {})();
  if (!isBusy) Ask(std::exchange(rest, {}), true);
}

/// Analyses samples on another thread. Returns false if the previous analysis is still running.
bool VoiceJudge::Ask(std::vector<float> samples, bool isPause) {
  if (std::exchange(isBusy, true)) return false;
  engine::RunInBackground(
      [net = net, samples = std::move(samples), heard = Heard{matcher, {}}, expected = expected,
       keywords = keywords]() mutable {
        heard.matcher.Hear(*net, samples);
        if (keywords) {
          for (const Syllables& keyword : expected) heard.scores.push_back(heard.matcher.Find(keyword));
        } else {
          heard.scores = heard.matcher.Follow(expected[0]);
        }
        return heard;
      },
      engine::Callback<Heard>(this, [this, isPause](const Heard& heard) { Take(heard, isPause); }));
  return true;
}

void VoiceJudge::Take(const Heard& heard, bool isPause) {
  isBusy = false;
  matcher = heard.matcher;
  if (keywords) {
    TakeKeywords(heard.scores, isPause);
  } else {
    TakeText(heard.scores, isPause);
  }
  if (!finished) return;
  if (!rest.empty()) return void(Ask(std::exchange(rest, {}), true));
  std::exchange(finished, {})();  // last, because the callback may destroy this object
}

/// A word can be recognised before the child has finished it, and ending the recording then would cut it off. So this
/// waits for a pause or, in a room that is never silent, until the word has been recognised for a second.
bool VoiceJudge::IsFinished(bool isPause) {
  if (!fitsSince) fitsSince = asked;
  return isPause || asked >= *fitsSince + kSettled;
}

void VoiceJudge::TakeKeywords(const std::vector<int>& scores, bool isPause) {
  if (std::ranges::none_of(scores, IsSaid)) {  // a child may pause within a word, so the phrase goes on
    fitsSince.reset();                         // what seemed to fit has turned out to be another word
    return;
  }
  if (!IsFinished(isPause)) return;
  for (std::size_t i = 0; i < scores.size(); ++i) {
    if (IsSaid(scores[i])) onScore(i, scores[i]);
  }
  BeginPhrase(asked);
}

void VoiceJudge::TakeText(const std::vector<int>& scores, bool isPause) {
  const bool isEndRead = isPause || (!scores.empty() && IsSaid(scores.back()) && IsFinished(isPause));
  for (std::size_t i = 0; i < scores.size(); ++i) {
    if (i + 1 == scores.size() && !isEndRead) continue;  // the last character ends the recording
    const std::size_t until = i + 1 < characters.size() ? characters[i + 1] : best.size();
    for (std::size_t at = characters[i]; at < until; ++at) {  // includes the punctuation after the character
      if (scores[i] > std::exchange(best[at], std::max(best[at], scores[i]))) onScore(at, scores[i]);
    }
  }
}

}  // namespace ZM::RuvoVoice
