#pragma once

#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/modules/SpeakingModules.h"

namespace Inkleaf {

/// A question about one picture, filled from a module.
class PictureTalkActivity : public GeneralRecordKeyWordsActivity {
 public:
  engine::Ref<engine::Picture> backgroundPic;

  PictureTalkActivity() { keepsFirstTimeFlag = playRetrySound = true; }

 protected:
  void Fill(const PictureQuestion& asked, const PictureFeedback& answered, SoundAsset prompt, std::string_view keyword);
  void Fill(const PictureTalkModule& module) {
    Fill(module.questionData, module.feedbackData, module.promptSound, module.keyword);
  }

  PictureAsset questionPicture, feedbackPicture;
};
ENGINE_DESCRIBE(PictureTalkActivity, (GeneralRecordKeyWordsActivity), (backgroundPic))

/// "简单表达": the picture is replaced by its word. What the module leaves out is taken from its prompt (the keyword,
/// the answer's sound and text) and from its question (the answer's picture).
class JDBDActivity : public PictureTalkActivity, public Reads<KeyWordTalkLessonModule> {
 public:
  engine::Ref<engine::Picture> feedbackPic;
  float answerRest = 0;  // seconds to look at the answer, before the stars cover it

 private:
  void Read(const KeyWordTalkLessonModule& module) override;
  engine::Routine ShowActivityFinishVisual() override;
};
ENGINE_DESCRIBE(JDBDActivity, (PictureTalkActivity), (feedbackPic, answerRest))

/// The picture is a whole scene. It changes behind a cover, and somebody says the answer in a bubble: the parent of
/// the feedbackText.
class SceneTalkActivity : public PictureTalkActivity {
 protected:
  void TryParseKeywords() override;
  void PlayStarSpot() override {}
  engine::Routine ChangeVisualForFeedback() override;
  virtual void ChangeToFeedbackVisual(bool showPic);
  void HideFeedbackText() override;
  void ResetVisualForRestartGame() override;
};
ENGINE_DESCRIBE(SceneTalkActivity, (PictureTalkActivity), ())

/// "场景表达"
class SceneRecordActivity : public SceneTalkActivity, public Reads<SceneRecordLessonModule> {
  void Read(const SceneRecordLessonModule& module) override { Fill(module); }
};
ENGINE_DESCRIBE(SceneRecordActivity, (SceneTalkActivity), ())

/// "场景说说": the same without stars.
class SceneZJBDActivity : public SceneTalkActivity, public Reads<SceneZJBDLessonModule> {
 public:
  SceneZJBDActivity() { keepsFirstTimeFlag = false; }
  bool IsFirstTimeDoActivity() override { return true; }

 private:
  void Read(const SceneZJBDLessonModule& module) override { Fill(module); }
};
ENGINE_DESCRIBE(SceneZJBDActivity, (SceneTalkActivity), ())

}  // namespace Inkleaf
