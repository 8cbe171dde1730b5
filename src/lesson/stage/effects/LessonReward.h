#pragma once

#include "common/effects/EffectPlayer.h"

namespace ZM::LK::Core {

/// The burst of joy before stars are given.
class LessonReward : public engine::Component {
 public:
  engine::Ref<Inkleaf::EffectPlayer> effect;

  /// Calls back after 0.6 s, in place of a callback that still waits.
  void Play(engine::Callback<> callback = {});
  void TriggerCallback() { std::exchange(rewardCallback, {})(); }

 private:
  engine::Callback<> rewardCallback;
};
ENGINE_DESCRIBE(LessonReward, (engine::Component), (effect, TriggerCallback))

}  // namespace ZM::LK::Core
