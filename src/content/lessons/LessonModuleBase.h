#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace Inkleaf {

/// The loader's interface to a lesson module.
class LessonModuleBase : public engine::DataAsset {
 public:
  /// The names of the lesson templates that it needs. Empty ones are ignored.
  virtual std::vector<std::string> GetPreloadPath() const { return {}; }
};
ENGINE_DESCRIBE(LessonModuleBase, (engine::DataAsset), ())

}  // namespace Inkleaf
