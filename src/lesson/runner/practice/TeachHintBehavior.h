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
  /// `canShow` is told when a wait is over.
  void SetHintConfig(const TeachHintConfig& teachHintConfig, engine::Callback<bool> canShow = {});
  // Also for a finger that is showing.
  void SetOriginPos(glm::vec3 originPos);
  void SetEndPos(glm::vec3 endPos);

  /// The wait replaces an earlier one. Nothing changes while it is showing.
  void ShowActivityTeachHint(float waitTime = 0);
  /// Unless it may awake again, the callback is forgotten.
  void StopTeachHint(bool canAwakeAgain = true);
  /// The spoken hint goes on until the finger has something to point at again.
  void HideFinger();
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
  int timesSaid = 0;  // since the finger came
  engine::RoutineHandle waiting, showing, speaking;
};
ENGINE_DESCRIBE(TeachHintBehavior, (ActivityChildComponent), (ShowActivityTeachHint, StopTeachHint))

}  // namespace Inkleaf
