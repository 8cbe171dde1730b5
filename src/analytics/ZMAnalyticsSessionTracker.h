#pragma once

#include "engine/scene/Component.h"

namespace Inkleaf {

/// Sends events for the application's start and pauses, and for how long a child played between them.
class ZMAnalyticsSessionTracker : public engine::Component {
 public:
  /// A session after a pause counts only from this length on; the first one always.
  static constexpr double MinTimeDifferenceFromLastSessionTime = 30;

  void OnCreated() override;
  void OnPause(bool paused) override;

 private:
  void HandleIntroComplete();
  void HandleModulesLaunched();

  double playingSince = 0;
  bool hasResumed = false;
};

}  // namespace Inkleaf
