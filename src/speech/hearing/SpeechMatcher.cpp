#include "speech/hearing/SpeechMatcher.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace ZM::RuvoVoice {
namespace {

// Tuned so that about 95 % of right answers pass. Stricter limits would need recordings of children.
constexpr float kLimit = 3.1f;    // the highest average cost of a sound with which an answer passes
constexpr float kOnward = 3.2f;   // the same for the next syllable of a longer text
constexpr float kPardon = 2;      // so much costs nothing, or one unclear sound would fail a short word
constexpr float kMissing = 15;    // the cost of a missing sound
constexpr float kSlip = 2.5f;     // the extra cost of a similar sound, as in children's speech and accents
constexpr float kStray = 3;       // the highest cost of a frame with another sound in between, in a text
constexpr float kAttached = 4;    // the highest cost of speech right before or after a keyword
constexpr float kLinger = 0.02f;  // the cost of each further frame within a syllable
constexpr int kPause = 6;         // frames without a new sound that set a keyword apart
constexpr std::string_view kVowels = "aeiouy@", kInRhymes = "aeiouy@IRnN";
constexpr std::string_view kAlike =
    "zZ zj Zj cC cq Cq sS sx Sx nN bp dt gk zc ZC jq lr ln iy I@ @R @o @e ou fh uv lT aR";

}  // namespace

void SpeechMatcher::Hear(const SoundNet& net, std::span<const float> samples) {
  constexpr int context = 32, unsure = tail / SoundNet::samplesPerFrame;
  const int known = heard.Count(), from = std::max(0, known - context);
  const int until = static_cast<int>(samples.size() / SoundNet::samplesPerFrame) - unsure;
  if (until <= known) return;
  const Frames doubts = net.Doubts(samples.subspan(std::size_t(from) * SoundNet::samplesPerFrame));
  for (int t = known - from; t < until - from; ++t) {
    const auto row = heard.values.insert(heard.values.end(), doubts[t], doubts[t] + doubts.size);
    for (std::size_t i = 0; i < kAlike.size(); i += 3) {
      const std::size_t a = SoundNet::sounds.find(kAlike[i]), b = SoundNet::sounds.find(kAlike[i + 1]);
      row[a] = std::min(row[a], doubts[t][b] + kSlip);
      row[b] = std::min(row[b], doubts[t][a] + kSlip);
    }
  }
}

int SpeechMatcher::Find(const std::vector<std::string>& syllables) const {
  if (syllables.empty()) return 0;
  const bool beginsWithVowel = kVowels.find(syllables.front()[0]) != kVowels.npos;
  std::vector<float> path(heard.Count() + 1), between(heard.Count());
  for (int t = 0; t <= heard.Count(); ++t) {
    // What is said right before or after the word may belong to it. The end of "shū" surely isn't the word "wū".
    path[t] = beginsWithVowel ? Pause(t - kPause) : std::min(Pause(t - kPause), kAttached);
  }
  for (int t = 0; t < heard.Count(); ++t) {
    // A consonant in between begins another syllable: "nǐ hǎo" isn't "niǎo". What may belong to a rhyme costs half,
    // since vowels glide into each other.
    float consonant = kMissing;
    for (const char sound : kInRhymes) consonant = std::min(consonant, heard[t][SoundNet::sounds.find(sound)]);
    between[t] = heard[t][0] * (0.5f + consonant);
  }
  const int sounds = Costs(syllables, between, path).back().sounds;
  for (int t = 0; t <= heard.Count(); ++t) path[t] += std::min(Pause(t), kAttached);
  return Score({std::ranges::min(path), sounds});
}

std::vector<int> SpeechMatcher::Follow(const std::vector<std::string>& syllables) const {
  std::vector<float> path(heard.Count() + 1), between(heard.Count());
  for (int t = 0; t < heard.Count(); ++t) between[t] = std::min(heard[t][0], kStray);
  const std::vector<Cost> upTo = Costs(syllables, between, path);
  const float bar = syllables.size() > 2 ? kOnward : kLimit;
  const auto read = std::ranges::max_element(upTo, {}, [bar](Cost c) { return bar * c.sounds - c.sum; });
  std::vector<int> scores(syllables.size());
  for (int i = 0; i < read - upTo.begin(); ++i) {
    const Cost own{upTo[i + 1].sum - upTo[i].sum, upTo[i + 1].sounds - upTo[i].sounds};
    scores[i] = (Score(own) + Score(*read)) / 2;
  }
  return scores;
}

int SpeechMatcher::Score(Cost cost) {
  const float average = std::max(0.f, cost.sum - kPardon) / static_cast<float>(std::max(1, cost.sounds));
  return std::clamp(static_cast<int>(std::ceil(100 - 50 * average / kLimit)), 0, 100);
}

std::vector<SpeechMatcher::Cost> SpeechMatcher::Costs(const std::vector<std::string>& syllables,
                                                      const std::vector<float>& between,
                                                      std::vector<float>& path) const {
  std::vector<Cost> upTo{{0, 0}};
  for (const std::string& syllable : syllables) {
    for (const char& letter : syllable) {
      const std::size_t sound = std::min(SoundNet::sounds.find(letter), SoundNet::sounds.size() - 1);
      const float wait = &letter == &syllable.back() ? 0 : kLinger;
      float before = std::exchange(path[0], 1e6f);
      for (int t = 0; t < heard.Count(); ++t) {
        const float begin = before + std::min(heard[t][sound], kMissing);
        const float stay = path[t] + std::min(heard[t][sound], between[t]) + wait;
        before = std::exchange(path[t + 1], std::min(begin, stay));
      }
    }
    // A syllable of four sounds isn't longer than one of three.
    const int sounds = std::min(3, static_cast<int>(syllable.size()));
    upTo.push_back({std::ranges::min(path), upTo.back().sounds + sounds});
  }
  return upTo;
}

float SpeechMatcher::Pause(int from) const {
  float cost = 0;
  for (int t = std::max(0, from); t < std::min(from + kPause, heard.Count()); ++t) cost += heard[t][0];
  return cost;
}

}  // namespace ZM::RuvoVoice
