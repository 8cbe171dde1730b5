#pragma once

#include "activities/general/seek/SeekGame.h"
#include "lesson/runner/modules/VideoModules.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine
namespace Inkleaf {
class PlayVoiceButton;
}  // namespace Inkleaf

namespace ZM::LK::LessonModulize {

/// A question with a SeekGame. The subclasses show different ends.
class SeekActivity : public Inkleaf::PracticeActivity {
 public:
  engine::Ref<Lesson::TapGame::SeekGame> seekGame;
  engine::Ref<engine::SceneObject> questionGeneral;  // hidden when the end text appears
  engine::Ref<engine::Text> questionText, feedbackText;
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;  // may be null
  engine::Ref<engine::Picture> backgroundPic;

  void Initialize() override;
  int AsksBeforeShowing() const override { return Lesson::GeneralTapObject::AnyWrong(seekGame->TapObjects()); }

 protected:
  void ReadSearch(const Inkleaf::SceneSeekLessonModule::QuestionData& question,
                  const std::vector<Inkleaf::SeekOption>& options);
  void StartPractice() override;
  /// Called when everything is found. The reward follows.
  virtual engine::Routine ShowEnd() = 0;

 private:
  engine::Routine End();

  Inkleaf::SoundAsset questionSound;
};
ENGINE_DESCRIBE(SeekActivity, (Inkleaf::PracticeActivity),
                (seekGame, questionGeneral, questionText, feedbackText, voiceButton, backgroundPic))

/// All right things must be found in a picture.
class SceneSeekActivity : public SeekActivity, public Inkleaf::Reads<Inkleaf::SceneSeekLessonModule> {
 public:
  SceneSeekActivity() { keepsFirstTimeFlag = true; }
  int GetStarNum() override { return std::max(3 - seekGame->WrongCount(), 1); }

 private:
  void Read(const Inkleaf::SceneSeekLessonModule& module) override;
  void StartPractice() override;
  engine::Routine ShowEnd() override;
};
ENGINE_DESCRIBE(SceneSeekActivity, (SeekActivity), ())

/// The same in a paused film. Wrong taps cost no star.
class VideoSeekActivity : public SeekActivity, public Inkleaf::Reads<Inkleaf::VideoSeekLessonModule> {
 private:
  void Read(const Inkleaf::VideoSeekLessonModule& module) override {
    ReadSearch(module.questionData, module.optionList);
  }
  engine::Routine ShowEnd() override;
};
ENGINE_DESCRIBE(VideoSeekActivity, (SeekActivity), ())

}  // namespace ZM::LK::LessonModulize
