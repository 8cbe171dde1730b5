#pragma once

#include "engine/animation/Curve.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/stage/LessonUtilsHolder.h"

#include <string>

namespace ZM::LK::Lesson {

/// Changes the stage's background.
class ChangeBackgroundBehaviour : public Core::InteractBehaviourTrigger {
 public:
  engine::Ref<Core::LessonUtilsHolder> Util;
  std::string BackgroundName;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(ChangeBackgroundBehaviour, (Core::InteractBehaviourTrigger), (Util, BackgroundName))

/// Replaces the background at once, with a colour and a decoration if it supports them.
class ChangeBackgroundImmediately : public Core::InteractBehaviourTrigger {
 public:
  Core::LessonBackgroundType lessonBackgroundType = Core::LessonBackgroundType::Empty;
  engine::Color PureColor{0, 1, 1, 1};
  Core::CustomBackground::DecoType decoType = Core::CustomBackground::DecoType::None;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(ChangeBackgroundImmediately, (Core::InteractBehaviourTrigger),
                (lessonBackgroundType, PureColor, decoType))

/// Blends between the two states of the background.
class ChangeBackgroundLerpBehaviour : public Core::InteractBehaviourTrigger {
 public:
  engine::Curve curve;  // the blend, from 0 to 1, by seconds

  void DoMyInteractLogic() override { FinishAfter(Blend()); }

 private:
  engine::Routine Blend();
};
ENGINE_DESCRIBE(ChangeBackgroundLerpBehaviour, (Core::InteractBehaviourTrigger), (curve))

}  // namespace ZM::LK::Lesson
