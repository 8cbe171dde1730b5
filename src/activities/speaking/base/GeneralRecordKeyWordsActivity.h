#pragma once

#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/speaking/base/NewGeneralVoiceActivity.h"

namespace Inkleaf {

/// The keywords of the activity beside it, where no module brings them: "苹果|香蕉,红色/红的".
class BraeTempKeywords : public engine::Component {
 public:
  std::string Keywords;
};
ENGINE_DESCRIBE(BraeTempKeywords, (engine::Component), (Keywords))

/// Asks a question and listens for groups of keywords, of which each is said by any of its words. Without any, every
/// answer is right.
class GeneralRecordKeyWordsActivity : public NewGeneralVoiceActivity {
 public:
  using KeywordGroups = std::vector<std::vector<std::string>>;

  engine::Asset<SoundInfo> promptSound;  // with one, a child who fails or says nothing has a second try
  engine::Ref<engine::Text> feedbackText;
  engine::Ref<PlayVoiceButton> voiceButton;

  void Initialize() override;
  int GetStarNum() override;
  void Skip(SkippableType type) override;

  static KeywordGroups ParseKeywordData(std::string_view keyword);

 protected:
  /// Within Initialize. Groups that were filled before it, from a module, stay unless there is a BraeTempKeywords.
  virtual void TryParseKeywords();
  void InitializeUI() override;

  void StartPractice() override;
  /// For who asks and records in a way of its own.
  void BaseStartPractice() { NewGeneralVoiceActivity::StartPractice(); }
  /// The question, then StartRecord.
  virtual engine::Routine CorStartPractice();
  /// For who asks a second one.
  void ChangeQuestion(const std::string& text, const engine::Asset<SoundInfo>& sound);
  virtual void StartRecord();
  virtual std::vector<std::string> GetAllKeywordArr() const;
  virtual void ShowTeachHint();
  int CheckRetryTime() const { return promptSound ? 1 : 0; }
  float PlayPromptSound() override;

  /// After each keyword. It ends the recording when all groups are said.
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
