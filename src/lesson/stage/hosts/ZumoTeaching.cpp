#include "lesson/stage/hosts/ZumoTeaching.h"

#include "common/collections/ListExtensions.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf::CommonUtils {

std::string GetRandomAnimation(const Animations& arr) { return std::string(ZM::ListExtensions::RandomEntry(arr)); }

void PlayAnimalAnimation(const engine::Asset<SoundInfo>& soundInfo, IStageHosts& utilsHolder) {
  constexpr float kCrossFade = 0.1f;
  const bool isZumo = soundInfo && soundInfo->name.ends_with("Zumoko");
  utilsHolder.PlayZumoAnimation(GetRandomAnimation(isZumo ? zumoTalkAnimation : zumoReactionAnimation), kCrossFade);
  utilsHolder.PlayFennoAnimation(GetRandomAnimation(isZumo ? fennoReactionAnimation : fennoTalkAnimation), kCrossFade);
}

engine::Routine corPlayZumoTeach(std::vector<engine::Asset<SoundInfo>> soundList,
                                 engine::Ref<IStageHosts> utilsHolder) {
  for (const engine::Asset<SoundInfo>& sound : soundList) {
    const float length = sound ? ZM::LK::Core::ActivitySoundManager::PlaySound(sound->name) : 0;
    PlayAnimalAnimation(sound, *utilsHolder);
    co_await engine::Seconds(length);
  }
}

}  // namespace Inkleaf::CommonUtils
