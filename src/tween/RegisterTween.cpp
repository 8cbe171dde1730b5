#include "engine/fields/RegisterClass.h"
#include "tween/ZMTweenObjManager.h"

void RegisterTween() {
  using namespace ZM::Base;
  engine::RegisterClasses<ZMTweenObjManager>();
}
