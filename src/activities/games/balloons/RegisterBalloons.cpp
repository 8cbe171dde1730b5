#include "activities/games/RegisterBoardGames.h"
#include "activities/games/balloons/TapBalloonActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterBalloons() {
  engine::RegisterClasses<Core::Balloon, ZM::LK::LessonModulize::TapBalloonActivity>();
}
