#include "activities/general/RegisterGeneralActivities.h"
#include "activities/general/rotate/GeneralRotateActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterRotate() {
  engine::RegisterClasses<ZM::LK::Lesson::GeneralRotateObject, ZM::LK::Lesson::GeneralRotateActivity>();
}
