/*
 * Answers the questions that star rules ask about keywords and time. Lookups by name all go
 * through GetKeyHitTimes, which remembers in lacksKeyword if a rule asks for an unknown keyword.
 */
#include "speech/stars/SpokenAnswer.h"

#include "common/log/LKLogger.h"

#include <algorithm>
#include <sstream>
#include <utility>

namespace Inkleaf::VoiceStar {

int SpokenAnswer::GetKeyHitTimes(const std::string& key) const {
  if (const auto found = keyHit.find(key); found != keyHit.end()) return found->second;
  // Sets the flag for good and logs only the first missing keyword of an answer.
  if (!std::exchange(lacksKeyword, true)) LKLogger::Log("braelog, [VoiceStar], " + key + " not in keywordHitDict");
  return 0;
}

int SpokenAnswer::Said() const {
  return static_cast<int>(std::ranges::count_if(keyHit, [](const auto& entry) { return entry.second > 0; }));
}

float SpokenAnswer::AllMatch(const std::string& keys) const {
  // Three keywords have two blanks, so only a sum of 3 passes. Separate them by single blanks.
  return CoeffSum(keys, 1) > static_cast<float>(std::ranges::count(keys, ' '));
}

float SpokenAnswer::CoeffSum(const std::string& keys, float coeff) const {
  float sum = 0;
  std::istringstream list(keys);
  for (std::string key; list >> key;) sum += GetKeyHitTimes(key) > 0 ? coeff : 0;
  return sum;
}

float SpokenAnswer::GroupSum_Max(float max, std::initializer_list<std::pair<std::string, float>> weights) const {
  float sum = 0;
  for (const auto& [key, weight] : weights) sum += CoeffSum(key, weight);
  return std::min(sum, max);
}

float SpokenAnswer::TimeToScore(std::initializer_list<std::pair<float, float>> steps) const {
  for (const auto& [seconds, points] : steps) {
    // The first match wins, so the longest time must come first.
    if (time >= seconds) return points;
  }
  return 0;
}

}  // namespace Inkleaf::VoiceStar
