#pragma once

#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/touch/TapChecker.h"

/// A surprise in a scene: tapped, it jumps with fright and runs off along its way points.
class EasterEggCrab : public engine::Component {
 public:
  enum class MoveType { Run, Jump };
  struct WayPoint {
    engine::Ref<engine::SceneObject> mPoint;
    MoveType mMoveType = MoveType::Run;
    float Duration = 1;
  };

  engine::Ref<ZM::LK::Core::TapChecker> tapCheck;   // default: the one on its object
  engine::Ref<ZM::LK::Core::SVGAnimator> animator;  // default: the first on its object or below
  std::vector<WayPoint> WayPointList;

  void Play() { Start(Flee()); }
  void OnStarted() override;

 private:
  void OnTap(const ZM::LK::Core::TapInfo&) { Play(); }
  engine::Routine Flee();
};
ENGINE_DESCRIBE_ENUM(EasterEggCrab::MoveType, Run, Jump)
ENGINE_DESCRIBE(EasterEggCrab::WayPoint, (), (mPoint, mMoveType, Duration))
ENGINE_DESCRIBE(EasterEggCrab, (engine::Component), (tapCheck, animator, WayPointList, Play))
