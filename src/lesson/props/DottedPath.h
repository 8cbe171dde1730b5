#pragma once

#include "engine/animation/Spline.h"
#include "engine/assets/Template.h"
#include "engine/scene/Looks.h"
#include "lesson/props/MonoBase.h"

#include <string>
#include <vector>

namespace ZM::LK::Core {

/// A dot that wanders along a stretch of a path again and again: it fades in, and out before its end.
class DotFollower : public UpdatableMonoBase {
 public:
  float opaqueNormalizedMin = 0.3f, opaqueNormalizedMax = 0.7f;  // of the stretch

  /// From and to are parts of the path. Its dots begin evenly spread over the stretch.
  void Setup(engine::Spline& path, int index, int dotCount, float startPercent, float endPercent);

  void InitializeInternal() override;
  void DoLateUpdate() override;

 private:
  float startPercent = 0, endPercent = 1;
  engine::Ref<engine::SplineFollower> follower;
  engine::Ref<engine::Tinted> renderer;
};
ENGINE_DESCRIBE(DotFollower, (MonoBase), (opaqueNormalizedMin, opaqueNormalizedMax))

/// Shows the way on by dots that wander along it.
class DotTransit : public engine::Component {
 public:
  engine::Ref<engine::Spline> splineComputer;
  engine::Asset<engine::Template> dotObject;  // with a DotFollower
  int dotCount = 3;

  /// In percent of the path. The dots are made once, for the first stretch.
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

/// Marks along a path, in its order: what a child reaches appears or goes away.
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
