#include "activities/general/RegisterGeneralActivities.h"
#include "activities/general/hover/HoverActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterHover() {
  using namespace ZM::LK::Lesson;
  engine::RegisterClasses<HoverItem, HoverArea, HoverActivity>();
}
