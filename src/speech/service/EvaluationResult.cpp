#include "speech/service/EvaluationResult.h"

#include "engine/fields/Records.h"
#include "engine/run/Application.h"
#include "speech/service/RuvoVoiceRecords.h"

#include <algorithm>

namespace ZM::RuvoVoice {
namespace {

using engine::Application;
using engine::RunPlatform;

/// The SDK only exists for phones, and is simulated on desktops.
bool IsReadable() { return Application::Platform() != RunPlatform::Other; }

int Whole(float score) { return static_cast<int>(std::clamp(score, 0.f, 100.f)); }

}  // namespace

EvaluationResult EvaluationResultParser::GetKeywordResult(std::string_view json) {
  EvaluationResult result{.KeyWordIndex = 0};
  RuvoVoiceAndroidResultsContainer answer;
  if (!IsReadable() || !engine::ReadRecord(answer, json)) return result;
  result.OveralResult = Whole(answer.data.fluency.overall);
  result.Details.emplace();
  for (const auto& [score, word] : answer.data.words) result.Details->push_back({word, Whole(score), word});
  return result;
}

EvaluationResult EvaluationResultParser::GetSentenceResult(std::string_view json) {
  EvaluationResult result;
  RuvoVoiceAndroidResultsContainer answer;
  if (!IsReadable() || !engine::ReadRecord(answer, json)) return result;
  result.Details.emplace();
  // on Android the SDK puts blanks between the syllables of a keyword
  const bool hasBlanks = Application::Platform() == RunPlatform::Android;
  for (const auto& heard : answer.data.multirec) {
    result.Details->push_back({heard.rec, heard.total_score, heard.rec});
    if (hasBlanks) std::erase(result.Details->back().ChineseCharacter, ' ');
  }
  return result;
}

}  // namespace ZM::RuvoVoice
