#include "activities/general/hints/HintSystem.h"
#include "activities/general/hints/Reminder.h"
#include "activities/general/hints/TeachHintBehavior.h"
#include "activities/general/hints/WayHint.h"
#include "engine/fields/RegisterClass.h"

void RegisterHints() {
  using namespace Inkleaf;
  using namespace ZM::LK::Lesson;
  engine::RegisterClasses<DashedLine, HintDragVisual, HintDrag, HintSystem, Reminder, WayHint, TeachHintBehavior>();
}
