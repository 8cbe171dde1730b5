#pragma once

#include "activities/general/tap/MCQInjecter.h"
#include "activities/general/tap/VideoMCQInjecter.h"

// Multiple-choice questions with their content in the template.
namespace Inkleaf::Activity::MCQ {

using ZM::LK::Lesson::GeneralTapActivity;
using ZM::LK::Lesson::GeneralTapObject;
using ZM::LK::Lesson::DataInjecterNS::ChoiceInjecter;
using ZM::LK::Lesson::DataInjecterNS::MCQInjecter;
using ZM::LK::Lesson::DataInjecterNS::VideoMCQInjecter;

/// A tap activity with its own question, which adds the injecter for its cards.
class GeneralMCQActivity : public GeneralTapActivity {
 public:
  ChoiceInjecter::MCQUI mcqUi;
  engine::Ref<engine::SceneObject> layoutParent;  // its children are the cards' positions, if it has enough

 protected:
  template <class Injecter, class Data>
  Injecter& AddInjecter(const Data& mcqData) {
    auto& injecter = Object().GetOrAdd<Injecter>();
    injecter.mcqData = mcqData;
    injecter.mcqUi = mcqUi;
    if (layoutParent && layoutParent->Children().size() >= mcqData.choices.size()) injecter.layoutParent = layoutParent;
    return injecter;
  }
};
ENGINE_DESCRIBE(GeneralMCQActivity, (GeneralTapActivity), (mcqUi, layoutParent))

/// Photographs with buttons that play their words. At the end, the word of the last right one is played:
/// activities/MCQ.
class MCQActivity : public GeneralMCQActivity {
 public:
  MCQInjecter::MCQData mcqData;
  std::vector<engine::Color> cardColors;  // used alternately

  void Initialize() override;
};
ENGINE_DESCRIBE(MCQActivity, (GeneralMCQActivity), (mcqData, cardColors))

/// Photographs in front of a paused film. A finger can show how to tap the first one: activities/VideoMCQ.
class VideoMCQActivity : public GeneralMCQActivity {
 public:
  VideoMCQInjecter::MCQData mcqData;

  void Initialize() override;

 private:
  void StartPractice() override;
  void OnObjectTap(GeneralTapObject& tapObject) override;
  void OnCorrectObjectTapped(GeneralTapObject& tapObject) override;
  engine::Routine ShowFingerAndPlayPromptSound();
  void HideFinger();
  void StopPromptSound() const;

  engine::Ref<VideoMCQInjecter> cards;
  engine::Ref<engine::SceneObject> finger;
  glm::vec3 fingerPlace{0};  // the finger's local position in the template
  engine::RoutineHandle showFingerCor;
};
ENGINE_DESCRIBE(VideoMCQActivity, (GeneralMCQActivity), (mcqData))

/// The answers are objects in the template: activities/PracticeMCQ.
class PracticeMCQActivity : public GeneralTapActivity {
 public:
  std::string questionText;  // default: the text of the sound
  SoundAsset questionSound, rewardSound;
  engine::Ref<engine::Text> questionGlyphbox;  // may be null
  engine::Ref<PlayVoiceButton> questionSoundButton;

  void Initialize() override;

 private:
  void StartPractice() override;
  void FinishLogicThenReward() override;  // all that was tapped has spoken by then
};
ENGINE_DESCRIBE(PracticeMCQActivity, (GeneralTapActivity),
                (questionText, questionSound, rewardSound, questionGlyphbox, questionSoundButton))

}  // namespace Inkleaf::Activity::MCQ
