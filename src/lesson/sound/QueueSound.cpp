#include "lesson/sound/QueueSound.h"

#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {
namespace {

engine::Routine PlayInTurn(std::vector<engine::Asset<ZMCommon::SoundInfo>> sounds,
                           engine::Ref<engine::Component> mono) {
  for (const auto& sound : sounds) {
    const auto stopped = std::make_shared<bool>(false);
    if (auto* manager = ActivitySoundManager::Instance()) manager->AddSound(sound);
    const float length = ActivitySoundManager::PlaySound(sound->name, nullptr, true, {},
                                                         engine::Bind(mono.Get(), [stopped](int) { *stopped = true; }));
    co_await engine::Seconds(length);
    if (*stopped) co_return;
  }
}

}  // namespace

float QueueSound::PlaySound(engine::Component& mono) {
  double seconds = 0;
  for (const auto& sound : SoundInfoList) {
    if (const auto clip = sound->GetCurrentClip()) seconds += clip->Length();
  }
  playSoundCor.Stop();
  playSoundCor = mono.Start(PlayInTurn(SoundInfoList, &mono));
  return static_cast<float>(seconds);
}

void QueueSound::StopSound() {
  playSoundCor.Stop();
  for (const auto& sound : SoundInfoList) ActivitySoundManager::StopSound(sound->name);
}

bool QueueSound::IsSoundPlaying() const {
  return std::ranges::any_of(SoundInfoList,
                             [](const auto& sound) { return ActivitySoundManager::IsSoundPlaying(sound->name); });
}

}  // namespace ZM::LK::Core
