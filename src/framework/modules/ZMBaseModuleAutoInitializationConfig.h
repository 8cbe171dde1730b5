#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace ZM::Base {

/// In which scenes the modules initialise by themselves. assets/data/ZMBase/ZMBaseModuleAutoInitializationConfig.json
/// may say otherwise.
struct ZMBaseModuleAutoInitializationConfig : engine::DataAsset {
  std::vector<std::string> scenesForInitializingModules{"ZMStarter", "OBBloader"};
};
ENGINE_DESCRIBE(ZMBaseModuleAutoInitializationConfig, (engine::DataAsset), (scenesForInitializingModules))

}  // namespace ZM::Base
