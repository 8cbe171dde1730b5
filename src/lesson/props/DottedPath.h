#pragma once

#include "engine/animation/Spline.h"
#include "engine/assets/Template.h"
#include "engine/scene/Looks.h"
#include "lesson/props/MonoBase.h"

#include <string>
#include <vector>

namespace ZM::LK::Core {

/// A dot that moves along a section of a path again and again. It fades in, and fades out before the section's end.
class DotFollower : public UpdatableMonoBase {
 public:
  float opaqueNormalizedMin = 0.3f, opaqueNormalizedMax = 0.7f;  // parts of the section, between which it is opaque

  /// `startPercent` and `endPercent` are parts of the path, from 0 to 1. The dots of a path start evenly spread.
  void Setup(engine::Spline& path, int index, int dotCount, float startPercent, float endPercent);

  void InitializeInternal() override;
  void DoLateUpdate() override;

 private:
  float startPercent = 0, endPercent = 1;
  engine::Ref<engine::SplineFollower> follower;
  engine::Ref<engine::Tinted> renderer;
};
ENGINE_DESCRIBE(DotFollower, (MonoBase), (opaqueNormalizedMin, opaqueNormalizedMax))

/// Shows the way along a path by dots that move on it.
class DotTransit : public engine::Component {
 public:
  engine::Ref<engine::Spline> splineComputer;
  engine::Asset<engine::Template> dotObject;  // contains a DotFollower
  int dotCount = 3;

  /// Both are percentages of the path. The dots are created only once, for the first section.
  void Setup(double startPercent, double endPercent);

 private:
  void SpawnDots();

  float startPercent = 0, endPercent = 1;
  bool hasInit = false;
};
ENGINE_DESCRIBE(DotTransit, (engine::Component), (splineComputer, dotObject, dotCount))

struct TriggerData {
  std::string TriggerName;
  double TriggerValue = 0;  // in percent of the path
  std::vector<engine::Ref<engine::SceneObject>> ToEnable, ToDisable;
  bool IsTriggered = false;
};
ENGINE_DESCRIBE(TriggerData, (), (TriggerName, TriggerValue, ToEnable, ToDisable))

/// Marks along a path, in its order. Objects appear or disappear when the child reaches a mark.
class PathTriggers : public engine::Component {
 public:
  std::vector<TriggerData> triggers;

  /// How far the child has come, from 0 to 1.
  void SetPercent(double percent);
  void Restart();
  double GenEndValue() const { return triggers.empty() ? 0 : triggers.back().TriggerValue; }
  void SetEndValue(double value);
};
ENGINE_DESCRIBE(PathTriggers, (engine::Component), (triggers, SetPercent, Restart))

}  // namespace ZM::LK::Core
