#pragma once

#include "engine/tween/Tween.h"
#include "lesson/stage/background/LessonBackgroundLoader.h"
#include "lesson/stage/hints/PointedAt.h"
#include "lesson/stage/hosts/ZumoHolder.h"
#include "lesson/touch/TapChecker.h"

namespace engine {
class Camera;
}
namespace Inkleaf {
class EffectPlayer;
}

namespace ZM::LK::Core {

class DarkMask;
class LessonReward;
class LessonShutterEffect;
class LessonTeachingBoard;

/// The stage of a lesson: the template lessons/Stage. Activities use it for everything that all exercises share.
class LessonUtils : public engine::Component {
 public:
  static constexpr float kCameraSize = 5;

  engine::Ref<LessonBackgroundLoader> backgroundLoader;
  engine::Ref<Core::ZumoHolder> zumoHolder, fennoHolder;
  engine::Ref<LessonReward> lessonReward;
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;
  engine::Ref<DarkMask> darkMask;
  engine::Ref<engine::Camera> mainCamera;
  engine::Ref<LessonTeachingBoard> teachingBoard;
  engine::Ref<LessonShutterEffect> shutterEffect;
  engine::Ref<Inkleaf::EffectPlayer> smokeEffect, carryOutMiddleEffect, celebrateEffect;  // copied for each use
  engine::Ref<Inkleaf::EffectPlayer> starSpot, smallStarSpot;
  engine::Ref<engine::Animator> zumoThinking, clock;
  engine::Ref<TapChecker> finishButton, restartButton;
  engine::Ref<engine::SceneObject> finishAndRestart, finishUIMoveIn, finishUIMoveOut;
  engine::Ref<engine::SceneObject> hintFinger;

  // Called when the buttons are tapped.
  engine::Callback<const TapInfo&> onFinishButtonTap, onRestartButtonTap;
  // The characters in the scenes of the running activities, set by their runner.
  std::vector<engine::Ref<LessonAnimal>> ZumosInLessonSector, FennosInLessonSector;

  /// Returns the stage that was enabled last; null outside a lesson.
  static LessonUtils* Instance();
  /// Call it before the first activity. The hosts then wait below the screen until "JumpIn".
  void Initialize();

  LessonBackgroundLoader* BackgroundLoader() const { return backgroundLoader.Get(); }
  Core::ZumoHolder* ZumoHolder() const { return zumoHolder.Get(); }
  Core::ZumoHolder* FennoHolder() const { return fennoHolder.Get(); }
  ZMCommon::SoundPlayer* GeneralSoundPlayer() const { return soundPlayer.Get(); }
  DarkMask* Mask() const { return darkMask.Get(); }
  engine::Camera* MainCamera() const { return mainCamera.Get(); }
  LessonTeachingBoard* Board() const { return teachingBoard.Get(); }
  TapChecker* FinishButton() const { return finishButton.Get(); }

  // The hosts.
  void PlayIdle();
  void PlayHear();
  void PlayCorrectFeedback(bool withAnimalVO = true);
  void PlayWrongFeedback(bool withAnimalVO = true);
  void ToggleWaiting(bool on);
  /// `name` is "Start", "Idle" or "Disappear".
  void PlayZumoThinkingAnim(const std::string& name);

  // The camera.
  /// The position's z is the camera's size; 0 is the usual one.
  void MoveCamera(glm::vec3 position, double duration, engine::Callback<> callback = {});
  void ShakeCamera(double duration, glm::vec3 strength, int vibrato = 10, float randomness = 90);
  void ChangeCameraSize(float size);

  // Effects.
  /// Calls back after the delay, or without one when the effect has mostly finished.
  engine::Routine PlayReward(engine::Callback<> callback, double delay = 0);
  void PlayShutterEffect();
  void PlaySmokeEffectAt(glm::vec3 position, float delay = 0);
  void PlayCarrayOutMiddleEffect(glm::vec3 position, float delay = 0);
  void PlayCelebrateEffect(glm::vec3 position, float delay = 0);
  /// Shows a spot where the child has to tap. A position of zero leaves the spot where it is.
  void ToggleStarSpot(bool on, glm::vec3 position = glm::vec3(0), float delay = 0);
  void PlaySmallStarSpotEffect(glm::vec3 position, float delay = 0);
  /// The clock animation before an activity restarts.
  engine::Routine PlayClockAnim();

  // The hint finger. Its routines end when it is hidden or shows something else.
  engine::Routine CorHintFingerMove(TeachHintConfig config);
  engine::Routine CorHintFingerClick(TeachHintConfig config);
  void ShiftHintFinger(glm::vec3 by);
  void HideHintFinger();
  const std::optional<PointedAt>& FingerPointsAt() const { return pointedAt; }

  // The buttons at the end of an activity.
  void ShowFinishUI();
  void ShowFinishAndRestartUI();
  void HideFinishUI();

  void OnCreated() override;
  void OnEnabled() override;

 private:
  void React(const std::string& zumoAnimation, const std::string& fennoAnimation, AnimalToneType tone, bool aloud);
  engine::Routine Comment(std::string sound);
  int ShowHintFinger(const TeachHintConfig& config);
  void ShowButtons(bool withRestart);
  engine::Tween SlideButtons(const engine::SceneObject& to);
  void CalmFinishButton();

  engine::Tween shaking;
  engine::DelayedCall thinkingEnd;
  engine::RoutineHandle commenting;
  glm::vec3 finishButtonPlace{0};  // beside the restart button
  int fingerShow = 0;              // counts how often the finger was hidden, so that older routines notice and end
  std::optional<PointedAt> pointedAt;
};
ENGINE_DESCRIBE(LessonUtils, (engine::Component),
                (backgroundLoader, zumoHolder, fennoHolder, lessonReward, soundPlayer, darkMask, mainCamera,
                 teachingBoard, shutterEffect, smokeEffect, carryOutMiddleEffect, celebrateEffect, starSpot,
                 smallStarSpot, zumoThinking, clock, finishButton, restartButton, finishAndRestart, finishUIMoveIn,
                 finishUIMoveOut, hintFinger, PlayCorrectFeedback, PlayWrongFeedback, PlayShutterEffect))

}  // namespace ZM::LK::Core
