#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace ZM::RuvoVoice {

/// How well one character of a text, or one keyword, was said.
struct EvaluationDetail {
  std::string ChineseCharacter;  // a keyword without its blanks
  int Score = 0;                 // 0 to 100
  std::string Character;         // as it came
};

struct EvaluationResult {
  int OveralResult = 0;
  int KeyWordIndex = -1;
  std::string VoiceRecordingPath;
  std::optional<std::vector<EvaluationDetail>> Details;  // none where the answer can't be read
};

/// Reads the SDK's answers. The names are crossed, as they are at the vendor's.
struct EvaluationResultParser {
  /// Of a text: a detail for each character.
  static EvaluationResult GetKeywordResult(std::string_view json);
  /// Of keywords: a detail for each that was heard.
  static EvaluationResult GetSentenceResult(std::string_view json);
};

}  // namespace ZM::RuvoVoice
