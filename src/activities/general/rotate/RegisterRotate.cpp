#include "activities/general/rotate/GeneralRotateActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterRotate() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZM::LK::Lesson::GeneralRotateObject, ZM::LK::Lesson::GeneralRotateActivity>();
}
