#pragma once

#include "engine/fields/Describe.h"

#include <string>
#include <vector>

// The speech SDK's input and the results that we use. The field names are the vendor's.

namespace ZM::RuvoVoice {

struct RuvoVoiceAndroidInput {
  static constexpr const char* forText = "cn.snt.score";
  static constexpr const char* forKeywords = "cn.multirec.score";

  std::string text;  // keywords are joined by "|"
  std::string core_type = forText;
  int rank = 100;
  float scale = 1;
  int grade_tight = 0;
  bool support_repeat = false;
};
ENGINE_DESCRIBE(RuvoVoiceAndroidInput, (), (text, core_type, rank, scale, grade_tight, support_repeat))

struct RuvoVoiceAndroidResults {
  struct Fluency {
    float overall = 0;
  };
  struct SingleWord {
    float score = 0;
    std::string word;
  };
  struct MultiRec {
    int idx = 0;
    std::string rec;
    int total_score = 0;
  };

  Fluency fluency;                 // the score of a text,
  std::vector<SingleWord> words;   // and of each of its characters
  std::vector<MultiRec> multirec;  // the keywords that were heard
};
ENGINE_DESCRIBE(RuvoVoiceAndroidResults::Fluency, (), (overall))
ENGINE_DESCRIBE(RuvoVoiceAndroidResults::SingleWord, (), (score, word))
ENGINE_DESCRIBE(RuvoVoiceAndroidResults::MultiRec, (), (idx, rec, total_score))
ENGINE_DESCRIBE(RuvoVoiceAndroidResults, (), (fluency, words, multirec))

struct RuvoVoiceAndroidResultsContainer {
  RuvoVoiceAndroidResults data;
};
ENGINE_DESCRIBE(RuvoVoiceAndroidResultsContainer, (), (data))

}  // namespace ZM::RuvoVoice
