#include "engine/fields/RegisterClass.h"
#include "lesson/stage/hosts/AnimalBehaviours.h"
#include "lesson/stage/hosts/AnimalSoundHelper.h"
#include "lesson/stage/hosts/LessonZumo.h"
#include "lesson/stage/hosts/ZumoHolder.h"

void RegisterHosts() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<LessonAnimal, LessonZumo, ZumoCamera, LessonAnimalHolder, ZumoHolder, AnimalClothHelper,
                          AnimalSoundHelper, AnimalIdleBehaviour, AnimalHolderPlayAnimationBehaviour,
                          AnimalChangeClothBehaviour>();
}
