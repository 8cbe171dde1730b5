#pragma once

#include "lesson/chains/EventCounter.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/sound/SoundNameConst.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Lesson {

/// The base of the exercises in which a child taps, drags or turns things. It reacts to right and wrong moves. If the
/// child does nothing, it shows a reminder one second after the start, and then every five seconds.
class GeneralInteractActivity : public Inkleaf::PracticeActivity {
 public:
  enum class State { InActice, Hint };  // Hint: from its start to its finish

  bool playHintVoOnStart = true;
  engine::Asset<Inkleaf::SoundInfo> hintSoundInfo;
  std::string hintVO;           // the name of the sound if there is no hintSoundInfo
  bool playWrongVO = true;      // a wrong move plays wrongSound and a comment of the hosts
  std::string overrideWrongVO;  // the name of a sound that replaces the hosts' comment
  std::string correctSound = Core::SoundNameConst::AttachCorrect;
  std::string wrongSound = Core::SoundNameConst::AttachWrong;

  /// Call this when the child has done something. The next reminder comes after three seconds at the earliest.
  void DoAnyInteract() { accumulateTimer = std::max(accumulateTimer, 3.f); }
  /// When switched on, the reminders restart.
  void ToggleInteractHint(bool on);
  /// Call this when the child has solved the exercise. It ends the reminders.
  void SendActivityFinish() { isActivityFinish = true; }
  void PlayHintVO();
  float AskAgain() override;
  void PlayOnWrongVO();

  /// Plays the game to its end automatically, without result or reward.
  virtual void AutoFinish() { FinishWithTransition(); }
  /// Calls AutoFinish at the next touch, if it is added to ZMInput's OnTouchDown.
  void Handle_OnTouchDown(Inkleaf::ZMTouch& touch);

  /// Also calls EnableHintAtDoStart, unless the activity is skipped.
  void DoStart() override;
  void DoFinish() override;

 protected:
  /// Graphics that are visible while things can be touched.
  virtual void ToggleBasicHint(bool) {}
  /// Shows one reminder.
  virtual void ShowInteractHint() = 0;
  virtual void ToggleShowAnswer(bool) {}
  virtual void ToggleInteracts(bool) {}

  virtual void EnableHintAtDoStart();
  // The sounds and the hosts' reactions to a move. They don't influence the stars; see GetScore.
  virtual void DoCorrectInteract();
  virtual void DoWrongInteract();

  State currentState = State::InActice;
  Core::EventCounter wrongCounter{3, {}};  // wrong moves in a row
  bool isActivityFinish = false;

 private:
  engine::Routine HintCounter();

  engine::RoutineHandle hintCountRoutine;
  float accumulateTimer = 0;  // seconds until the next reminder
};
ENGINE_DESCRIBE(GeneralInteractActivity, (Inkleaf::PracticeActivity),
                (playHintVoOnStart, hintSoundInfo, hintVO, playWrongVO, overrideWrongVO, correctSound, wrongSound,
                 AutoFinish))

}  // namespace ZM::LK::Lesson
