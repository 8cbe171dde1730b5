#include "activities/general/hints/HintSystem.h"
#include "engine/fields/RegisterClass.h"

void RegisterHints() {
  using namespace Inkleaf;
  using namespace ZM::LK::Lesson;
  engine::RegisterClasses<DashedLine, HintDragVisual, HintDrag, HintSystem>();
}
