#include "lesson/sound/GeneralSoundPlayer.h"

#include "engine/scene/World.h"

namespace ZM::LK::Core {
namespace {

using ZMCommon::SoundPlayer;

/// Each player counts its own ids, so an id alone doesn't identify a sound.
struct Started {
  engine::Ref<SoundPlayer> player;
  int id = -1;
};

struct General {
  std::vector<engine::Ref<GeneralSoundPlayer>> instanceList;
  Started noOverlap;
};
General& TheGeneral() { return engine::World::Get().Part<General>(); }

std::vector<SoundPlayer*> Players() {
  auto& instances = TheGeneral().instanceList;
  std::erase_if(instances, [](const auto& one) { return !one || !one->soundPlayer; });
  std::vector<SoundPlayer*> players;
  for (const auto& one : instances) players.push_back(one->soundPlayer.Get());
  return players;
}

Started Play(const std::string& name, engine::SceneObject* parent) {
  for (SoundPlayer* player : Players()) {
    // A player on a hidden page would be silent.
    if (!player->IsRunning()) continue;
    if (const int id = player->Play(name, parent); id >= 0) return {player, id};
  }
  return {};
}

}  // namespace

void GeneralSoundPlayer::OnCreated() {
  if (!soundPlayer) soundPlayer = Object().GetBelow<SoundPlayer>(engine::Include::Inactive);
  if (!soundPlayer) return;
  soundPlayer->Initialize();
  TheGeneral().instanceList.emplace_back(this);
}

int GeneralSoundPlayer::PlaySound(const std::string& name, engine::SceneObject* parent) {
  return Play(name, parent).id;
}

void GeneralSoundPlayer::PlaySoundNoOverlap(const std::string& name, engine::SceneObject* parent) {
  if (IsPlaying(name)) return;
  Started& last = TheGeneral().noOverlap;
  if (last.player) last.player->Stop(last.id);
  last = Play(name, parent);
}

bool GeneralSoundPlayer::IsPlaying(const std::string& name) {
  return std::ranges::any_of(Players(), [&](const SoundPlayer* player) { return player->IsSoundPlaying(name); });
}

void GeneralSoundPlayer::StopSound(int id) {
  for (SoundPlayer* player : Players()) player->Stop(id);
}
void GeneralSoundPlayer::StopSound(const std::string& name) {
  for (SoundPlayer* player : Players()) player->Stop(name);
}

}  // namespace ZM::LK::Core
