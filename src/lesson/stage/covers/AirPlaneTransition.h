#pragma once

#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/stage/covers/Transition.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Core {

class LessonUtils;
class LessonUtilsHolder;

/// Zumo flies over the stage, with a banner and a spoken line for each view. StartTransition calls back when he has
/// gone, or at once for the view -1.
class AirPlaneTransition : public Transition {
 public:
  engine::Ref<engine::SceneObject> bgTransform, planeTransform;
  float planeSpeed = 0.5f;          // seconds of each flight
  float dealyPlaneAtCenter = 0.3f;  // seconds, for a view that has no entry in soundInfoList
  engine::Ref<SVGAnimator> planeSvgAnimator, textSvgAnimator;
  std::vector<engine::Asset<SVGFramesClip>> clips;  // the banner of each view
  engine::Ref<LessonUtils> utils;
  engine::Ref<LessonUtilsHolder> utilsHolder;
  std::vector<engine::Asset<ZMCommon::SoundInfo>> soundInfoList;  // the spoken line of each view, or null
  glm::vec3 leftPosition{-22, 0, 0}, centerPosition{0}, rightPosition{22, 0, 0};

  static AirPlaneTransition* Instance();
  void StartTransition(engine::Callback<> callback, int viewIndex = 0) override;
  void ResetAirPlane();
  void Configuration(int viewIndex);

 private:
  engine::Routine Cover(int viewIndex) override;
  engine::Routine Uncover() override { return FlyTo(rightPosition); }
  void Rest() override { ResetAirPlane(); }
  engine::Routine Whole(engine::Callback<> callback, int viewIndex) override;
  engine::Routine FlyTo(glm::vec3 place);
  void ShowBackdrop(bool on);
  /// Says the view's line, and returns how many seconds the plane stays.
  float Announce(int viewIndex);
};
ENGINE_DESCRIBE(AirPlaneTransition, (Transition),
                (bgTransform, planeTransform, planeSpeed, dealyPlaneAtCenter, planeSvgAnimator, textSvgAnimator, clips,
                 utils, utilsHolder, soundInfoList, leftPosition, centerPosition, rightPosition))

}  // namespace ZM::LK::Core
