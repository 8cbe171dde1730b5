#pragma once

#include "activities/speech/activities/OpenQuestionActivity.h"

namespace Inkleaf {

class LayoutManager;

/// "提示表达": cards help with the answer, and each is marked as soon as the child has named it.
class TSBDActivity : public OpenQuestionActivity {
 public:
  engine::Ref<LayoutManager> tapItemLayout;
  engine::Ref<engine::SceneObject> tapItemTemplate;  // an AutoResizeChoiceItem with a "Visual/Mark"
  engine::Ref<engine::SceneObject> content;          // makes room for who answers
  engine::Ref<engine::SceneObject> questionTitle, feedbackZumoIcon;

  int GetStarNum() override;

 protected:
  void Read(const OpenVoiceLessonModule& module) override;
  void PlayStarSpot() override {}
  std::vector<std::string> GetAllKeywordArr() const override;
  void OnScoreCallback(const KeywordHits& hits, float readingTime) override;
  float GetScore() override { return 1; }
  bool CheckCanPassCallback() override { return CountUnnamed() == 0; }
  engine::Routine ChangeVisualForFeedback() override;
  void ResetVisualForRestartGame() override;

 private:
  struct Card {
    KeywordGroups groups;  // all of them name it
    engine::Ref<engine::SceneObject> mark;
    bool named = false;
  };

  int CountUnnamed() const { return static_cast<int>(std::ranges::count(cards, false, &Card::named)); }

  std::vector<Card> cards;
};
ENGINE_DESCRIBE(TSBDActivity, (OpenQuestionActivity),
                (tapItemLayout, tapItemTemplate, content, questionTitle, feedbackZumoIcon))

}  // namespace Inkleaf
