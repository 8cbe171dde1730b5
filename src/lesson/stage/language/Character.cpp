#include "lesson/stage/language/Character.h"

#include "content/catalogue/LKDataManager.h"
#include "content/strokes/SVGCharacterDataLoader.h"
#include "lesson/stage/language/VowelToneEncodeTable.h"
#include "lesson/stage/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

std::string Character::PinyinWithTone() const { return VowelToneEncodeTable::DecodeVowel(pinyin); }

std::string Character::GetCharacterVoFolderName(int semesterIndex, int) {
  return std::string("Assets/BundledResources/Inkleaf/SoundAssets/") +
         (semesterIndex == 0 ? "ZumokoPinYin/" : "L6_Voice_1PinYin/");
}

std::string Character::GetSoundPath() const {
  const auto& week = ::LK::Core::LKDataManager::Instance().currentWeekInfo;
  const int semester = week && week->parentSemesterInfo ? week->parentSemesterInfo->index : 0;
  return GetCharacterVoFolderName(semester) + GetAudioClipName();
}

float Character::PlaySound(engine::Callback<int> onCompelete, engine::Callback<int> onStop) const {
  return ActivitySoundManager::PlaySound(GetAudioClipName(), nullptr, true, std::move(onCompelete), std::move(onStop));
}

bool Character::IsSoundPlaying() const { return ActivitySoundManager::IsSoundPlaying(GetAudioClipName()); }

Character::Strokes Character::GetSVGCharacterData(std::string characterName) {
  return SVGCharacter::SVGCharacterDataLoader::Load(std::move(characterName), true);
}

}  // namespace ZM::LK::Core
