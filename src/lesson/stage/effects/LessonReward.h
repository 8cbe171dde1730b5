#pragma once

#include "common/effects/EffectPlayer.h"

namespace ZM::LK::Core {

/// The effect that celebrates before stars are given.
class LessonReward : public engine::Component {
 public:
  engine::Ref<Inkleaf::EffectPlayer> effect;

  /// Calls back after 0.6 s. Replaces the callback of an earlier call that is still waiting.
  void Play(engine::Callback<> callback = {});
  void TriggerCallback() { std::exchange(rewardCallback, {})(); }

 private:
  engine::Callback<> rewardCallback;
};
ENGINE_DESCRIBE(LessonReward, (engine::Component), (effect, TriggerCallback))

}  // namespace ZM::LK::Core
