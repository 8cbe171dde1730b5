#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Base {

/// How the application has started. Pending until that is known, and then one of the others for the whole run.
enum class ZMBaseConnectionState { Pending, AllServicesOnline, PartiallyOnline, Offline };
ENGINE_DESCRIBE_ENUM(ZMBaseConnectionState, Pending, AllServicesOnline, PartiallyOnline, Offline)

}  // namespace ZM::Base
