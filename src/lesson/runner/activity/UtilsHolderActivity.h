#pragma once

#include "lesson/runner/activity/Activity.h"
#include "lesson/stage/LessonUtilsHolder.h"

namespace ZM::LK::Core {

/// The base of every activity that needs the stage.
class UtilsHolderActivity : public Activity {
 public:
  engine::Ref<LessonUtilsHolder> utilsHolder;

  virtual void SetUtils(LessonUtilsHolder* holder) { utilsHolder = holder; }

  void Initialize() override {}
  void DoStart() override {}
  void DoToggleEnable(bool enable) override { allowInteract = enable; }
};
ENGINE_DESCRIBE(UtilsHolderActivity, (Activity), (utilsHolder))

using IUtilsHolderActivity = UtilsHolderActivity;

}  // namespace ZM::LK::Core
