#pragma once

#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/general/tap/GeneralTapActivity.h"
#include "content/catalogue/CourseInfo.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A quiz over a film: a series of questions with up to three pictures each. The clips of the Animator on the same
/// object show and change them.
class LKInteractionUIMCQ : public engine::Component {
 public:
  struct Option {
    engine::Asset<engine::VectorPicture> svgImage;
    bool isCorrectOption = false;
    engine::Asset<SoundInfo> sound;  // after a wrong tap
  };
  struct QuestionData {
    std::string question;  // default: the text of the sound
    engine::Asset<SoundInfo> sound;
    engine::Asset<SoundInfo> answerSound;  // after the right tap
    std::vector<Option> Options;
  };

  std::vector<QuestionData> listOfQuestions;
  engine::Ref<engine::Text> questionText;
  std::vector<engine::Ref<engine::ShowsPicture>> options;  // each below a GeneralTapObject
  float optionsMiddle = 0;                                 // the x around which they are centred

  /// Called when a question is shown. At that time its options are the tap activity's tapObjects.
  engine::Event<const QuestionData&> onQuestion;

  virtual void Initialize(engine::Callback<> allQuestionsFinished, ZM::LK::Lesson::GeneralTapActivity& activity);
  /// Shows the next question. After the last one, it calls allQuestionsFinished.
  virtual void SetNewQuestion();
  virtual void AnimEventSetNextQuestionData() { LoadQuestionVisuals(); }

 protected:
  virtual void ChangeQuestion() = 0;
  /// False if there is no further question.
  bool LoadQuestionVisuals();
  void Trigger(const char* name);

 private:
  engine::Callback<> allQuestionsFinishedCallback;
  engine::Ref<ZM::LK::Lesson::GeneralTapActivity> tapActivity;
  std::size_t currentQuestionIndex = 0;  // the question to show next
};
ENGINE_DESCRIBE(LKInteractionUIMCQ::Option, (), (svgImage, isCorrectOption, sound))
ENGINE_DESCRIBE(LKInteractionUIMCQ::QuestionData, (), (question, sound, answerSound, Options))
ENGINE_DESCRIBE(LKInteractionUIMCQ, (engine::Component),
                (listOfQuestions, questionText, options, optionsMiddle, SetNewQuestion, AnimEventSetNextQuestionData))

/// Appears behind a rainbow and covers the film.
class LKInteractionUIMCQFullScreen : public LKInteractionUIMCQ {
 public:
  void Initialize(engine::Callback<> allQuestionsFinished, ZM::LK::Lesson::GeneralTapActivity& activity) override;
  void AnimEventEnableFirstQuestion() { SetNewQuestion(); }

 private:
  void ChangeQuestion() override { Trigger("ChangeQuestion"); }
};
ENGINE_DESCRIBE(LKInteractionUIMCQFullScreen, (LKInteractionUIMCQ), (AnimEventEnableFirstQuestion))

/// It rises from the lower edge for each question.
class LKInteractionUIMCQPartialScreen : public LKInteractionUIMCQ {
 public:
  void Initialize(engine::Callback<> allQuestionsFinished, ZM::LK::Lesson::GeneralTapActivity& activity) override;
  void SetNewQuestion() override;
  void AnimEventSetNextQuestionData() override;

 private:
  void ChangeQuestion() override { Trigger("ExitScreen"); }
};
ENGINE_DESCRIBE(LKInteractionUIMCQPartialScreen, (LKInteractionUIMCQ), ())

/// Plays a quiz as one exercise: each right tap shows the next question.
class QuizActivity : public ZM::LK::Lesson::GeneralTapActivity {
 public:
  engine::Ref<LKInteractionUIMCQ> quiz;
  engine::Ref<PlayVoiceButton> voiceButton;

  QuizActivity() { playHintVoOnStart = false; }  // each question is played when it appears

 private:
  void StartPractice() override;
  void Ask(const LKInteractionUIMCQ::QuestionData& question);
  float OnWrongObjectTapped(ZM::LK::Lesson::GeneralTapObject& tapObject) override;
  void OnCorrectObjectTapped(ZM::LK::Lesson::GeneralTapObject& tapObject) override;
  float GetScore() override;

  LKInteractionUIMCQ::QuestionData asked;
  ZM::LK::Lesson::TapMarks allMarks;  // for all questions that are solved
};
ENGINE_DESCRIBE(QuizActivity, (ZM::LK::Lesson::GeneralTapActivity), (quiz, voiceButton))

/// A film's stop with one question, as it can be written in a catalogue.
struct MCQInteraction : ::LK::Core::Interaction {
  std::string QuestionText;
  engine::Asset<SoundInfo> QuestionSound;
  std::vector<engine::Ref<engine::SceneObject>> Choices;
  int Correct = 1;
};

}  // namespace Inkleaf
