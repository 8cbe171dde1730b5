#pragma once

#include "activities/general/base/GeneralInteractActivity.h"
#include "activities/general/rotate/GeneralRotateObject.h"

namespace ZM::LK::Lesson {

/// The child turns things until each correct one has reached its limit. It gives no stars.
class GeneralRotateActivity : public GeneralInteractActivity, public Core::KnowsNextMove {
 public:
  std::vector<engine::Ref<GeneralRotateObject>> rotateObjects;
  bool showUIHint = false;  // ripples on the things

  void AutoFinish() override {}
  void Initialize() override;
  void DoStart() override;
  void DoToggleEnable(bool enable) override;
  std::optional<Core::NextMove> FindNextMove() const override;

 protected:
  void StartPractice() override;
  void ToggleBasicHint(bool on) override;
  void ShowInteractHint() override {}
  void ToggleInteracts(bool on) override;

 private:
  void HandleOnRotateObjectFinish(GeneralRotateObject& object);

  std::ptrdiff_t remainingActiveRotateObjectCount = 0;
};
ENGINE_DESCRIBE(GeneralRotateActivity, (GeneralInteractActivity), (rotateObjects, showUIHint))

}  // namespace ZM::LK::Lesson
