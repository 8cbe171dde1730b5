#include "app/start/LKUpdaterController.h"

#include "app/popups/LKUpdatePopup.h"
#include "common/log/LKLogger.h"
#include "ui-services/updater/ZMUpdater.h"

#include <fmt/format.h>

namespace Inkleaf {
namespace {

void Log(std::string_view message, std::string_view color = "lime") {
  LKLogger::Log(fmt::format("<color=white>UpdateChecker:</color> <color={}>{}</color>", color, message));
}

}  // namespace

void LKUpdaterController::Initialize() {
  if (!ZMUpdater::IsInitialized()) return Log("ZMUpdater not initialized yet!", "red");
  ZMUpdater& updater = ZMUpdater::Instance();
  updater.OnGameCustomisableAlertReceived.Add(this, &LKUpdaterController::OnGameCustomisableAlertReceived);
  updater.OnAlertPending.Add(this, &LKUpdaterController::CheckForUpdate);
  CheckForUpdate();
}

void LKUpdaterController::OnGameCustomisableAlertReceived() {
  ZMUpdater::Instance().OnGameCustomisableAlertReceived.RemoveAllOf(this);
  CheckForUpdate();
}

void LKUpdaterController::CheckForUpdate() {
  Log("Checking for update...");
  TryToShowCustomAlert();
  if (!ZMUpdater::Instance().IsAlertPending()) return;
  Log("New update available, requesting to update with native popup");
  ZMUpdater::Instance().ShowAlert();
}

void LKUpdaterController::TryToShowCustomAlert() {
  const auto alert = ZMUpdater::Instance().GameCustomisableAlert();
  if (!alert) return;
  Log("New update available, requesting to update with custom popup");
  LKUpdatePopup::ShowPopup(
      alert->message, alert->buttonOkay, alert->isRequired ? "" : alert->buttonCancel,
      Bind(this, [alert](bool accept) { ZMUpdaterAlertController::OnAlertClosed(accept ? "0" : "1", *alert); }),
      "ZMUpdater");
}

}  // namespace Inkleaf
