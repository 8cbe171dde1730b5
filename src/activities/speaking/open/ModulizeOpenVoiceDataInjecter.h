#pragma once

#include "activities/speaking/base/KeywordCards.h"
#include "activities/speaking/open/OpenVoiceActivity.h"
#include "common/effects/EffectPlayer.h"

namespace Inkleaf {

/// Fills the OpenVoiceActivity on the same object from a module. The child can only continue after hearing the
/// recording once.
class ModulizeOpenVoiceDataInjecter : public DataInjecter, public KeywordCards, public Reads<OpenVoiceLessonModule> {
 public:
  engine::Ref<engine::Picture> background;
  engine::Ref<engine::Text> feedbackText;
  engine::Ref<EffectPlayer> finishEffect;
  engine::Ref<engine::SceneObject> listenHint;  // visible until the child has heard the recording

  void OnScoreCallback(const KeywordHits& hits, float /*readingTime*/) { MarkNamedCards(hits); }
  void OnPlayRecordButtonTap();
  int GetStarNum() const { return CountsCards() ? StarsOfCards() : 3; }
  void OnFinishLogic(engine::Callback<> callback) override { Start(PlayFeedBack(std::move(callback))); }

 private:
  void Read(const OpenVoiceLessonModule& module) override;
  bool CountsCards() const { return lessonModule->activityType == "提示表达"; }
  std::array<engine::SceneObject*, 2> EndButtons() const;
  engine::Routine PlayFeedBack(engine::Callback<> callback);

  bool hasShowEndButtons = false;
};
ENGINE_DESCRIBE(ModulizeOpenVoiceDataInjecter, (DataInjecter, KeywordCards),
                (background, feedbackText, finishEffect, listenHint))

}  // namespace Inkleaf
