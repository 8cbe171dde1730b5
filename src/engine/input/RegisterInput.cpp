#include "engine/input/RegisterInput.h"

#include "engine/input/TouchWords.h"

namespace engine {

void RegisterInput() { AddTouchWords(); }

}  // namespace engine
