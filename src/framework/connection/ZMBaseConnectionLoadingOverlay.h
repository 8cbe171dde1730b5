#pragma once

#include "engine/base/Owner.h"

namespace ZM::Base {

/// The loading sign during the connection. The starter scene covers it until it releases the start.
class ZMBaseConnectionLoadingOverlay : public engine::Owner {
 public:
  void Initialize();
  void ShowConnectionLoadingOverlay();
  void CloseConnectionLoadingOverlay();

 private:
  void HandleReleaseStart();

  bool showConnectionScreen = false;
  bool isLoading = false;
  bool isVisible = false;  // the starter scene is gone
  int visibleSince = 0;    // the duration of the connection at that moment
};

}  // namespace ZM::Base
