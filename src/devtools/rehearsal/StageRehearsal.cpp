/*
 * Rehearses one question on a lesson stage, in step with a timeline. The stage, the utilities and
 * the sound are set up before the timeline plays. OnStart asks the question and holds the
 * timeline, OnAnswered gives the feedback and the reward, and a tap on the finish button lets the
 * timeline run on.
 */
#include "devtools/rehearsal/StageRehearsal.h"

#include "engine/timeline/PlayableDirector.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/hints/HintBehavior.h"

namespace Inkleaf {

using namespace ZM::LK::Core;

void StageRehearsal::OnStarted() {
  stage->Initialize();
  stage->BackgroundLoader()->SwitchToBackground(LessonBackgroundType::YellowFootPrint);
  Object().Need<LessonUtilsHolder>().SetUtils(stage.Get());
  Object().Need<ActivitySoundManager>().Intialize(stage->GeneralSoundPlayer());
  Object().Need<engine::PlayableDirector>().Play();
}

void StageRehearsal::OnStart(const std::string&, const std::string&) {
  // The first answer is the right one, and the list must not be empty.
  engine::SceneObject& right = *answers.at(0);
  right.Need<TapChecker>().OnTap.Add(this, &StageRehearsal::OnAnswered);
  Object().Need<HintBehavior>().StartHint(answers);
  // a place where the finger covers nothing
  const glm::vec3 corner = right.transform.Position() + glm::vec3(0.9f, -1, 0);
  Start(stage->CorHintFingerClick({.originPos = corner, .originScale = glm::vec3(0.85f), .duration = 0.5f}));
  // Speed 0 holds the timeline where it is, and the finish button sets it back to 1.
  Object().Need<engine::PlayableDirector>().SetSpeed(0);
}

void StageRehearsal::OnAnswered() {
  // Done first, so that a second tap can't start the reward again. It removes every handler of
  // this event, not just this one.
  answers.at(0)->Need<TapChecker>().OnTap.Clear();
  Object().Need<HintBehavior>().CloseHint();
  stage->HideHintFinger();
  stage->PlayCorrectFeedback();
  stage->PlayCarrayOutMiddleEffect(answers.at(0)->transform.Position());
  // Set before the reward starts, because the reward is given ShowFinishUI to call, and the button
  // needs its handler by then.
  stage->onFinishButtonTap = engine::Bind(this, [this](const TapInfo&) {
    stage->HideFinishUI();
    Object().Need<engine::PlayableDirector>().SetSpeed(1);
  });
  Start(stage->PlayReward(engine::Bind(stage.Get(), &LessonUtils::ShowFinishUI), 2));
}

}  // namespace Inkleaf
