#pragma once

#include "speech/stars/KeywordHits.h"

#include <initializer_list>
#include <string_view>

namespace Inkleaf::VoiceStar {

/// What a rule may ask about an answer. Several keywords stand in one text, with blanks between them.
class SpokenAnswer {
 public:
  SpokenAnswer(const KeywordHits& keyHit, float time) : keyHit(keyHit), time(time) {}

  const KeywordHits& keyHit;
  const float time;  // seconds of voice

  int GetKeyHitTimes(const std::string& key) const;
  /// How many of all keywords.
  int Said() const;
  /// 1 for yes, else 0.
  float OneMatch(const std::string& keys) const { return CoeffSum(keys, 1) > 0; }
  float AllMatch(const std::string& keys) const;
  /// So much for each that was said.
  float CoeffSum(const std::string& keys, float coeff) const;
  float GroupSum_Max(float max, std::initializer_list<std::pair<std::string, float>> weights) const;

  float IfTimeNoLessThan(float threshold) const { return time >= threshold; }
  /// The points of the first step, {seconds, points}, that was reached; else 0.
  float TimeToScore(std::initializer_list<std::pair<float, float>> steps) const;

  /// It was asked about a keyword for which nobody has listened.
  bool LacksKeyword() const { return lacksKeyword; }

 private:
  mutable bool lacksKeyword = false;
};

}  // namespace Inkleaf::VoiceStar
