#include "speech/hearing/VoiceJudge.h"

#include "engine/routine/Background.h"
#include "speech/hearing/SyllableSounds.h"

#include <algorithm>

namespace ZM::RuvoVoice {
namespace {

constexpr int kSaid = 50;
constexpr double kPause = 0.4, kEnd = 1.5;         // seconds of quiet that end a phrase, and a reading
constexpr std::size_t kLongestPhrase = 8 * 16000;  // samples, in a room that is never quiet

}  // namespace

std::unique_ptr<VoiceJudge> VoiceJudge::For(std::shared_ptr<const SoundNet> net,
                                            const std::vector<std::string>& expected, bool keywords) {
  auto judge = std::make_unique<VoiceJudge>();
  judge->net = std::move(net);
  judge->keywords = keywords;
  if (keywords) {
    for (const std::string& keyword : expected) {
      const auto sounds = SoundsOfText(keyword);
      if (!sounds) return nullptr;
      Syllables syllables = *sounds;
      std::erase(syllables, "");
      if (syllables.empty()) syllables = SoundsOfPinyin(keyword);
      if (syllables.empty()) return nullptr;
      judge->expected.push_back(std::move(syllables));
    }
    return judge;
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
  matcher = {};
  hasSpoken = false;
  phraseStart = asked = now - std::min(now, SpeechMatcher::tail);  // the first sound begins before it is loud
}

void VoiceJudge::Listen(std::span<const float> samples, bool isVoice, double seconds) {
  quiet = isVoice ? 0 : quiet + seconds;
  hasSpoken |= isVoice;
  if (!hasSpoken) return isBusy ? void() : BeginPhrase(samples.size());
  const bool isOver = quiet >= kPause || (keywords && samples.size() > phraseStart + kLongestPhrase);
  if (!(isOver && keywords) && samples.size() < asked + SpeechMatcher::step) return;
  const auto phrase = samples.subspan(phraseStart);
  if (!Ask({phrase.begin(), phrase.end()}, isOver)) return;
  asked = samples.size();
}

bool VoiceJudge::HasHeardEnough() const {
  return !keywords && quiet > kEnd && !isBusy &&
         2 * std::ranges::count_if(best, [](int score) { return score > kSaid; }) > std::ssize(best);
}

void VoiceJudge::Finish(std::span<const float> samples, engine::Callback<> done) {
  finished = std::move(done);
  const auto phrase = samples.subspan(std::min(phraseStart, samples.size()));
  rest.assign(phrase.begin(), phrase.end());
  rest.resize(rest.size() + SpeechMatcher::tail);
  if (!hasSpoken) return std::exchange(finished, {})();
  if (!isBusy) Ask(std::exchange(rest, {}), true);
}

/// False while the piece before is still under way.
bool VoiceJudge::Ask(std::vector<float> samples, bool isPhraseOver) {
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
      engine::Callback<Heard>(this, [this, isPhraseOver](const Heard& heard) { Take(heard, isPhraseOver); }));
  return true;
}

void VoiceJudge::Take(const Heard& heard, bool isPhraseOver) {
  isBusy = false;
  matcher = heard.matcher;
  for (std::size_t i = 0; i < heard.scores.size(); ++i) {
    const int score = heard.scores[i];
    if (keywords) {
      // Not before a pause: a word can fit before it is finished, and that would cut the child off.
      if (isPhraseOver && score > kSaid) onScore(i, score);
      continue;
    }
    // The last character ends the recording, so it waits for the pause, too.
    if (i + 1 == heard.scores.size() && !isPhraseOver) continue;
    const std::size_t until = i + 1 < characters.size() ? characters[i + 1] : best.size();
    for (std::size_t at = characters[i]; at < until; ++at) {  // with the punctuation behind it
      if (score > std::exchange(best[at], std::max(best[at], score))) onScore(at, score);
    }
  }
  if (isPhraseOver && keywords && !finished) BeginPhrase(asked);
  if (!finished) return;
  if (!rest.empty()) return void(Ask(std::exchange(rest, {}), true));
  std::exchange(finished, {})();  // last: it may end this judge
}

}  // namespace ZM::RuvoVoice
