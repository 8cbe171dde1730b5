#include "activities/games/balloons/TapBalloonActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterBalloons() {
  using namespace Inkleaf;
  engine::RegisterClasses<Core::Balloon, ZM::LK::LessonModulize::TapBalloonActivity>();
}
