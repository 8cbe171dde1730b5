#include "account/steps/ZMAccountFlowStepConnect.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "account/family/ZMAccountManager.h"
#include "account/family/ZMAccountSystemManager.h"
#include "common/timing/Later.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionManager.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountFlowStepConnect";
constexpr double kCarrierTimeOut = 10;  // real seconds

}  // namespace

void ZMAccountFlowStepConnect::Begin(Visit& visit) {
  waits = Waits::ForData;
  auto& connections = Base::ZMBaseConnectionManager::Instance();
  connections.RegisterConnectionInterface(connection);
  connections.OnBackendDataFetchingFailed.Add(&visit, [this] { Report(Status::Offline); });
  ZMAccountDataManager& data = ZMAccountDataManager::Instance();
  data.OnDataStatusChanged.Add(&visit, [this, &visit](auto status) { HandleDataStatus(visit, status); });
  HandleDataStatus(visit, data.DataStatus());
}

void ZMAccountFlowStepConnect::HandleDataStatus(Visit& visit, ZMAccountDataManager::DataStatusType status) {
  if (waits != Waits::ForData) return;
  using enum ZMAccountDataManager::DataStatusType;
  if (status == Pending) ZMAccountLogger::Log(kTag, "Connecting to Zumoko...");
  if (status == Received) AskCarrier(visit);
  if (status == Corrupted) {
    Report(Status::Offline);
    connection.OnFailedToConnectOnline(connection, "CorruptedData");
  }
}

void ZMAccountFlowStepConnect::AskCarrier(Visit& visit) {
  waits = Waits::ForCarrier;
  if (!Base::ZMBase::Instance().RuntimeCoreData().accountInformationData.enableQDSOneClickLogin) {
    return RefreshAccount(visit);
  }
  const auto tooLate = [this, &visit] {
    if (waits != Waits::ForCarrier) return;
    ZMAccountAnalyticsHelper::LogAccountGetOneClickInfoTimeoutResult("Appstart");
    RefreshAccount(visit);
  };
  Base::ZMBaseInvokeHelper::InvokeRealTime(engine::Bind(&visit, tooLate), kCarrierTimeOut);
  ZMAccountSystemManager::Instance().CheckOneClickLoginEligibility(engine::Bind(&visit, [this, &visit] {
    if (waits == Waits::ForCarrier) RefreshAccount(visit);
  }));
}

void ZMAccountFlowStepConnect::RefreshAccount(Visit& visit) {
  waits = Waits::ForAccount;
  ZMAccountManager& account = ZMAccountManager::Instance();
  if (ZMAccountDataManager::Instance().AccountFlowType() == ZMAccountData::None) {
    ZMAccountLogger::Log(kTag, "No LoginType is set.");
    return Finish(Status::Offline);
  }
  if (!account.IsUserLoggedIn()) return Finish(Status::Online);
  account.OnAccountDataRefreshSucceeded.Add(&visit, [this](bool) { FinishRefresh(); });
  account.OnAccountDataRefreshFailed.Add(&visit, [this](int code) { HandleRefreshFailed(code); });
  account.RefreshAccountData();
}

void ZMAccountFlowStepConnect::HandleRefreshFailed(int code) {
  if (IsRefusedToken(code)) {
    ZMAccountManager& account = ZMAccountManager::Instance();
    ZMAccountAnalyticErrorController::SendAnalyticsErrorLogoutEvent(
        account.GetAccountType() == ZMAccountData::None ? "ConnectionScreen_DiffrentRegion"
        : code == TokenInvalid                          ? "ConnectionScreen_TokenInvalid"
        : code == TokenExpired                          ? "ConnectionScreen_TokenExpired"
                                                        : "ConnectionScreen_UnknownError");
    account.LogOut();
  }
  FinishRefresh();
}

void ZMAccountFlowStepConnect::FinishRefresh() {
  connection.OnConnectionDurationAfterBackendDataEventRequested("Account_InitialAccountDataRefreshDuration");
  Finish(Status::Online);
}

void ZMAccountFlowStepConnect::Finish(Status status) {
  Report(status);
  connection.OnReadyToGoOnline(connection);
}

}  // namespace ZM::Account
