#include "sound/SoundPlayer.h"

#include "engine/scene/World.h"
#include "engine/sound/SpokenLine.h"
#include "engine/window/WindowEvents.h"

#include <algorithm>
#include <utility>

using engine::Ref;
using engine::SceneObject;

namespace ZMCommon {
namespace {

// Seconds in which an interrupted voice fades away. If no more than its last syllable is left, that may end.
constexpr float kHushing = 0.1f, kLastSyllable = 0.3f + engine::SpokenLine::kBreath;

struct MuteSwitch {
  bool mute = false;
  engine::Event<bool> changed;

  void Toggle(bool on) {
    mute = on;
    changed(on);
  }
};

/// The settings that all players share.
struct Switches : engine::Owner {
  MuteSwitch sounds, music;
  MuteSwitch rest;  // mutes the music while nobody is using the application
  float relativeVolume = 1;

  Switches() {
    engine::World::Get().AddToPhase(engine::Phase::Input, this, [this] {
      const bool mayRest = engine::WindowEvents::Instance().MayRest();
      if (mayRest != rest.mute) rest.Toggle(mayRest);
    });
  }
};
Switches& Shared() { return engine::World::Get().Part<Switches>(); }

/// The line that was spoken last.
struct Voice {
  Ref<SoundPlayer> player;
  int id = -1;
};

}  // namespace

void SoundPlayer::ToggleSoundsMute(bool mute) { Shared().sounds.Toggle(mute); }
void SoundPlayer::ToggleMusicMute(bool mute) { Shared().music.Toggle(mute); }
bool SoundPlayer::AreSoundsMuted() { return Shared().sounds.mute; }
engine::Event<bool>& SoundPlayer::onSoundsMute() { return Shared().sounds.changed; }
engine::Event<bool>& SoundPlayer::onMusicMute() { return Shared().music.changed; }
float SoundPlayer::RelativeVolume() { return Shared().relativeVolume; }
void SoundPlayer::SetRelativeVolume(float volume) { Shared().relativeVolume = std::clamp(volume, 0.f, 1.f); }

void SoundPlayer::OnCreated() {
  if (autoInitialize) Initialize();
}

void SoundPlayer::Initialize() {
  if (std::exchange(initialized, true)) return;
  for (MuteSwitch* muteSwitch : {&Shared().sounds, &Shared().music, &Shared().rest}) {
    muteSwitch->changed.Add(this, &SoundPlayer::FollowSwitches);
  }

  soundEventPool = SoundInternal::SoundEventPool(soundEventPoolSize);
  std::erase(soundLists, nullptr);
  for (Ref<SoundList>& list : soundLists) {
    const SceneObject& holder = list->Object();
    if (holder.Parent() != &Object() && !Object().IsUnder(holder))
      list = &Duplicate(holder, &Object()).Need<SoundList>();
    list->Initialize(soundEventPoolSize);
  }
}

int SoundPlayer::Play(const std::string& name, SceneObject* parent, glm::vec3 position, Handler onSoundComplete,
                      Handler onSoundStop) {
  std::optional<Sound> sound = GetSound(name);
  if (!sound) return -1;
  const int id = eventIDGenerator.GetID();
  SoundEvent& event = *curPlayingTraceableSounds.emplace_back(soundEventPool.GetInstance());
  event.onComplete.Add(this, &SoundPlayer::OnSoundEventComplete);
  event.completeCallback = std::move(onSoundComplete);
  event.stopCallback = std::move(onSoundStop);
  const bool mute = IsMuted(*sound->soundInfo);
  event.Start(id, std::move(*sound), parent, position, mute);
  TakeTurn(event);
  return id;
}
int SoundPlayer::Play(const std::string& name, Handler onSoundComplete, Handler onSoundStop) {
  return Play(name, nullptr, glm::vec3(0), std::move(onSoundComplete), std::move(onSoundStop));
}
int SoundPlayer::Play(const std::string& name, SceneObject* parent, Handler onSoundComplete, Handler onSoundStop) {
  return Play(name, parent, glm::vec3(0), std::move(onSoundComplete), std::move(onSoundStop));
}
int SoundPlayer::Play(const std::string& name, glm::vec3 position) { return Play(name, nullptr, position); }

void SoundPlayer::HushVoice() {
  const Voice last = std::exchange(engine::World::Get().Part<Voice>(), {});
  if (!last.player) return;
  const float left = last.player->GetClipLength(last.id) * (1 - last.player->GetNormalizedTime(last.id));
  last.player->Stop(last.id, left < kLastSyllable ? left : kHushing);
}

void SoundPlayer::TakeTurn(const SoundEvent& event) {
  const auto& clip = event.GetSound().audioSource->clip;
  if (!clip || !engine::SpokenLine::IsVoice(clip.Path())) return;
  HushVoice();
  engine::World::Get().Part<Voice>() = {this, event.EventID()};
}

std::optional<Sound> SoundPlayer::GetSound(const std::string& soundName) {
  if (!initialized) return std::nullopt;
  for (const Ref<SoundList>& list : soundLists) {
    if (std::optional<Sound> sound = list->GetSound(soundName)) return sound;
  }
  return std::nullopt;
}

void SoundPlayer::Stop(int soundEventID, float fadeout) {
  SoundEvent* event = FindRunning(soundEventID);
  if (!event) return;
  event->Stop(fadeout);
  std::exchange(event->stopCallback, nullptr)(soundEventID);
}
void SoundPlayer::Stop(const std::string& name, float fadeout) {
  ForEachRunning(name, [=](SoundEvent& event) { event.Stop(fadeout); });
}
void SoundPlayer::StopAll() {
  ForEachRunning([](SoundEvent& event) { event.Stop(-1); });
}

void SoundPlayer::Mute(int soundEventID, float fadeout) {
  if (SoundEvent* event = FindRunning(soundEventID)) event->Mute(fadeout);
}
void SoundPlayer::Mute(const std::string& name, float fadeout) {
  ForEachRunning(name, [=](SoundEvent& event) { event.Mute(fadeout); });
}
void SoundPlayer::UnMute(int soundEventID, float fadein) {
  if (SoundEvent* event = FindRunning(soundEventID)) event->UnMute(fadein);
}
void SoundPlayer::UnMute(const std::string& name, float fadein) {
  ForEachRunning(name, [=](SoundEvent& event) { event.UnMute(fadein); });
}

bool SoundPlayer::IsSoundPlaying(const std::string& name) const {
  return std::ranges::any_of(curPlayingTraceableSounds, [&](const auto& event) { return event->Name() == name; });
}

bool SoundPlayer::IsSoundGoingOn(const std::string& name) const {
  return std::ranges::any_of(curPlayingTraceableSounds, [&](const auto& event) {
    return event->Name() == name && !event->IsStopping() && !IsOver(event->EventID());
  });
}

void SoundPlayer::SetVolume(int soundEventID, float volume, bool stopFade) {
  if (SoundEvent* event = Find(soundEventID)) event->SetVolume(volume, stopFade);
}
void SoundPlayer::SetVolumeForSoundPlayer(float volume, bool stopFade) {
  for (const auto& event : curPlayingTraceableSounds) event->SetVolume(volume, stopFade);
}
void SoundPlayer::SetPitch(int soundEventID, float pitch) {
  if (SoundEvent* event = Find(soundEventID)) event->SetPitch(pitch);
}
void SoundPlayer::SetNormalizedTime(int soundEventID, float normalizedTime) {
  if (SoundEvent* event = Find(soundEventID)) event->SetNormalizedTime(normalizedTime);
}

float SoundPlayer::GetVolume(int soundEventID) const {
  const SoundEvent* event = Find(soundEventID);
  return event ? event->GetVolume() : -1;
}
float SoundPlayer::GetTargetVolume(int soundEventID) const {
  const SoundEvent* event = Find(soundEventID);
  return event ? event->TargetVolume() : -1;
}
float SoundPlayer::GetNormalizedTime(int soundEventID) const {
  const SoundEvent* event = Find(soundEventID);
  return event ? event->GetNormalizedTime() : -1;
}
bool SoundPlayer::IsFadingIn(int soundEventID) const {
  const SoundEvent* event = Find(soundEventID);
  return event && event->IsFadingIn();
}
bool SoundPlayer::IsFadingOut(int soundEventID) const {
  const SoundEvent* event = Find(soundEventID);
  return event && event->IsFadingOut();
}
float SoundPlayer::GetClipLength(int soundEventID) const {
  const SoundEvent* event = Find(soundEventID);
  return event ? static_cast<float>(event->GetSound().audioSource->Length()) : 0;
}

void SoundPlayer::OnFrame() {
  ForEachRunning([](SoundEvent& event) { event.Update(); });
}

bool SoundPlayer::IsMuted(const SoundInfo& sound) const {
  const Switches& shared = Shared();
  return playMusic || sound.isMusic ? shared.music.mute || shared.rest.mute : shared.sounds.mute;
}

void SoundPlayer::FollowSwitches() {
  for (const auto& event : curPlayingTraceableSounds) event->ToggleMute(IsMuted(*event->GetSound().soundInfo));
}

void SoundPlayer::OnSoundEventComplete(SoundEvent& event) {
  soundEventsToStop.push_back(event.EventID());
  event.onComplete.Remove(this, &SoundPlayer::OnSoundEventComplete);
  event.stopCallback = nullptr;
  std::exchange(event.completeCallback, nullptr)(event.EventID());
}

/// The handlers may stop or start sounds, which changes these lists during the loop.
void SoundPlayer::CleanCompletedSoundEvents() {
  for (std::size_t i = 0; i < soundEventsToStop.size(); ++i) {
    const int id = soundEventsToStop[i];
    const auto found =
        std::ranges::find(curPlayingTraceableSounds, id, [](const auto& event) { return event->EventID(); });
    std::unique_ptr<SoundEvent> event = std::move(*found);
    curPlayingTraceableSounds.erase(found);
    event->Recycle();
    soundEventPool.Recycle(std::move(event));
    OnSoundComplete(id);
  }
  soundEventsToStop.clear();
}

SoundPlayer::SoundEvent* SoundPlayer::Find(int soundEventID) const {
  const auto found =
      std::ranges::find(curPlayingTraceableSounds, soundEventID, [](const auto& event) { return event->EventID(); });
  return found == curPlayingTraceableSounds.end() ? nullptr : found->get();
}

bool SoundPlayer::IsOver(int soundEventID) const {
  return std::ranges::find(soundEventsToStop, soundEventID) != soundEventsToStop.end();
}

/// Leaves out sounds that start during the loop.
void SoundPlayer::ForEachRunning(const std::function<void(SoundEvent&)>& call) {
  for (std::size_t i = 0, count = curPlayingTraceableSounds.size(); i < count; ++i) {
    SoundEvent& event = *curPlayingTraceableSounds[i];
    if (!IsOver(event.EventID())) call(event);
  }
}
void SoundPlayer::ForEachRunning(const std::string& name, const std::function<void(SoundEvent&)>& call) {
  ForEachRunning([&](SoundEvent& event) {
    if (event.Name() == name) call(event);
  });
}

}  // namespace ZMCommon
