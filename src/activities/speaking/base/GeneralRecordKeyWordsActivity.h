#pragma once

#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/speaking/base/NewGeneralVoiceActivity.h"

namespace Inkleaf {

/// The keywords of the activity on the same object, if no module provides them: "苹果|香蕉,红色/红的".
class BraeTempKeywords : public engine::Component {
 public:
  std::string Keywords;
};
ENGINE_DESCRIBE(BraeTempKeywords, (engine::Component), (Keywords))

/// Asks a question and listens for groups of keywords. Each group counts as said when one of its words is said.
/// Without keywords every answer is right.
class GeneralRecordKeyWordsActivity : public NewGeneralVoiceActivity {
 public:
  using KeywordGroups = std::vector<std::vector<std::string>>;

  engine::Asset<SoundInfo> promptSound;  // if set, a child who fails or says nothing gets a second try
  engine::Ref<engine::Text> feedbackText;
  engine::Ref<PlayVoiceButton> voiceButton;

  void Initialize() override;
  int GetStarNum() override;
  void Skip(SkippableType type) override;

  static KeywordGroups ParseKeywordData(std::string_view keyword);

 protected:
  /// Called by Initialize. Groups filled earlier, from a module, are kept unless there is a BraeTempKeywords.
  virtual void TryParseKeywords();
  void InitializeUI() override;

  void StartPractice() override;
  /// For subclasses that ask and record differently.
  void BaseStartPractice() { NewGeneralVoiceActivity::StartPractice(); }
  /// Asks the question, then calls StartRecord.
  virtual engine::Routine CorStartPractice();
  /// For subclasses that ask a second question.
  void ChangeQuestion(const std::string& text, const engine::Asset<SoundInfo>& sound);
  virtual void StartRecord();
  virtual std::vector<std::string> GetAllKeywordArr() const;
  int CheckRetryTime() const { return promptSound ? 1 : 0; }
  float PlayPromptSound() override;

  /// Called after each keyword. Ends the recording when all groups are said.
  virtual void OnScoreCallback(const KeywordHits& hits, float readingTime);
  int CountHitGroups(const KeywordGroups& groups) const;
  float GetScore() override;
  bool CheckCanPassCallback() override;

  KeywordGroups keywordGroupArr;

 private:
  engine::RoutineHandle asking;
};
ENGINE_DESCRIBE(GeneralRecordKeyWordsActivity, (NewGeneralVoiceActivity), (promptSound, feedbackText, voiceButton))

}  // namespace Inkleaf
