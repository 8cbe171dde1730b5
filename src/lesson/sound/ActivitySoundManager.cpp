#include "lesson/sound/ActivitySoundManager.h"

#include "common/log/LKLogger.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"

namespace ZM::LK::Core {

using Inkleaf::LKLogger;
using ZMCommon::SoundInfo;
using ZMCommon::SoundList;
using ZMCommon::SoundPlayer;

namespace {

struct Shared {
  engine::Ref<ActivitySoundManager> instance;
  engine::Event<const std::string&> onSoundPlay;
  // The last sound with an interrupt order.
  engine::Asset<SoundInfo> lastSound;
  engine::Ref<SoundPlayer> lastSoundPlayer;
};
Shared& TheShared() { return engine::World::Get().Part<Shared>(); }

/// Cuts off the last sound that has an interrupt order. Returns false if it continues, because its order is higher.
bool MakeRoomFor(const SoundInfo& next) {
  const Shared& shared = TheShared();
  if (!shared.lastSoundPlayer || !shared.lastSoundPlayer->IsSoundGoingOn(shared.lastSound->name)) return true;
  const std::string older = shared.lastSound->name;
  LKLogger::Log("打断逻辑：" + older + " True");
  LKLogger::Log("打断逻辑：旧音效：" + older);
  if (next.interruptOrder < shared.lastSound->interruptOrder) {
    LKLogger::Log("打断逻辑：旧音效 优先级高， 不打断");
    return false;
  }
  LKLogger::Log("打断逻辑：打断旧音效");
  ActivitySoundManager::StopSound(older);
  return true;
}

}  // namespace

void ActivitySoundCollecter::Initialize() {
  if (soundList) return;
  const auto* player = Object().GetBelow<SoundPlayer>(engine::Include::Inactive);
  soundList = player ? player->Object().GetBelow<SoundList>(engine::Include::Inactive) : nullptr;
}

ActivitySoundManager* ActivitySoundManager::Instance() { return TheShared().instance.Get(); }
engine::Event<const std::string&>& ActivitySoundManager::OnSoundPlay() { return TheShared().onSoundPlay; }

void ActivitySoundManager::Intialize(SoundPlayer* general) {
  TheShared().instance = this;
  generalSoundPlayer = general;
  soundInfoDic.clear();
  engine::log::Message("SoundList.SetParent ActivitySoundManager.Init {}", Object().Name());

  const auto lists = soundPlayer->Object().GetAllBelow<SoundList>(engine::Include::Inactive);
  if (lists.empty()) return;
  std::vector<engine::Asset<SoundInfo>> merged;
  for (const SoundList* list : lists) merged.insert(merged.end(), list->sounds.begin(), list->sounds.end());
  for (ActivitySoundCollecter* collecter : Object().GetAllBelow<ActivitySoundCollecter>(engine::Include::Inactive)) {
    collecter->Initialize();
    if (collecter->soundList)
      merged.insert(merged.end(), collecter->soundList->sounds.begin(), collecter->soundList->sounds.end());
  }
  constexpr int standardPoolSize = 10;
  lists.front()->sounds = merged;
  lists.front()->Initialize(standardPoolSize);

  const auto enter = [this](const SoundList& list) {
    for (const auto& sound : list.sounds) {
      if (sound) soundInfoDic[sound->name] = sound;
    }
  };
  enter(*lists.front());
  if (!general) return;
  for (const SoundList* list : general->Object().GetAllBelow<SoundList>(engine::Include::Inactive)) enter(*list);
}

void ActivitySoundManager::OnStarted() {
  if (autoInitialize && !Instance()) Intialize(nullptr);
}

void ActivitySoundManager::AddSound(const engine::Asset<SoundInfo>& sound) {
  if (soundInfoDic.contains(sound->name)) return;
  if (auto* list = soundPlayer->Object().GetBelow<SoundList>(engine::Include::Inactive)) {
    list->sounds.push_back(sound);
    soundInfoDic[sound->name] = sound;
  }
}

void ActivitySoundManager::ForBothPlayers(const std::function<void(SoundPlayer&)>& call) const {
  for (const auto& player : {soundPlayer, generalSoundPlayer}) {
    if (player) call(*player);
  }
}

float ActivitySoundManager::PlaySound(const std::string& soundName, engine::SceneObject* parent, bool stopOldSound,
                                      Handler onComplete, Handler onStop) {
  const ActivitySoundManager* manager = Instance();
  if (!manager || soundName.empty() || !manager->soundInfoDic.contains(soundName)) return 0;
  SoundPlayer* player = manager->soundPlayer.Get();
  std::optional<ZMCommon::Sound> sound = player ? player->GetSound(soundName) : std::nullopt;
  if (!sound && manager->generalSoundPlayer) {
    player = manager->generalSoundPlayer.Get();
    sound = player->GetSound(soundName);
  }
  if (!sound) return 0;
  sound->RecycleAudioSource();  // the player takes an audio source of its own
  const engine::Asset<SoundInfo> info = sound->soundInfo;

  Shared& shared = TheShared();
  if (info->interruptOrder > 0 && !MakeRoomFor(*info)) return 0;
  if (stopOldSound) StopSound(soundName);
  const int id = player->Play(soundName, parent, std::move(onComplete), std::move(onStop));
  const float length = id < 0 ? 0 : player->GetClipLength(id);
  if (info->interruptOrder > 0) shared.lastSound = info, shared.lastSoundPlayer = player;
  shared.onSoundPlay(soundName);
  const bool hasClip = !info->audioClips.empty() && info->audioClips.front();
  LKLogger::Log("ActivitySoundManager.PlaySound: " + soundName +
                " audioClipName:" + (hasClip ? info->audioClips.front()->Name() : ""));
  return length;
}

float ActivitySoundManager::Play(const engine::Asset<SoundInfo>& sound, engine::SceneObject* parent) {
  if (!sound || !Instance()) return 0;
  Instance()->AddSound(sound);
  return PlaySound(sound->name, parent, true);
}

void ActivitySoundManager::StopSound(const std::string& sound) {
  if (const auto* manager = Instance(); manager && !sound.empty()) {
    manager->ForBothPlayers([&](SoundPlayer& player) { player.Stop(sound); });
  }
}
void ActivitySoundManager::MuteSound(const std::string& sound) {
  if (const auto* manager = Instance()) {
    manager->ForBothPlayers([&](SoundPlayer& player) { player.Mute(sound, 0); });
  }
}
bool ActivitySoundManager::IsSoundPlaying(const std::string& sound) {
  bool playing = false;
  if (const auto* manager = Instance()) {
    manager->ForBothPlayers([&](const SoundPlayer& player) { playing = playing || player.IsSoundPlaying(sound); });
  }
  return playing;
}
bool ActivitySoundManager::SomebodySpeaks() {
  return std::ranges::any_of(engine::World::Get().FindAll<engine::AudioSource>(), &engine::AudioSource::IsSpeaking);
}
engine::Asset<engine::AudioClip> ActivitySoundManager::GetCurrentAudioClip(const std::string& sound) {
  const ActivitySoundManager* manager = Instance();
  if (!manager) return {};
  const auto found = manager->soundInfoDic.find(sound);
  return found == manager->soundInfoDic.end() ? engine::Asset<engine::AudioClip>() : found->second->GetCurrentClip();
}

}  // namespace ZM::LK::Core
