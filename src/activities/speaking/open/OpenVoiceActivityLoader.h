#pragma once

#include "activities/speaking/open/OpenVoiceActivity.h"
#include "lesson/runner/activity/ActivityLoader.h"

namespace Inkleaf {

/// Stands in a lesson for an OpenVoiceActivity or a NewOpenVoiceActivity, and gives it its question. A
/// PracticeBackgroundUtils and a BraeTempKeywords beside it are handed on too.
class OpenVoiceActivityLoader : public ZM::LK::Core::ActivityLoader, public OpenVoiceQuestion {
 public:
  bool FinishWithTransitionIn = false, playContentIn = false, playContentOut = false;
  bool doReward = true;
  engine::Ref<ZM::LK::Core::InteractBehaviourTrigger> onStartPractice, onEndPractice;

 private:
  void Load() override;
};
ENGINE_DESCRIBE(OpenVoiceActivityLoader, (ZM::LK::Core::ActivityLoader, OpenVoiceQuestion),
                (FinishWithTransitionIn, playContentIn, playContentOut, doReward, onStartPractice, onEndPractice))

}  // namespace Inkleaf
