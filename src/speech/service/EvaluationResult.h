#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace ZM::RuvoVoice {

/// The score of one character of a text, or of one keyword.
struct EvaluationDetail {
  std::string ChineseCharacter;  // for keywords without blanks
  int Score = 0;                 // 0 to 100
  std::string Character;         // as the SDK sent it
};

struct EvaluationResult {
  int OveralResult = 0;
  int KeyWordIndex = -1;
  std::string VoiceRecordingPath;
  std::optional<std::vector<EvaluationDetail>> Details;  // null if the SDK's answer can't be read
};

/// Parses the SDK's answers. The names are swapped, as in the vendor's own interface.
struct EvaluationResultParser {
  /// Parses the result of a text, with a detail for each character.
  static EvaluationResult GetKeywordResult(std::string_view json);
  /// Parses the result of keywords, with a detail for each one that was heard.
  static EvaluationResult GetSentenceResult(std::string_view json);
};

}  // namespace ZM::RuvoVoice
