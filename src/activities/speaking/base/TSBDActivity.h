#pragma once

#include "activities/speaking/base/KeywordCards.h"
#include "activities/speaking/base/OpenQuestionActivity.h"

namespace Inkleaf {

/// "提示表达": cards help with the answer, and each is marked when the child has named it.
class TSBDActivity : public OpenQuestionActivity, public KeywordCards {
 public:
  int GetStarNum() override { return StarsOfCards(); }

 protected:
  void Read(const OpenVoiceLessonModule& module) override;
  void PlayStarSpot() override {}
  std::vector<std::string> GetAllKeywordArr() const override { return AllKeywords(); }
  void OnScoreCallback(const KeywordHits& hits, float readingTime) override;
  float GetScore() override { return 1; }
  bool CheckCanPassCallback() override { return CountUnnamed() == 0; }
  engine::Routine ChangeVisualForFeedback() override;
  void ResetVisualForRestartGame() override;
};
ENGINE_DESCRIBE(TSBDActivity, (OpenQuestionActivity, KeywordCards), ())

}  // namespace Inkleaf
