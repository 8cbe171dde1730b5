#pragma once

#include "activities/general/tap/ChoiceInjecter.h"

namespace ZM::LK::Lesson::DataInjecterNS {

/// A question with cards to choose from: activities/Choice. Each card says its word when it is tapped.
class MCQInjecter : public ChoiceInjecter {
 public:
  struct Choice {
    PictureAsset iconSVG;
    SoundAsset sound;
    std::string text;
    SoundAsset endSound;  // of a right one, in place of its sound
    bool correct = false;
  };
  struct MCQData {
    std::string questionText;  // left out: the words of the sound
    SoundAsset questionSound;
    SoundAsset rewardSound;  // once it is solved
    std::vector<Choice> choices;
  };

  MCQData mcqData;
  std::vector<engine::Color> colorsForChoiceBg{Rgb(189, 235, 194), Rgb(175, 220, 255), Rgb(251, 192, 228)};  // by turns
  bool customChoiceBgColor = false;  // all have the one below
  engine::Color colorForChoiceBg;
  engine::Color outBgColor = Rgb(255, 232, 69);  // the frame of a right one

  void Inject(Inkleaf::PracticeActivity& activity) override;
  void OnCorrectObjectTapped(GeneralTapObject& tapObject, bool isFinish, engine::Callback<> callback) override;
  float OnWrongObjectTapped(GeneralTapObject& tapObject) override;

 protected:
  /// What follows a right tap.
  virtual engine::Routine CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool isFinish);
  engine::Routine PlayRewardSound();
  /// An empty one for a thing that is no card of its own.
  Choice ChoiceOf(const GeneralTapObject& card) const;

 private:
  static constexpr engine::Color Rgb(float r, float g, float b) { return {r / 255, g / 255, b / 255}; }
  engine::Routine Answer(engine::Ref<GeneralTapObject> tapObject, bool isFinish, engine::Callback<> callback);

  int turnsGiven = 0, turnsOver = 0;  // right cards speak in the order in which they were tapped
};
ENGINE_DESCRIBE(MCQInjecter::Choice, (), (iconSVG, sound, text, endSound, correct))
ENGINE_DESCRIBE(MCQInjecter::MCQData, (), (questionText, questionSound, rewardSound, choices))
ENGINE_DESCRIBE(MCQInjecter, (ChoiceInjecter),
                (mcqData, colorsForChoiceBg, customChoiceBgColor, colorForChoiceBg, outBgColor))

/// The right card glides to the middle, and the wrong ones go: activities/ChoiceToMiddle. There it says only its
/// endSound.
class CenterShowMcqInjecter : public MCQInjecter {
 public:
  engine::Ref<engine::SceneObject> centerShowPos;

 protected:
  engine::Routine CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool isFinish) override;
};
ENGINE_DESCRIBE(CenterShowMcqInjecter, (MCQInjecter), (centerShowPos))

}  // namespace ZM::LK::Lesson::DataInjecterNS
