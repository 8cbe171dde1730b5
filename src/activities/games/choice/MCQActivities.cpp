#include "activities/games/choice/MCQActivities.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf::Activity::MCQ {

using engine::Routine;
using engine::Seconds;
using engine::Tween;
using ZM::LK::Core::ActivitySoundManager;
using ZM::LK::Core::CompEvent;

namespace {

constexpr glm::vec3 kFingerWay{0.44f, -0.4f, 0};  // from the card to where the finger starts

/// The cards have sound buttons for their words, so taps play no word until all right cards are found.
class QuietCards : public MCQInjecter {
 public:
  float OnWrongObjectTapped(GeneralTapObject&) override { return 0; }

 private:
  Routine CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool isFinish) override {
    if (isFinish) co_await MCQInjecter::CorOnCorrectTap(tapObject, true);
  }
};

}  // namespace

void MCQActivity::Initialize() {
  auto& cards = AddInjecter<QuietCards>(mcqData);
  if (!cardColors.empty()) cards.colorsForChoiceBg = cardColors;
  GeneralMCQActivity::Initialize();
}

// In a film.

void VideoMCQActivity::Initialize() {
  cards = &AddInjecter<VideoMCQInjecter>(mcqData);
  cards->indexColor = {1, 0.91f, 0.27f, 1};
  GeneralMCQActivity::Initialize();
}

void VideoMCQActivity::StartPractice() {
  GeneralMCQActivity::StartPractice();
  if (!mcqData.showFinger || IsFinished()) return;
  if (!finger) {
    finger = tapObjects.front()->Object().Find("Visual/Finger");
    if (finger) fingerPlace = finger->transform.LocalPosition();
  }
  if (finger) showFingerCor = Start(ShowFingerAndPlayPromptSound());
}

Routine VideoMCQActivity::ShowFingerAndPlayPromptSound() {
  while (mcqUi.voiceButton && mcqUi.voiceButton->IsPlaying()) co_await engine::NextFrame();
  if (mcqData.isWait) co_await Seconds(5);
  finger->transform.SetLocalScale(glm::vec3(1));
  finger->transform.SetLocalPosition(fingerPlace + (mcqData.isWait ? glm::vec3(0) : kFingerWay));
  finger->SetActive(true);
  const Tween motion = mcqData.isWait ? Tween::Scale(*finger, 0.8f, 0.3) : Tween::MoveLocal(*finger, fingerPlace, 0.5);
  motion.Ease(engine::Ease::Linear).Loops(mcqData.isWait ? Tween::Endless : 10, engine::Loop::BackAndForth);
  co_await Seconds(mcqData.promptSound ? ActivitySoundManager::Play(mcqData.promptSound) : 3);
  HideFinger();
}

void VideoMCQActivity::HideFinger() {
  if (!finger) return;
  Tween::KillAll(*finger);
  finger->SetActive(false);
}

void VideoMCQActivity::StopPromptSound() const {
  if (mcqData.promptSound) ActivitySoundManager::StopSound(mcqData.promptSound->name);
}

void VideoMCQActivity::OnObjectTap(GeneralTapObject& tapObject) {
  SendCompEvent(CompEvent::StopSoundPlay);
  StopPromptSound();
  GeneralMCQActivity::OnObjectTap(tapObject);
}

void VideoMCQActivity::OnCorrectObjectTapped(GeneralTapObject& tapObject) {
  showFingerCor.Stop();
  HideFinger();
  StopPromptSound();
  cards->mcqData.rewardSound = IsFinished() ? mcqData.rewardSound : SoundAsset();  // only for the last one
  GeneralMCQActivity::OnCorrectObjectTapped(tapObject);
}

// Content in the template.

void PracticeMCQActivity::Initialize() {
  if (questionGlyphbox) questionGlyphbox->SetText(TextOrWords(questionText, questionSound));
  questionSoundButton->SetSoundInfo(questionSound);
  GeneralTapActivity::Initialize();
}

void PracticeMCQActivity::StartPractice() {
  GeneralTapActivity::StartPractice();
  if (!IsFinished()) questionSoundButton->PlaySound();
}

void PracticeMCQActivity::FinishLogicThenReward() {
  CallAfter(ActivitySoundManager::Play(rewardSound),
            engine::Bind(this, [this] { GeneralTapActivity::FinishLogicThenReward(); }));
}

}  // namespace Inkleaf::Activity::MCQ
