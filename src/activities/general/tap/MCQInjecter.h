#pragma once

#include "activities/general/tap/ChoiceInjecter.h"

namespace ZM::LK::Lesson::DataInjecterNS {

/// A question with cards as answers: activities/Choice. Each card says its word when it is tapped.
class MCQInjecter : public ChoiceInjecter {
 public:
  struct Choice {
    PictureAsset iconSVG;
    SoundAsset sound;
    std::string text;
    SoundAsset endSound;  // at a right tap, instead of its sound
    bool correct = false;
  };
  struct MCQData {
    std::string questionText;  // default: the text of the sound
    SoundAsset questionSound;
    SoundAsset rewardSound;  // after it is solved
    std::vector<Choice> choices;
  };

  MCQData mcqData;
  std::vector<engine::Color> colorsForChoiceBg{Rgb(189, 235, 194), Rgb(175, 220, 255),
                                               Rgb(251, 192, 228)};  // used alternately
  bool customChoiceBgColor = false;                                  // all cards have the colour below
  engine::Color colorForChoiceBg;
  engine::Color outBgColor = Rgb(255, 232, 69);  // the border of a right card

  void Inject(Inkleaf::PracticeActivity& activity) override;
  void OnCorrectObjectTapped(GeneralTapObject& tapObject, bool isFinish, engine::Callback<> callback) override;
  float OnWrongObjectTapped(GeneralTapObject& tapObject) override;

 protected:
  /// Plays the reaction to a right tap.
  virtual engine::Routine CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool isFinish);
  engine::Routine PlayRewardSound();
  /// Empty for a thing that isn't one of its cards.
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

/// The right card moves to the middle, and the wrong ones disappear: activities/ChoiceToMiddle. The card says only
/// its endSound there.
class CenterShowMcqInjecter : public MCQInjecter {
 public:
  engine::Ref<engine::SceneObject> centerShowPos;

 protected:
  engine::Routine CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool isFinish) override;
};
ENGINE_DESCRIBE(CenterShowMcqInjecter, (MCQInjecter), (centerShowPos))

}  // namespace ZM::LK::Lesson::DataInjecterNS
