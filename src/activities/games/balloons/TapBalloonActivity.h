#pragma once

#include "activities/games/balloons/Balloon.h"
#include "activities/games/balloons/BoardWord.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/stage/hints/NextMove.h"

namespace ZM::LK::Lesson {
class GeneralTapObject;
}

namespace ZM::LK::LessonModulize {

/// A board shows a word, and balloons keep rising until those with its parts are popped. Then the next word follows.
class TapBalloonActivity : public Inkleaf::PracticeActivity,
                           public Inkleaf::Reads<Inkleaf::TapBalloonLessonModule>,
                           public Core::KnowsNextMove {
 public:
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> boardText;  // its parent turns away between the words
  engine::Ref<Inkleaf::Core::Balloon> balloonTemplate;
  std::vector<Inkleaf::PictureAsset> balloonPics;                         // blue, green, pink, yellow
  std::vector<engine::Asset<Core::SVGFramesClip>> balloonSvgFramesClips;  // the bursting animation of each

  engine::Ref<engine::SceneObject> opening, balloonOpening;
  engine::Ref<Core::SVGAnimator> brumOpeningAnim, chickenOpening;
  std::vector<engine::Ref<engine::SceneObject>> fakeBalloons;
  float openingLength = 1;  // scales the length of the opening, which is eight seconds
  engine::Ref<engine::SceneObject> celebrate;
  engine::Ref<Core::SVGAnimator> celebrateAnim, brumEndingAnim, chickenEndingAnim;

  std::vector<Inkleaf::SoundAsset> bgmSound;        // for the opening; the game; the dance of the fake balloons
  std::vector<Inkleaf::SoundAsset> brumSound;       // for one, two and three stars; for the fright at the opening
  std::vector<Inkleaf::SoundAsset> endingBgmSound;  // for one, two and three stars

  void Initialize() override;
  int GetStarNum() override;
  void CheckRewardAndFinish() override;
  std::optional<Core::NextMove> FindNextMove() const override;

 protected:
  void Read(const Inkleaf::TapBalloonLessonModule& module) override;
  void StartPractice() override;

 private:
  using Balloon = Inkleaf::Core::Balloon;
  using BalloonGame = Inkleaf::TapBalloonLessonModule::BalloonGame;

  engine::Routine Play();
  engine::Routine GameOpening();
  engine::Routine DanceFakeBalloons();
  engine::Routine PlayPinYinSound();
  engine::Routine BalloonStartFly();
  engine::Routine BalloonGameFinishLogic();
  engine::Routine GameEnding();

  void InitGeneratePos();
  void RefreshBalloonGame(const BalloonGame& game);
  void OnBalloonOnTop(Balloon& balloon);
  engine::Routine Relaunch(engine::Ref<Balloon> balloon);
  bool IsColumnBusy(float x) const;
  void OnObjectTap(Lesson::GeneralTapObject& tapObject);
  void StopBalloons();

  const BalloonGame* curBalloonGame = nullptr;  // in the module
  Inkleaf::BoardWord word;
  std::vector<engine::Ref<Balloon>> allBalloonList;
  int remainingCorrectTapCount = 0;
  int totalWrongCount = 0;
  bool flying = false;
  engine::RoutineHandle playing;

  std::vector<glm::vec3> posList;  // where balloons start, below the screen
  std::size_t randomNum = 0;       // index of the position that was tried last
  float busyPosY = 0;              // while a balloon is below this, no other starts in its column
  float topPosY = 0;
};
ENGINE_DESCRIBE(TapBalloonActivity, (Inkleaf::PracticeActivity),
                (voiceButton, boardText, balloonTemplate, balloonPics, balloonSvgFramesClips, opening, balloonOpening,
                 brumOpeningAnim, chickenOpening, fakeBalloons, openingLength, celebrate, celebrateAnim, brumEndingAnim,
                 chickenEndingAnim, bgmSound, brumSound, endingBgmSound))

}  // namespace ZM::LK::LessonModulize
