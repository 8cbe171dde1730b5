#pragma once

#include "engine/animation/Animator.h"
#include "engine/stage/Picture.h"
#include "lesson/props/frames/SVGAnimatorBase.h"

#include <vector>

namespace Inkleaf {

/// The base of small actions that a wired event or a TrigerTimer can trigger.
class ActionTriger : public engine::Component {
 public:
  virtual void Triger() = 0;
};
ENGINE_DESCRIBE(ActionTriger, (engine::Component), (Triger))

/// Plays a state by name, and the first state of another Animator.
class AnimationTriger : public ActionTriger {
 public:
  engine::Ref<engine::Animator> tarAnimator;
  std::string animaStateName;
  engine::Ref<engine::Animator> tarAnimation;

  void Triger() override;
};
ENGINE_DESCRIBE(AnimationTriger, (ActionTriger), (tarAnimator, animaStateName, tarAnimation))

/// Plays a frame animation from its beginning.
class SVGAnimationTriger : public ActionTriger {
 public:
  engine::Ref<ZM::LK::Core::SVGAnimator> TarAnimator;

  void Triger() override;
};
ENGINE_DESCRIBE(SVGAnimationTriger, (ActionTriger), (TarAnimator))

/// Shows the next picture of a list, or a random one.
class SVGSwitchTriger : public ActionTriger {
 public:
  engine::Ref<engine::Picture> targetSVG;  // default: the one on the same object
  std::vector<engine::Asset<engine::VectorPicture>> svgAssetList;
  bool RandomChange = false;
  int curIndex = 0;

  engine::Picture* GetTargetSVG();
  /// An index beyond either end of the list continues at the other end.
  void SetIndex(int index);
  void Next() { SetIndex(curIndex + 1); }
  void Triger() override;
};
ENGINE_DESCRIBE(SVGSwitchTriger, (ActionTriger), (targetSVG, svgAssetList, RandomChange, curIndex, SetIndex, Next))

/// Triggers others again and again.
class TrigerTimer : public engine::Component {
 public:
  bool trigerWhenStart = false;
  std::vector<engine::Ref<ActionTriger>> trigerList;
  float playTime = 1;   // seconds between two triggers
  float delayTime = 0;  // before the first
  bool random = false;  // waits for a time between these instead of playTime
  float minTime = 1, maxTime = 3;

  void TrigerAll();
  float GetPlayTime() const;

  void OnStarted() override;
  void OnFrame() override;

 private:
  float currentPlayTime = 0;
};
ENGINE_DESCRIBE(TrigerTimer, (engine::Component),
                (trigerWhenStart, trigerList, playTime, delayTime, random, minTime, maxTime, TrigerAll))

}  // namespace Inkleaf
