#include "activities/speaking/wheel/TurnTableActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterWheel() {
  using namespace Inkleaf;
  engine::RegisterClasses<SpinningWheel, TurnTableActivity>();
}
