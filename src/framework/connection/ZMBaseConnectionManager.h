#pragma once

#include "framework/connection/ZMBaseConnectionLoadingOverlay.h"
#include "framework/connection/ZMBaseConnectionPopupHandler.h"
#include "framework/connection/ZMBaseConnectionState.h"
#include "framework/connection/ZMBaseConnectionStateChecker.h"

#include <memory>
#include <optional>
#include <vector>

namespace ZM::Base {

class ZMBaseDataFetchingConnectionInterface;

/// Decides once in a run whether the application starts online, partly online or offline, as soon as the backend's
/// configuration has arrived and each registered module has reported its state.
class ZMBaseConnectionManager : public engine::Owner {
 public:
  static ZMBaseConnectionManager& Instance();
  ~ZMBaseConnectionManager() override;

  /// Called once by the framework's root.
  void Initialize();
  /// For modules whose state counts. Does nothing once the final state is known.
  void RegisterConnectionInterface(IConnectionInterface& connectionInterface);

  ZMBaseConnectionState ConnectionState() const { return connectionState; }
  bool IsModuleOnline(const std::string& moduleKey) const;

  engine::Event<ZMBaseConnectionState> OnConnectionStatusUpdated;  // once, with the final state
  engine::Event<> OnBackendDataFetchingFailed;                     // at most once, just before the end

 private:
  struct Module {
    engine::Ref<IConnectionInterface> connection;
    std::string key, name;
    std::optional<bool> isOnline;  // its report: the first one counts
  };

  void HandleDataFetchingStarted();
  void HandleBackendDataFetched();
  void HandleAllDataReceived();
  void HandleDataFetchingFailed(IConnectionInterface& connection, const std::string& reason);

  void HandleModuleReady(IConnectionInterface& connection);
  void HandleModuleFailed(IConnectionInterface& connection, const std::string& reason);
  void HandleModuleError(const std::string& error);
  void HandleDurationRequested(const std::string& eventName);
  void HandleTryAgainPopupRequested(IConnectionInterface& connection, const TryAgainConnectionPopupConfig& config);
  Module* Unreported(IConnectionInterface& connection);
  void Report(Module& module, bool isOnline);

  static engine::Routine WaitForModules();
  void CheckConnectionState(CheckType type) const;
  void GiveUpOnSilentModules();

  void EvaluateOnceComplete();
  void Decide(ZMBaseConnectionState finalState);
  void PrepareToClose();
  void ReportPopups() const;

  ZMBaseConnectionState connectionState = ZMBaseConnectionState::Pending;
  std::unique_ptr<ZMBaseDataFetchingConnectionInterface> dataFetching;
  ZMBaseConnectionPopupHandler popupHandler;
  ZMBaseConnectionLoadingOverlay loadingOverlay;
  ZMBaseConnectionStateChecker stateChecker;
  std::optional<ZMBaseTask> modulesTime;
  std::vector<Module> modules;
  std::vector<std::string> onlineModuleKeys;
  bool canPlayOffline = false;
  bool hasBackendData = false;
  bool isEvaluated = false;  // the outcome is known, but a popup may still delay the final state
};

}  // namespace ZM::Base
