#include "framework/testmode/ZMBaseTestMode.h"

#include "engine/scene/World.h"

namespace ZM::Base {

ZMBaseTestMode& ZMBaseTestMode::Instance() { return engine::World::Get().Part<ZMBaseTestMode>(); }

}  // namespace ZM::Base
