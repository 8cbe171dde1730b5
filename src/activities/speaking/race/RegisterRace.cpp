#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/race/HurdlesRaceActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterRace() {
  engine::RegisterClasses<NineGrid, ScrollBackground, HurdlesRunner, HurdlesRaceGame, SelectRole,
                          HurdlesRaceActivity>();
}
