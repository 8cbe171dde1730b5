#include "lesson/stage/hosts/AnimalSoundHelper.h"

#include "engine/fields/Enum.h"

namespace ZM::LK::Core {

std::string AnimalSoundHelper::SoundName(LessonAnimalType animalType, AnimalToneType animalToneType) {
  using enum LessonAnimalType;
  constexpr const char* kHostTones[] = {"_Hi", "_Positive", "_Nagetive"};
  const std::string tone = kHostTones[static_cast<int>(animalToneType)];
  if (animalType == Zumoko) return "Zumoko" + tone;
  if (animalType == Fenno || animalType == FennoCrawl) return "Fenno" + tone;
  if (animalType > Orvik) return {};
  return "IG_VO_Role_" + engine::EnumName(animalType) + "_" + engine::EnumName(animalToneType);
}

void AnimalSoundHelper::PlayAnimalSound(LessonAnimalType animalType, AnimalToneType animalToneType) {
  if (!soundPlayer) soundPlayer = &Object().Need<ZMCommon::SoundPlayer>();
  if (const std::string name = SoundName(animalType, animalToneType); !name.empty()) soundPlayer->Play(name);
}

}  // namespace ZM::LK::Core
