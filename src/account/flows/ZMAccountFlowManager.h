#pragma once

#include "account/flows/ZMAccountFlow.h"
#include "account/steps/ZMAccountFlowStepConnect.h"

namespace ZM::Account {

/// Connects the account, and then runs the flow for the kind of accounts that the backend offers: by phone number, by
/// e-mail address, or none.
class ZMAccountFlowManager : public engine::Owner {
 public:
  static ZMAccountFlowManager& Instance();

  engine::Event<bool> OnScreen;
  engine::Event<> OnConnectedOnline;

  void Launch();
  /// For a user who wants to sign in while the account is offline. Asks the backend again; OnConnectedOnline is raised
  /// when it has answered.
  void TryToConnect();
  bool IsOnline() const { return isOnline; }

 private:
  void HandleConnected(int status);
  void SelectNextFlow();
  template <class Flow>
  ZMAccountFlow* Get();

  ZMAccountFlowStepConnect connect;
  std::unique_ptr<ZMAccountFlow> flows[2];
  ZMAccountFlow* currentFlow = nullptr;
  bool isOnline = false;
};

}  // namespace ZM::Account
