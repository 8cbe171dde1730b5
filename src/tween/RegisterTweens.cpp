#include "tween/RegisterTweens.h"

#include "engine/fields/RegisterClass.h"
#include "tween/ZMTweenObjManager.h"

namespace ZM::Base {

void RegisterTweens() { engine::RegisterClasses<ZMTweenObjManager>(); }

}  // namespace ZM::Base
