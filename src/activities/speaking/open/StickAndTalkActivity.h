#pragma once

#include "activities/general/parts/LayoutManager.h"
#include "activities/general/stick/StickGame.h"
#include "activities/speaking/open/NewOpenVoiceActivity.h"
#include "common/effects/EffectPlayer.h"
#include "lesson/runner/modules/SpeakingModules.h"

namespace Inkleaf {

/// "贴图表达": the child sticks as many things on a scene as it likes, then talks about it. A restart repeats only the
/// talk.
class StickAndTalkActivity : public NewOpenVoiceActivity, public Reads<StickAndTalkLessonModule> {
 public:
  engine::Ref<ZM::LK::Lesson::AttachGameNS::StickGame> theGame;  // default: the one on its object
  engine::Ref<ZM::LK::Core::HintBehavior> hintBehavior;
  engine::Ref<LayoutManager> itemNode;
  engine::Ref<engine::SceneObject> dragItemTemplate;  // all pictures right below its Visual show the thing
  engine::Ref<engine::SceneObject> tray;              // hidden with the stickers that are left
  engine::Ref<ZM::LK::Core::TapChecker> endGameButton;
  engine::Ref<engine::SceneObject> endGameButtonPos, openVoiceZumoView, feedbackZumoView;
  engine::Ref<EffectPlayer> finishEffect;

  StickAndTalkActivity() { keepsFirstTimeFlag = true; }
  void Initialize() override;
  int GetStarNum() override { return 3; }

 private:
  void Read(const StickAndTalkLessonModule& module) override;
  engine::Routine CorStartPractice() override;
  engine::Routine Stick();
  void SayWord(ZM::LK::Lesson::AttachResult, ZM::LK::Lesson::AttachGameNS::AttachArea*,
               ZM::LK::Lesson::AttachGameNS::AttachItem& sticker, engine::Callback<>);
  engine::Routine ChangeVisualForFeedback() override;
  void ResetVisualForRestartGame() override;

  bool hasPlayed = false;
};
ENGINE_DESCRIBE(StickAndTalkActivity, (NewOpenVoiceActivity),
                (theGame, hintBehavior, itemNode, dragItemTemplate, tray, endGameButton, endGameButtonPos,
                 openVoiceZumoView, feedbackZumoView, finishEffect))

}  // namespace Inkleaf
