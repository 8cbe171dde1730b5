#include "engine/native/DeviceSettings.h"

#include "engine/scene/World.h"

namespace engine {

DeviceSettings& DeviceSettings::Instance() { return World::Get().Part<DeviceSettings>(); }

}  // namespace engine
