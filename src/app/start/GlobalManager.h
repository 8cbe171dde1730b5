#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/World.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace Inkleaf {

/// Starts the general background music, which plays until a page starts its own.
class GlobalManager : public engine::Component {
 public:
  static constexpr auto generalBGM = "Ink Garden - Indoor Lesson2 full loop-mp3";

  void OnStarted() override {
    auto& kept = engine::World::Get().Part<engine::Ref<GlobalManager>>();
    if (kept) {
      Object().Destroy();  // another scene has already created one
    } else {
      kept = this;
      engine::World::Get().scenes.Keep(Object());
    }
    ZM::LK::Core::GeneralSoundPlayer::PlaySoundNoOverlap(generalBGM);
  }
};
ENGINE_DESCRIBE(GlobalManager, (engine::Component), ())

}  // namespace Inkleaf
