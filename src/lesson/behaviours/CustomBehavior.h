#pragma once

#include "lesson/chains/FinishListener.h"
#include "sound/SoundInfo.h"

#include <string>
#include <vector>

namespace ZM::LK::Lesson {

/// The comments describe the Param of each action. The default for seconds is 0.5, for other numbers 0.
enum class CustomActionType {
  None = 0,
  Poof = 1,            // "show" or "hide"; anything else is only the smoke
  SetActive = 2,       // "true"
  RotateZAxisAdd = 5,  // degrees, seconds. The step doesn't wait for it
  RotateZTo = 6,
  MoveTo = 7,  // seconds; to Target2
  RefAction = 8,
  ScaleXY = 9,         // scale, seconds
  ChangeAlpha = 11,    // alpha, seconds
  PlayAnimation = 12,  // its name
  ScaleX = 13,
  ScaleY = 14,
  SetSorting = 15,  // order
  RotateXTo = 16,
  RotateYTo = 17,
  SvgAnimatorNextFrame = 18,  // the name of a clip, or empty
  PlaySound = 19,
  PlayZumoAnimation = 20,  // "Wave 0.2 Left": name, cross-fade, side
  PlayFennoAnimation = 21,
  ChangeBackground = 22,  // does nothing
};
ENGINE_DESCRIBE_ENUM(CustomActionType, None, Poof, SetActive, RotateZAxisAdd, RotateZTo, MoveTo, RefAction, ScaleXY,
                     ChangeAlpha, PlayAnimation, ScaleX, ScaleY, SetSorting, RotateXTo, RotateYTo, SvgAnimatorNextFrame,
                     PlaySound, PlayZumoAnimation, PlayFennoAnimation, ChangeBackground)

struct CustomAction {
  CustomActionType ActionType = CustomActionType::None;
  engine::Ref<engine::SceneObject> Target;
  std::string Param;
  float Delay = 0;
  engine::Ref<engine::SceneObject> Target2;
  engine::Ref<Core::FinishListener> RefAction;
  engine::Asset<ZMCommon::SoundInfo> TheSoundInfo;
};
ENGINE_DESCRIBE(CustomAction, (), (ActionType, Target, Param, Delay, Target2, RefAction, TheSoundInfo))

/// Several small actions in one step, started together. It finishes with the last one; actions without a target are
/// skipped.
///
///     "CustomBehavior": { "ActionList": [["Poof", "Egg", "hide"], ["ScaleXY", "Chick", "1.2 0.3", 0.5]] }
class CustomBehavior : public Core::TapInteractListener {
 public:
  std::vector<CustomAction> ActionList;

  /// The fields of an action that its type reads.
  static std::vector<std::string> GetParamArrForActionType(CustomActionType type);

  void DoInitialize() override;
  void DoMyInteractLogic() override;

 private:
  engine::Routine Run(CustomAction action);
  engine::Routine Perform(CustomAction action);
  double PlaySound(const engine::Asset<ZMCommon::SoundInfo>& sound) const;
  void OnActionDone();

  int leftActionCount = 0;
};
ENGINE_DESCRIBE(CustomBehavior, (Core::TapInteractListener), (ActionList))

}  // namespace ZM::LK::Lesson
