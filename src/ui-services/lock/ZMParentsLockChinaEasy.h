#pragma once

#include "engine/ui/Slider.h"
#include "ui-services/lock/ZMParentsLockBase.h"

namespace Inkleaf {

/// Asks a grown-up to pull a slider all the way. Let go too early, it runs back.
class ZMParentsLockChinaEasy : public ZMParentsLockBase {
 public:
  static constexpr float FaultTolerance = 0.96f;  // the share of its way that passes

  ZMParentsLockChinaEasy() : ZMParentsLockBase(ZMParentsLockAnalytics::CnEasy) {}

  engine::Ref<engine::Slider> slider;

  void ForceClose() override;

 private:
  void HandleOnShow() override;
  void OnPointDown();
  void OnPointerUp();
  engine::Routine SpringBack();

  unsigned wrongTimes = 0;  // pulled past the middle, and not far enough
  bool isPassed = false;
};
ENGINE_DESCRIBE(ZMParentsLockChinaEasy, (ZMParentsLockBase), (slider))

}  // namespace Inkleaf
