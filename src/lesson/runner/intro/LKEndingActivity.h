#pragma once

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "sound/SoundInfo.h"

#include <array>

namespace Inkleaf {

/// Ends a day: the hosts cheer, a bar fills with the course's stars, its medal appears, and a button leads on.
class LKEndingActivity : public PracticeActivity {
 public:
  /// The spoken lines: Zumo's, Fenno's, and those for no medal, silver and gold.
  std::array<engine::Asset<SoundInfo>, 5> vos;
  engine::Ref<ZM::LK::Core::LessonAnimalHolder> zumo, fenno;
  engine::Ref<ZM::LK::Core::FinishListener> extralListerner;  // the bar begins to fill when this chain has finished
  engine::Ref<ZM::LK::Core::FinishListener> showMedalListener, endListener;
  /// For no medal, silver and gold, and what is shown when the bar begins to fill.
  std::array<engine::Ref<engine::SceneObject>, 4> medalEffects;
  std::array<engine::Ref<engine::SceneObject>, 2> fullScreenEfts;  // without a medal, and with one
  engine::Ref<engine::Slider> slider;
  engine::Ref<engine::Text> progressText;
  engine::Ref<ZM::LK::Core::TapChecker> finishButton;

  int MedalIndex() const { return medalIndex; }
  void Initialize() override;
  void Skip(SkippableType) override { FinishWithTransition(); }

 protected:
  void StartPractice() override;

 private:
  void SetMedal();
  engine::Routine CutsceneFlow();
  void CheckAndShow();
  engine::Routine StartStarPogress();
  engine::QueueWait Say(int line) const;

  int endStep = 0, totalStep = 0;
  int medalIndex = 0;
};
ENGINE_DESCRIBE(LKEndingActivity, (PracticeActivity),
                (vos, zumo, fenno, extralListerner, showMedalListener, endListener, medalEffects, fullScreenEfts,
                 slider, progressText, finishButton))

}  // namespace Inkleaf
