#pragma once

#include "activities/speaking/open/OpenVoiceActivity.h"
#include "lesson/runner/activity/ActivityLoader.h"

namespace Inkleaf {

/// Loads an OpenVoiceActivity or a NewOpenVoiceActivity into a lesson, and sets its question. A PracticeBackgroundUtils
/// on the same object is copied to the activity, and for a NewOpenVoiceActivity also a BraeTempKeywords.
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
