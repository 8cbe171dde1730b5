#pragma once

#include "speech/stars/KeywordHits.h"

#include <initializer_list>
#include <string_view>

namespace Inkleaf::VoiceStar {

/// An answer, with the functions that the rules for stars use. Several keywords are passed as one text, separated by
/// blanks.
class SpokenAnswer {
 public:
  SpokenAnswer(const KeywordHits& keyHit, float time) : keyHit(keyHit), time(time) {}

  const KeywordHits& keyHit;
  const float time;  // seconds of voice

  int GetKeyHitTimes(const std::string& key) const;
  /// Returns how many of the keywords were said.
  int Said() const;
  /// Returns 1 if one of the keywords was said, else 0.
  float OneMatch(const std::string& keys) const { return CoeffSum(keys, 1) > 0; }
  float AllMatch(const std::string& keys) const;
  /// Returns `coeff` for each of the keywords that was said.
  float CoeffSum(const std::string& keys, float coeff) const;
  float GroupSum_Max(float max, std::initializer_list<std::pair<std::string, float>> weights) const;

  float IfTimeNoLessThan(float threshold) const { return time >= threshold; }
  /// Returns the points of the first {seconds, points} whose time was reached; else 0.
  float TimeToScore(std::initializer_list<std::pair<float, float>> steps) const;

  /// Returns whether a rule has used a keyword that wasn't among the step's keywords.
  bool LacksKeyword() const { return lacksKeyword; }

 private:
  mutable bool lacksKeyword = false;
};

}  // namespace Inkleaf::VoiceStar
