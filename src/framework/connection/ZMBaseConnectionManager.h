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

/// Decides once in a run whether the application starts online, partly online or offline: when the backend's
/// configuration is there and each module that takes part has said how it stands.
class ZMBaseConnectionManager : public engine::Owner {
 public:
  static ZMBaseConnectionManager& Instance();
  ~ZMBaseConnectionManager() override;

  /// Once, by the root.
  void Initialize();
  /// For modules that take part. Does nothing once the state is known.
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
  bool isEvaluated = false;  // the outcome is certain, though a popup may still put off the final state
};

}  // namespace ZM::Base
