#pragma once

#include "lesson/runner/practice/ActivityChildComponent.h"
#include "lesson/stage/hints/TeachHintConfig.h"

namespace Inkleaf {

using ZM::LK::Core::TeachHintConfig;
using ZM::LK::Core::TeachState;

/// Teaches the gesture of a game to a child who hesitates: the stage's finger shows it and the teacher says it, until
/// the game stops them.
class TeachHintBehavior : public ActivityChildComponent {
 public:
  /// `canShow` is called with true when a wait is over, before the hint appears.
  void SetHintConfig(const TeachHintConfig& teachHintConfig, engine::Callback<bool> canShow = {});
  // These also move a finger that is already shown.
  void SetOriginPos(glm::vec3 originPos);
  void SetEndPos(glm::vec3 endPos);

  /// Shows the hint after a wait, which replaces an earlier one. Does nothing while the hint is shown.
  void ShowActivityTeachHint(float waitTime = 0);
  /// Hides the hint. `canShow` is forgotten unless the hint may awake again.
  void StopTeachHint(bool canAwakeAgain = true);
  /// The spoken hint goes on until the finger has something to point at again.
  void HideFinger();
  /// Ends the spoken hint, but not the finger.
  void Hush();
  /// Says the hint again after Hush, as soon as nobody else speaks.
  void SpeakOn();
  bool IsShown() const { return currentState == HintState::ShowHint; }
  void ClearShowHintAction() { canShowTeachHint = {}; }

  void HandleCompEvent(CompEvent compEvent) override;
  void OnDisabled() override;

 private:
  enum class HintState { Wait, ShowHint, Stop, None };

  engine::Routine WaitAndShow(float waitTime);
  void Show();
  void MoveFinger();
  void Speak();
  engine::Routine RepeatHintSound();
  const char* SoundName() const;

  TeachHintConfig hintConfig;
  engine::Callback<bool> canShowTeachHint;
  HintState currentState = HintState::None;
  int timesSaid = 0;    // this gesture's hint
  double nextTime = 0;  // before which it isn't said again, however often the finger leaves and returns
  engine::RoutineHandle waiting, showing, speaking;
};
ENGINE_DESCRIBE(TeachHintBehavior, (ActivityChildComponent), (ShowActivityTeachHint, StopTeachHint))

}  // namespace Inkleaf
