#pragma once

#include "activities/general/tap/ChoiceInjecter.h"

namespace ZM::LK::Lesson::DataInjecterNS {

/// A question with cards as answers, shown while a film is paused.
class VideoMCQInjecter : public ChoiceInjecter {
 public:
  struct Choice {
    PictureAsset iconSVG;
    PictureAsset selectedIconSVG;  // when it is selected
    std::string text;
    SoundAsset soundInfo;                      // for its sound button, and after a wrong tap
    engine::Ref<engine::SceneObject> extraUI;  // is added to its picture
    bool correct = false;
  };
  struct MCQData {
    std::string questionText;  // default: the text of the sound
    SoundAsset questionSound;
    SoundAsset wrongSound;   // instead of the hosts' comment
    SoundAsset rewardSound;  // after each right tap
    // Read by the activity.
    SoundAsset promptSound;
    bool showFinger = false, isWait = false;
    std::vector<Choice> choices;
  };

  MCQData mcqData;
  engine::Color indexColor{0, 0, 0, 1};  // the colour of the letters, and of the border of a right card

  void Inject(Inkleaf::PracticeActivity& activity) override;
  void OnStartPractice() override;
  float OnWrongObjectTapped(GeneralTapObject& tapObject) override;
  void OnCorrectObjectTapped(GeneralTapObject& tapObject, bool isFinish, engine::Callback<> callback) override;
};
ENGINE_DESCRIBE(VideoMCQInjecter::Choice, (), (iconSVG, selectedIconSVG, text, soundInfo, extraUI, correct))
ENGINE_DESCRIBE(VideoMCQInjecter::MCQData, (),
                (questionText, questionSound, wrongSound, rewardSound, promptSound, showFinger, isWait, choices))
ENGINE_DESCRIBE(VideoMCQInjecter, (ChoiceInjecter), (mcqData, indexColor))

}  // namespace ZM::LK::Lesson::DataInjecterNS
