#include "ui-services/updater/ZMUpdater.h"

#include "analytics/ZMAnalytics.h"
#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"
#include "engine/fields/RecordText.h"
#include "engine/native/Desktop.h"
#include "engine/native/NativeObject.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "ui-services/lock/ZMParentsLockManager.h"

ENGINE_RECORD(Inkleaf::ZMUpdaterData)

namespace Inkleaf {
namespace {

using AlertData = ZMUpdaterData::AlertData;

constexpr auto kTag = "<color=magenta>ZMUpdater</color>";
constexpr auto kApiVersion = "2";

void Log(const std::string& message) { ZMLogger::Log(kTag, message); }
void Warn(const std::string& message) { ZMLogger::LogWarning(kTag, message); }

ZM::Base::UpdaterInformationData& Information() {
  return ZM::Base::ZMBase::Instance().RuntimeCoreData().updaterInformationData;
}

/// Returns whether the alert can be shown. Missing texts only cause warnings.
bool IsValid(const AlertData& alert) {
  if (IsBlank(alert.title)) Warn("Title is not set.");
  if (IsBlank(alert.message)) Warn("Message text is not set.");
  if (IsBlank(alert.buttonOkay)) Warn("Okay button text is not set.");
  if (IsBlank(alert.buttonCancel)) Warn("Cancel button text is not set.");
  if (IsBlank(alert.appStoreUrl)) Warn("App Store URL is missing.");
  Log("Validation complete.");
  return !IsBlank(alert.appStoreUrl);
}

void EndIfRequired(bool isRequired) {
  Log(isRequired ? "Update is mandatory. Quitting." : "Update is not mandatory.");
  if (isRequired) engine::Application::Quit();
}

/// Opens the store behind the parents' lock. If the lock is already open for something else, waits for that.
void LeadToStore(const std::string& url, bool isRequired) {
  ZMUpdater& updater = ZMUpdater::Instance();
  if (ZMParentsLockManager::Current()) {
    updater.CallAfter(0.5, Bind(&updater, [url, isRequired] { LeadToStore(url, isRequired); }));
    return;
  }
  ZMParentsLockManager::Show(Bind(&updater, [url, isRequired](bool passed) {
    if (passed) engine::Desktop::OpenAddress(url);
    EndIfRequired(isRequired);
  }));
}

}  // namespace

void ZMUpdater::OnCreated() {
  Information().apiVersion = kApiVersion;
  ZM::Base::ZMBaseEventAggregator::GetEvent<ZM::Base::OnUpdaterReceiveDataEvent>().Subscribe(
      this, &ZMUpdater::OnDataReceived);
  Log("Well initialized!");
}

void ZMUpdater::OnDataReceived(const std::string& json) {
  if (IsBlank(json)) return Warn("Data is corrupted.");
  Log("Processing data.");
  ZMUpdaterData received;
  if (!engine::ReadRecord(received, std::string_view(json))) return;
  data = std::move(received);
  Information().cmsDataVersion = data.cmsDataVersion;
  Log("Validating core data.");
  if (IsValid(data.core)) {
    isAlertPending = true;
    OnAlertPending();
  }
  Log("Validating game customisable data.");
  if (IsValid(data.gameCustomisable)) {
    hasGameCustomisableAlert = true;
    OnGameCustomisableAlertReceived();
  }
}

std::optional<AlertData> ZMUpdater::GameCustomisableAlert() const {
  return hasGameCustomisableAlert ? std::optional(data.gameCustomisable) : std::nullopt;
}

void ZMUpdater::ShowAlert() {
  if (!isAlertPending) return Warn("There is no alert pending.");
  if (engine::Application::Platform() != engine::RunPlatform::Android) {
    return Warn("Nothing shows alerts on this platform.");
  }
  isAlertPending = false;
  Log("Showing an alert.");
  ZMAnalytics::Instance().Flurry.LogEvent("UpdatePopup_Seen");
  const auto alert = engine::NativeObject::Class("com.zumoko.zmupdateralert.ZMUpdaterAlert");
  const AlertData& core = data.core;
  if (core.hasTwoButtons) {
    alert.Call("_ZMUpdaterShowAlertTwoButtons", core.title, core.message, core.buttonOkay, core.buttonCancel);
  } else {
    alert.Call("_ZMUpdaterShowAlertOneButton", core.title, core.message, core.buttonOkay);
  }
}

void ZMUpdater::OnAlertClosed(const std::string& value) {
  Log("Native alert closed with value: " + value);
  ZMUpdaterAlertController::OnAlertClosed(value, data.core);
}

void ZMUpdaterAlertController::OnAlertClosed(const std::string& value, const AlertData& data) {
  const auto tap = [](const char* button) {
    Log(std::string(button) + " button tapped.");
    ZMAnalytics::Instance().Flurry.LogEvent("UpdatePopup_Tap", {{"Button", button}});
  };
  const int button = ReadInteger(value).value_or(0);
  if (button == 1) {
    tap("Cancel");
    EndIfRequired(data.isRequired);
  } else if (button == 0) {
    tap("Okay");
    if (IsBlank(data.appStoreUrl)) return Warn("App Store url is empty. Skipping.");
    LeadToStore(data.appStoreUrl, data.isRequired);
  }
}

}  // namespace Inkleaf
