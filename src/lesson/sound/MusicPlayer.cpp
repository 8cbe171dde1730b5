#include "lesson/sound/MusicPlayer.h"

#include "engine/scene/World.h"

namespace ZM::LK::Core {
namespace {

struct CurrentMusic {
  engine::Ref<MusicPlayer> player;
};

}  // namespace

MusicPlayer& MusicPlayer::Instance() {
  engine::Ref<MusicPlayer>& player = engine::World::Get().Part<CurrentMusic>().player;
  if (player) return *player;
  player = &engine::Make<MusicPlayer>("MusicPlayer");
  engine::World::Get().scenes.Keep(player->Object());
  player->soundPlayer = player->Object().GetBelow<ZMCommon::SoundPlayer>();
  player->soundPlayer->Initialize();
  return *player;
}

void MusicPlayer::PlayMusic(const std::string& musicName) {
  MusicPlayer& music = Instance();
  if (musicName == music.currentMusic && music.soundPlayer->IsSoundPlaying(music.currentSoundID)) return;
  music.soundPlayer->Stop(music.currentSoundID);
  music.currentMusic = musicName;
  music.currentSoundID = music.soundPlayer->Play(musicName);
}

void MusicPlayer::ToggleMusic(bool on) {
  const MusicPlayer& music = Instance();
  music.soundPlayer->SetVolume(music.currentSoundID, on ? 1 : 0, true);
}

}  // namespace ZM::LK::Core
