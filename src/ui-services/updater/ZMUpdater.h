#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/World.h"

#include <optional>
#include <string>

namespace Inkleaf {

/// The backend's information about a newer version.
struct ZMUpdaterData {
  struct AlertData {
    std::string title, message, buttonOkay, buttonCancel;
    bool hasTwoButtons = false;
    bool isRequired = false;  // the application ends after the answer
    std::string appStoreUrl;  // without it there is no alert
  };
  AlertData core;              // for a dialog of the device
  AlertData gameCustomisable;  // for a popup of the application
  std::string cmsDataVersion;
};
ENGINE_DESCRIBE(ZMUpdaterData::AlertData, (),
                (title, message, buttonOkay, buttonCancel, hasTwoButtons, isRequired, appStoreUrl))
ENGINE_DESCRIBE(ZMUpdaterData, (), (core, gameCustomisable, cmsDataVersion))

/// Stores the backend's alert about a newer version until the application shows it. The backend decides whether there
/// is one; no versions are compared here.
class ZMUpdater : public engine::Component {
 public:
  static ZMUpdater& Instance() { return engine::World::Get().Persistent<ZMUpdater>("ZMUpdater"); }
  static bool IsInitialized() { return engine::World::Get().ExistingPersistent<ZMUpdater>() != nullptr; }

  engine::Event<> OnAlertPending, OnGameCustomisableAlertReceived;

  /// For an application with its own popup, which passes the answer to ZMUpdaterAlertController::OnAlertClosed.
  std::optional<ZMUpdaterData::AlertData> GameCustomisableAlert() const;
  // The core alert, which is shown in a dialog of the operating system.
  bool IsAlertPending() const { return isAlertPending; }
  void ShowAlert();

  void OnDataReceived(const std::string& json);
  /// Called with the dialog's answer: "0" is OK, "1" is cancel.
  void OnAlertClosed(const std::string& value);

  void OnCreated() override;

 private:
  ZMUpdaterData data;
  bool isAlertPending = false, hasGameCustomisableAlert = false;
};
ENGINE_DESCRIBE(ZMUpdater, (engine::Component), (OnAlertClosed))

struct ZMUpdaterAlertController {
  /// "0" opens the store behind the parents' lock, "1" is cancel. If the update is required, the application ends in
  /// both cases.
  static void OnAlertClosed(const std::string& value, const ZMUpdaterData::AlertData& data);
};

}  // namespace Inkleaf
