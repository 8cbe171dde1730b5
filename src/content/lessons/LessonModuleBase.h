#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace Inkleaf {

/// What the loader knows of a lesson module.
class LessonModuleBase : public engine::DataAsset {
 public:
  /// The names of the lesson templates that it will ask for. Empty ones don't count.
  virtual std::vector<std::string> GetPreloadPath() const { return {}; }
};
ENGINE_DESCRIBE(LessonModuleBase, (engine::DataAsset), ())

}  // namespace Inkleaf
