#pragma once

#include "account/family/ZMAccountDataManager.h"
#include "account/flows/ZMAccountFlowStep.h"
#include "framework/connection/IConnectionInterface.h"

namespace ZM::Account {

/// Reports to the framework whether the account is online.
class ZMAccountConnectionInterface : public Base::IConnectionInterface {
 public:
  std::string TargetModuleKey() const override { return "ZMAccount"; }
};

/// Waits for the account's configuration, for the carrier where it takes part, and for the data of a family that is
/// signed in. Shows nothing.
class ZMAccountFlowStepConnect : public ZMAccountFlowStep {
 public:
  enum class Status { Online = 0, Offline = 1 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void HandleDataStatus(Visit& visit, ZMAccountDataManager::DataStatusType status);
  void AskCarrier(Visit& visit);
  void RefreshAccount(Visit& visit);
  void HandleRefreshFailed(int code);
  void FinishRefresh();
  void Finish(Status status);

  ZMAccountConnectionInterface connection;
  enum class Waits { ForData, ForCarrier, ForAccount } waits = Waits::ForData;
};

}  // namespace ZM::Account
