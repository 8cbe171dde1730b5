#pragma once

#include "engine/base/Event.h"

#include <optional>
#include <string>

namespace Inkleaf {

struct ZMUpdaterData {
  struct AlertData {
    std::string title, message, buttonOkay, buttonCancel;
    bool hasTwoButtons = false;
    bool isRequired = false;  // the application ends after the answer
    std::string appStoreUrl;
  };
};

/// Holds the backend's news of a newer version. It doesn't listen to the backend yet, so there is none.
class ZMUpdater : public engine::Owner {
 public:
  static ZMUpdater& Instance();

  bool IsInitialized = false;
  std::optional<ZMUpdaterData::AlertData> GameCustomisableAlert;  // for a popup of the application
  engine::Event<> OnGameCustomisableAlertReceived, OnAlertPending;

  // The alert in a dialog of the device.
  bool IsAlertPending() const { return false; }
  void ShowAlert() {}
};

struct ZMUpdaterAlertController {
  /// "0" is okay and leads a grown-up to the store, "1" is cancel.
  static void OnAlertClosed(const std::string& value, const ZMUpdaterData::AlertData& data);
};

}  // namespace Inkleaf
