#include "engine/fields/RegisterClass.h"
#include "lesson/chains/TapInteract.h"

namespace ZM::LK::Core {

void RegisterChains() { engine::RegisterClasses<TapInteract, RapidTapInteract>(); }

}  // namespace ZM::LK::Core
