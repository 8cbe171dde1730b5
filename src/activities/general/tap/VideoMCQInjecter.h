#pragma once

#include "activities/general/tap/ChoiceInjecter.h"

namespace ZM::LK::Lesson::DataInjecterNS {

/// A question with cards to choose from, for which a film has stopped.
class VideoMCQInjecter : public ChoiceInjecter {
 public:
  struct Choice {
    PictureAsset iconSVG;
    PictureAsset selectedIconSVG;  // once it is chosen
    std::string text;
    SoundAsset soundInfo;                      // for its key, and after a wrong tap
    engine::Ref<engine::SceneObject> extraUI;  // is put on its picture
    bool correct = false;
  };
  struct MCQData {
    std::string questionText;  // left out: the words of the sound
    SoundAsset questionSound;
    SoundAsset wrongSound;   // in place of the hosts' word
    SoundAsset rewardSound;  // after each right tap
    // For the activity to read.
    SoundAsset promptSound;
    bool showFinger = false, isWait = false;
    std::vector<Choice> choices;
  };

  MCQData mcqData;
  engine::Color indexColor{0, 0, 0, 1};  // of the letters, and the frame of a right one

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
