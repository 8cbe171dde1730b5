#include "qa/RegisterQa.h"

#include "engine/fields/RegisterClass.h"
#include "qa/touch/TouchPlayground.h"

namespace Inkleaf {

void RegisterQa() { engine::RegisterClasses<TouchPlayground>(); }

}  // namespace Inkleaf
