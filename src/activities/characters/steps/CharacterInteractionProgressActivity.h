#pragma once

#include "common/effects/EffectPlayer.h"
#include "lesson/runner/activity/Activity.h"

#include <vector>

namespace Inkleaf {

/// Where a film has stopped: its characters that the child knows by now, and the newest is stamped beside them.
class CharacterInteractionProgressActivity : public ZM::LK::Core::Activity {
 public:
  std::vector<engine::Ref<engine::SceneObject>> progressIconArr;  // one for each stop of the film
  engine::Ref<EffectPlayer> progressEffect;
  engine::Ref<engine::SceneObject> visual;  // visible only during its turn

  /// Of the film's stop; 0 without a film.
  static std::size_t CurrentIndex();

  void Initialize() override;
  void DoStart() override { Start(Stamp()); }
  void DoToggleEnable(bool) override {}

 private:
  engine::Routine Stamp();
};
ENGINE_DESCRIBE(CharacterInteractionProgressActivity, (ZM::LK::Core::Activity),
                (progressIconArr, progressEffect, visual))

}  // namespace Inkleaf
