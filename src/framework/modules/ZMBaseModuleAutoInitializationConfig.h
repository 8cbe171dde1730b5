#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace ZM::Base {

/// The scenes in which the modules initialise automatically.
/// assets/data/ZMBase/ZMBaseModuleAutoInitializationConfig.json can override it.
struct ZMBaseModuleAutoInitializationConfig : engine::DataAsset {
  std::vector<std::string> scenesForInitializingModules{"ZMStarter", "OBBloader"};
};
ENGINE_DESCRIBE(ZMBaseModuleAutoInitializationConfig, (engine::DataAsset), (scenesForInitializingModules))

}  // namespace ZM::Base
