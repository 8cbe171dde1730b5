#pragma once

#include "engine/base/Owner.h"

namespace Inkleaf {

/// Puts the backend's news of a newer version before the user, now and whenever there is more.
class LKUpdaterController : public engine::Owner {
 public:
  void Initialize();
  void CheckForUpdate();

 private:
  void OnGameCustomisableAlertReceived();
  void TryToShowCustomAlert();
};

}  // namespace Inkleaf
