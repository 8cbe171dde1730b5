#pragma once

#include "lesson/runner/activity/UtilsHolderActivity.h"

namespace Inkleaf {

/// Covers the stage with Zumo's head at the end of a task whose last step doesn't do so itself.
class ZumoHeadEnd : public ZM::LK::Core::UtilsHolderActivity {
 public:
  void DoStart() override {
    utilsHolder->ChangeBackground(engine::Callback<>(this, &ZumoHeadEnd::DoFinish),
                                  ZM::LK::Core::CameraTransitionType::ZumoHead);
  }
};
ENGINE_DESCRIBE(ZumoHeadEnd, (ZM::LK::Core::UtilsHolderActivity), ())

}  // namespace Inkleaf
