#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Base {

/// The settings that every game has.
enum class ZMGameSettingsProxySetting { SFX, Music };
ENGINE_DESCRIBE_ENUM(ZMGameSettingsProxySetting, SFX, Music)

}  // namespace ZM::Base
