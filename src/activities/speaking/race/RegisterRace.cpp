#include "activities/speaking/race/HurdlesRaceActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterRace() {
  using namespace Inkleaf;
  engine::RegisterClasses<HurdlesRunner, HurdlesRaceGame, SelectRole, HurdlesRaceActivity>();
}
