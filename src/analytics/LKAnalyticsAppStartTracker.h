#pragma once

#include "engine/run/RunStart.h"

namespace Inkleaf {

/// Sends the event for the application's start when the backend's data for all modules has arrived.
class LKAnalyticsAppStartTracker : public engine::RunStart {
 public:
  void OnFirstSceneLoaded() override;
};
ENGINE_DESCRIBE(LKAnalyticsAppStartTracker, (engine::RunStart), ())

}  // namespace Inkleaf
