#pragma once

#include "engine/run/RunStart.h"

namespace Inkleaf {

/// Counts the application's start, once the backend's data for all modules has come.
class LKAnalyticsAppStartTracker : public engine::RunStart {
 public:
  void OnFirstSceneLoaded() override;
};
ENGINE_DESCRIBE(LKAnalyticsAppStartTracker, (engine::RunStart), ())

}  // namespace Inkleaf
