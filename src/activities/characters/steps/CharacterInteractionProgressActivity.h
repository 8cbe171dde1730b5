#pragma once

#include "common/effects/EffectPlayer.h"
#include "lesson/runner/activity/Activity.h"

#include <vector>

namespace Inkleaf {

/// Shows the characters that the child has learnt in a film so far, while the film is paused, and stamps the newest
/// one.
class CharacterInteractionProgressActivity : public ZM::LK::Core::Activity {
 public:
  std::vector<engine::Ref<engine::SceneObject>> progressIconArr;  // one for each stop of the film
  engine::Ref<EffectPlayer> progressEffect;
  engine::Ref<engine::SceneObject> visual;  // visible only while this activity runs

  /// The index of the film's current stop; 0 without a film.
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
