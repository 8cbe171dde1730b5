/*
 * Finds or creates the player for interface sounds. Instance relies on Initialize, which enters
 * the player in the World.
 */
#include "sound/GeneralUISoundPlayer.h"

#include "engine/scene/World.h"

namespace Inkleaf {
namespace {

struct Current {
  engine::Ref<GeneralUISoundPlayer> player;
};

}  // namespace

GeneralUISoundPlayer& GeneralUISoundPlayer::Instance() {
  const auto& current = engine::World::Get().Part<Current>().player;
  if (!current) {
    if (const auto sounds = engine::Resources::Load<engine::Template>("sounds/InterfaceSounds")) sounds->Make();
  }
  // The template may be missing or contain no such player, so this checks again. `current` is a
  // reference into the World's part and therefore shows what Initialize has stored meanwhile.
  if (!current) engine::SceneObject::Make("InterfaceSounds").Add<GeneralUISoundPlayer>();  // silent without assets
  return *current;
}

void GeneralUISoundPlayer::Initialize() {
  SoundPlayer::Initialize();
  engine::World::Get().scenes.Keep(Object());
  engine::World::Get().Part<Current>().player = this;
}

void GeneralUISoundPlayer::PlayUISound(const std::string& soundName, bool stopOld) {
  if (IsSoundPlaying(soundName)) {
    if (!stopOld) return;
    Stop(soundName);
  }
  Play(soundName);
}

}  // namespace Inkleaf
