#include "engine/fields/RegisterClass.h"
#include "lesson/props/triggers/ActionTriger.h"
#include "lesson/props/triggers/ChangeOrderWhenDrag.h"

void RegisterTriggers() {
  using namespace Inkleaf;
  engine::RegisterClasses<AnimationTriger, SVGAnimationTriger, SVGSwitchTriger, TrigerTimer, ChangeOrderWhenDrag,
                          ValueChangeHelper>();
}
