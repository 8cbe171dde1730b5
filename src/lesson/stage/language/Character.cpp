#include "lesson/stage/language/Character.h"

#include "lesson/stage/language/VowelToneEncodeTable.h"
#include "lesson/stage/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

std::string Character::PinyinWithTone() const { return VowelToneEncodeTable::DecodeVowel(pinyin); }

std::string Character::GetCharacterVoFolderName(int semesterIndex, int) {
  return std::string("Assets/BundledResources/Inkleaf/SoundAssets/") +
         (semesterIndex == 0 ? "ZumokoPinYin/" : "L6_Voice_1PinYin/");
}

std::string Character::GetSoundPath() const { return GetCharacterVoFolderName(0) + GetAudioClipName(); }

float Character::PlaySound(engine::Callback<int> onCompelete, engine::Callback<int> onStop) const {
  return ActivitySoundManager::PlaySound(GetAudioClipName(), nullptr, true, std::move(onCompelete), std::move(onStop));
}

bool Character::IsSoundPlaying() const { return ActivitySoundManager::IsSoundPlaying(GetAudioClipName()); }

}  // namespace ZM::LK::Core
