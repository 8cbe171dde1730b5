#include "activities/general/hover/HoverActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterHover() {
  using namespace Inkleaf;
  using namespace ZM::LK::Lesson;
  engine::RegisterClasses<HoverItem, HoverArea, HoverActivity>();
}
