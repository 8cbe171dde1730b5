#pragma once

#include "engine/base/Owner.h"

namespace Inkleaf {

/// Shows the backend's messages about newer versions, at the start and when new ones arrive.
class LKUpdaterController : public engine::Owner {
 public:
  void Initialize();
  void CheckForUpdate();

 private:
  void OnGameCustomisableAlertReceived();
  void TryToShowCustomAlert();
};

}  // namespace Inkleaf
