#pragma once

#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "activities/speaking/base/VoiceQuestion.h"
#include "activities/speaking/open/ExtraUI.h"
#include "engine/stage/Picture.h"

namespace Inkleaf {

struct OpenVoiceQuestion;

/// A question about a picture, defined in the template or by a loader. Its keywords are those of a BraeTempKeywords.
class NewOpenVoiceActivity : public GeneralRecordKeyWordsActivity, public ExtraUI {
 public:
  engine::Ref<engine::Picture> picture;
  PictureAsset backgroundPic;

  void Setup(const OpenVoiceQuestion& given);
  void DoStart() override;

 protected:
  void InitializeUI() override;
  void PlayStarSpot() override {}
};
ENGINE_DESCRIBE(NewOpenVoiceActivity, (GeneralRecordKeyWordsActivity, ExtraUI), (picture, backgroundPic))

/// The same over a paused film.
class NewVideoVoiceActivity : public GeneralRecordKeyWordsActivity {
 public:
  VoiceQuestion data;                                 // if it has a sound, it replaces the fields of the bases
  engine::Ref<ZM::LK::Core::FinishListener> Trigger;  // starts after the feedback; the activity doesn't wait for it

  void Initialize() override;

 protected:
  void StartPractice() override;
  void PlayStarSpot() override {}
  engine::Routine ShowActivityFinishVisual() override;
  void ResetVisualForRestartGame() override;

 private:
  void SetUpData();
};
ENGINE_DESCRIBE(NewVideoVoiceActivity, (GeneralRecordKeyWordsActivity), (data, Trigger))

}  // namespace Inkleaf
