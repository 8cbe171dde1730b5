/*
 * Gathers the reports of the data fetching and of the registered modules and turns them into one
 * final state. The start of the fetching starts the clock, the loading sign and the timed checks.
 * After that the backend data and each module's report lead to EvaluateOnceComplete, which ends in
 * Decide or PrepareToClose. Two guards keep the outcome single: isEvaluated is set as soon as the
 * outcome is known, and connectionState leaves Pending in Decide alone.
 */
#include "framework/connection/ZMBaseConnectionManager.h"

#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionAnalyticsLogger.h"
#include "framework/connection/ZMBaseConnectionLogger.h"
#include "framework/connection/ZMBaseConnectionTime.h"
#include "framework/connection/ZMBaseDataFetchingConnectionInterface.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"

#include <algorithm>

namespace ZM::Base {
namespace {

using Analytics = ZMBaseConnectionAnalyticsLogger;
using enum ZMBaseConnectionState;

template <class... Values>
void Log(fmt::format_string<Values...> text, Values&&... values) {
  ZMBaseConnectionLogger::Log("ZMBaseConnectionManager", fmt::format(text, std::forward<Values>(values)...));
}
ZMBaseConnectionTime& ConnectionTime() { return ZMBaseConnectionTime::Instance(); }

}  // namespace

using Manager = ZMBaseConnectionManager;

Manager& Manager::Instance() { return engine::World::Get().Part<Manager>(); }
// Defined here because the header only declares the data fetching class, and the unique_ptr needs
// the complete type to delete it.
Manager::~ZMBaseConnectionManager() = default;

void Manager::Initialize() {
  // A second call would replace the data fetching object and its progress.
  if (dataFetching) return;
  canPlayOffline = ZMBase::Instance().RuntimeCoreData().baseInformationData.canPlayOffline;
  dataFetching = std::make_unique<ZMBaseDataFetchingConnectionInterface>();
  dataFetching->OnDataFetchingStarted.Add(this, &Manager::HandleDataFetchingStarted);
  dataFetching->OnReadyToGoOnline.Add(this, &Manager::HandleBackendDataFetched);
  dataFetching->OnAllDataReceived.Add(this, &Manager::HandleAllDataReceived);
  dataFetching->OnTryAgainPopupRequested.Add(this, &Manager::HandleTryAgainPopupRequested);
  dataFetching->OnFailedToConnectOnline.Add(this, &Manager::HandleDataFetchingFailed);
  popupHandler.Initialize();
  loadingOverlay.Initialize();
}

void Manager::RegisterConnectionInterface(IConnectionInterface& connectionInterface) {
  // Modules are told apart by address, not by key. Registering one twice would add its handlers
  // twice and leave a second entry waiting for a report.
  const auto isIt = [&](const Module& one) { return one.connection == &connectionInterface; };
  if (connectionState != Pending || std::ranges::any_of(modules, isIt)) return;
  connectionInterface.OnReadyToGoOnline.Add(this, &Manager::HandleModuleReady);
  connectionInterface.OnFailedToConnectOnline.Add(this, &Manager::HandleModuleFailed);
  connectionInterface.OnConnectionErrorOccurred.Add(this, &Manager::HandleModuleError);
  connectionInterface.OnTryAgainPopupRequested.Add(this, &Manager::HandleTryAgainPopupRequested);
  connectionInterface.OnConnectionDurationAfterBackendDataEventRequested.Add(this, &Manager::HandleDurationRequested);
  // The last field stays empty, which means "not reported yet" and holds back the evaluation.
  modules.push_back({&connectionInterface, connectionInterface.TargetModuleKey(), connectionInterface.Label(), {}});
}

// The keys are filled in by EvaluateOnceComplete, so until then this is false even for a module
// that has reported ready.
bool Manager::IsModuleOnline(const std::string& moduleKey) const {
  return std::ranges::find(onlineModuleKeys, moduleKey) != onlineModuleKeys.end();
}

void Manager::HandleDataFetchingStarted() {
  ConnectionTime().StartTrackingConnection();
  loadingOverlay.ShowConnectionLoadingOverlay();
  stateChecker.StartChecking(Bind(this, [this](CheckType type) { CheckConnectionState(type); }));
}

void Manager::HandleBackendDataFetched() {
  if (connectionState != Pending) return;
  // Stores the moment that the log line below and TimeSinceBackendDataReceived count from, so it
  // comes first.
  ConnectionTime().HandleOnBackendDataFetched();
  Log("Data Fetching Succeeded after {} seconds.", ConnectionTime().BackendDataFetchingDuration());
  hasBackendData = true;
  // The data may be the last thing missing: the modules may have reported already, or none may be
  // registered. Only otherwise does the waiting time start.
  EvaluateOnceComplete();
  if (!isEvaluated && !modulesTime) modulesTime.emplace(WaitForModules());
}

// A module can't get online before it has its data, nor while a popup waits for the user.
engine::Routine Manager::WaitForModules() {
  // The limit is 20 seconds of counted frames. With 12 counted, a popup open for 30 seconds adds
  // nothing, and 8 are still left afterwards.
  for (double waited = 0; waited < ZMBaseConnectionStateChecker::SecondCheckTime; co_await engine::NextFrame()) {
    if (Instance().isEvaluated) co_return;
    if (!ZMBasePopupsProxyManager::Instance().IsPopupShown() && !ZMBase::IsOnScreen()) waited += engine::Time::Delta();
  }
  Instance().GiveUpOnSilentModules();
}

void Manager::HandleAllDataReceived() {
  Analytics::LogConnectToZMBackendDurationEvent(ConnectionTime().BackendDataFetchingDuration());
}

void Manager::HandleDataFetchingFailed(IConnectionInterface&, const std::string& reason) {
  // The exchange runs only while the state is Pending. Setting the flag here also keeps later
  // module reports from starting an evaluation of their own.
  if (connectionState != Pending || std::exchange(isEvaluated, true)) return;
  Log("Data Fetching Failed - {}", reason);
  OnBackendDataFetchingFailed();
  if (canPlayOffline) {
    Decide(Offline);
  } else {
    PrepareToClose();
  }
}

// Finds the entry whose report still counts. Null means the final state is known, the module isn't
// registered, or it has reported before.
Manager::Module* Manager::Unreported(IConnectionInterface& connection) {
  if (connectionState != Pending) return nullptr;
  const auto found = std::ranges::find_if(modules, [&](const Module& one) { return one.connection == &connection; });
  // Tests whether the optional is empty, not its value: a module that reported failure is done
  // too.
  return found != modules.end() && !found->isOnline ? &*found : nullptr;
}

void Manager::Report(Module& module, bool isOnline) {
  module.isOnline = isOnline;
  // The module's answer is settled, so its open popups have nothing left to ask.
  popupHandler.ClearPendingPopups(module.key);
}

void Manager::HandleModuleReady(IConnectionInterface& connection) {
  Module* module = Unreported(connection);
  if (!module) return;
  const int duration = ConnectionTime().TimeSinceBackendDataReceived();
  Log("Connection Interface for {} connected online after: {} seconds.", module->key, duration);
  Analytics::LogConnectionInterfaceOnline(module->key, duration);
  Report(*module, true);
  // This may reach Decide, which clears the modules, so the pointer must not be used after it.
  EvaluateOnceComplete();
}

void Manager::HandleModuleFailed(IConnectionInterface& connection, const std::string& reason) {
  Module* module = Unreported(connection);
  if (!module) return;
  Log("Connection interface for {} failed to connect online after: {} seconds.", module->key,
      ConnectionTime().TimeSinceBackendDataReceived());
  Report(*module, false);
  Analytics::LogOnModuleFailedToLaunchOnline(reason);
  EvaluateOnceComplete();
}

// An error is just logged. The module stays unreported until it says ready or failed, or its time
// runs out.
void Manager::HandleModuleError(const std::string& error) {
  if (connectionState == Pending) Analytics::LogConnectionErrorEvent(error);
}

void Manager::HandleDurationRequested(const std::string& eventName) {
  Analytics::LogConnectionDurationAfterBackendDataEvent(eventName, ConnectionTime().TimeSinceBackendDataReceived());
}

void Manager::HandleTryAgainPopupRequested(IConnectionInterface& connection,
                                           const TryAgainConnectionPopupConfig& config) {
  if (connectionState == Pending) popupHandler.TryShowTryAgainPopup(connection.TargetModuleKey(), config);
}

void Manager::CheckConnectionState(CheckType type) const {
  std::vector<std::string> unfinished;
  for (const Module& module : modules) {
    // Failed modules and silent ones are both listed as unfinished.
    if (!module.isOnline.value_or(false)) unfinished.push_back(module.name);
  }
  Analytics::LogConnectionStateCheckEvent(engine::EnumName(type), unfinished);
}

void Manager::GiveUpOnSilentModules() {
  if (connectionState != Pending || isEvaluated) return;
  for (Module& module : modules) {
    // Skips each module that has reported, whether online or failed, so a real report is kept.
    if (module.isOnline) continue;
    Log("Connection interface for {} has not reported and counts as failed.", module.key);
    Report(module, false);
  }
  EvaluateOnceComplete();
}

void Manager::EvaluateOnceComplete() {
  // True for an empty list as well, so without modules the backend data alone completes the start.
  const bool isComplete = std::ranges::all_of(modules, [](const Module& one) { return one.isOnline.has_value(); });
  if (connectionState != Pending || isEvaluated || !hasBackendData || !isComplete) return;
  isEvaluated = true;
  // Stops the clock before a popup can open, so the user's reading time isn't part of the total
  // duration.
  ConnectionTime().StopTrackingConnection();
  for (const Module& module : modules) {
    if (*module.isOnline) onlineModuleKeys.push_back(module.key);
  }
  // With offline play allowed, 3 of 3 online gives AllServicesOnline, 2 of 3 PartiallyOnline and 0
  // of 3 Offline. Without it, anything below 3 closes the application. With no modules 0 equals 0,
  // so this test has to precede the one for an empty list.
  if (onlineModuleKeys.size() == modules.size()) {
    Decide(AllServicesOnline);
  } else if (!canPlayOffline) {
    PrepareToClose();
  } else if (onlineModuleKeys.empty()) {
    Decide(Offline);
  } else {
    // The state stays Pending until the popup is closed.
    popupHandler.ShowPartiallyOnlinePopup(Bind(this, [this] { Decide(PartiallyOnline); }));
  }
}

void Manager::Decide(ZMBaseConnectionState finalState) {
  const bool isOnline = finalState != Offline;
  if (isOnline) Log("Total Connection Duration: {} seconds.", ConnectionTime().ConnectionDuration());
  // Set before the event goes out, so a listener that asks for ConnectionState gets the final
  // value.
  connectionState = finalState;
  Log("Setting Global Connection State To: {}", engine::EnumName(finalState));
  loadingOverlay.CloseConnectionLoadingOverlay();
  OnConnectionStatusUpdated(finalState);
  ReportPopups();
  if (isOnline) Analytics::LogConnectionDurationEvent(ConnectionTime().ConnectionDuration());
  stateChecker.StopChecking();
  CheckConnectionState(isOnline ? CheckType::Online : CheckType::Offline);
  // Comes last because CheckConnectionState still reads the list.
  modules.clear();
}

// Leaves the state Pending and sends no OnConnectionStatusUpdated, as the popup ends the
// application.
void Manager::PrepareToClose() {
  ReportPopups();
  popupHandler.ShowAppMustClosePopup();
}

void Manager::ReportPopups() const {
  Analytics::LogConnectToZMBackendTimeOutPopupShownPerSessionEvent(dataFetching->TryAgainPopupShowCount());
}

}  // namespace ZM::Base
