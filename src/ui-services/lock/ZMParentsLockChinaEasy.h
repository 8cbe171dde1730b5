#pragma once

#include "engine/ui/Slider.h"
#include "ui-services/lock/ZMParentsLockBase.h"

namespace Inkleaf {

/// Asks a grown-up to move a slider to its end. If it is released too early, it moves back.
class ZMParentsLockChinaEasy : public ZMParentsLockBase {
 public:
  static constexpr float FaultTolerance = 0.96f;  // the fraction of the slider's length that is enough

  ZMParentsLockChinaEasy() : ZMParentsLockBase(ZMParentsLockAnalytics::CnEasy) {}

  engine::Ref<engine::Slider> slider;

  void ForceClose() override;

 private:
  void HandleOnShow() override;
  void OnPointDown();
  void OnPointerUp();
  engine::Routine SpringBack();

  unsigned wrongTimes = 0;  // how often the slider was released between the middle and the end
  bool isPassed = false;
};
ENGINE_DESCRIBE(ZMParentsLockChinaEasy, (ZMParentsLockBase), (slider))

}  // namespace Inkleaf
