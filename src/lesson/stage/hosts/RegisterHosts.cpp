#include "engine/fields/RegisterClass.h"
#include "lesson/stage/hosts/AnimalBehaviours.h"
#include "lesson/stage/hosts/AnimalSoundHelper.h"
#include "lesson/stage/hosts/LessonZumo.h"
#include "lesson/stage/hosts/ZumoHolder.h"

namespace ZM::LK::Core {

void RegisterHosts() {
  engine::RegisterClasses<LessonAnimal, LessonZumo, ZumoCamera, LessonAnimalHolder, ZumoHolder, AnimalClothHelper,
                          AnimalSoundHelper, AnimalIdleBehaviour, AnimalHolderPlayAnimationBehaviour,
                          AnimalChangeClothBehaviour>();
}

}  // namespace ZM::LK::Core
