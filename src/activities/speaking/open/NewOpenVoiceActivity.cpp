#include "activities/speaking/open/NewOpenVoiceActivity.h"

#include "activities/speaking/open/OpenVoiceActivity.h"
#include "lesson/chains/ColorBehaviours.h"
#include "lesson/runner/rewards/RewardSystem.h"

namespace Inkleaf {

void NewOpenVoiceActivity::Setup(const OpenVoiceQuestion& given) {
  questionStr = given.question;
  questionSound = given.questionSound;
  finalFeedbackSound = given.rewardSound;
  promptSound = given.promptSound;
  backgroundPic = given.background;
  TakeExtraUI(given);
}

void NewOpenVoiceActivity::InitializeUI() {
  GeneralRecordKeyWordsActivity::InitializeUI();
  if (backgroundPic) picture->SetPicture(backgroundPic);
}

void NewOpenVoiceActivity::DoStart() {
  PlaceExtraUI(*this, picture->Object());
  GeneralRecordKeyWordsActivity::DoStart();
}

void NewVideoVoiceActivity::Initialize() {
  if (data.QuestionSound) SetUpData();
  GeneralRecordKeyWordsActivity::Initialize();
  if (Trigger) Trigger->DoInitialize();
}

void NewVideoVoiceActivity::SetUpData() {
  questionStr = data.QuestionText;
  questionSound = data.QuestionSound;
  promptSound = data.PromptSound;
  finalFeedbackSound = data.RewardSound;
}

void NewVideoVoiceActivity::StartPractice() {
  RewardSystem::Instance().ShowRewardBar();
  GeneralRecordKeyWordsActivity::StartPractice();
}

engine::Routine NewVideoVoiceActivity::ShowActivityFinishVisual() {
  co_await GeneralRecordKeyWordsActivity::ShowActivityFinishVisual();
  if (Trigger) Trigger->StartInteract({});
}

void NewVideoVoiceActivity::ResetVisualForRestartGame() {
  GeneralRecordKeyWordsActivity::ResetVisualForRestartGame();
  if (auto* fade = dynamic_cast<ZM::LK::Lesson::ChangeAlphaBehaviour*>(Trigger.Get())) fade->ResetAlpha();
}

}  // namespace Inkleaf
