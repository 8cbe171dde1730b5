#include "account/flows/ZMAccountFlowManager.h"

#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountLogger.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/flows/ZMAccountFlowChina.h"
#include "account/flows/ZMAccountFlowGlobal.h"
#include "engine/scene/World.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountFlowManager";

}  // namespace

ZMAccountFlowManager& ZMAccountFlowManager::Instance() { return engine::World::Get().Part<ZMAccountFlowManager>(); }

void ZMAccountFlowManager::Launch() {
  if (connect.IsStarted()) return;
  connect.OnComplete.Clear();
  connect.OnComplete.Add(this, &ZMAccountFlowManager::HandleConnected);
  connect.Start();
}

void ZMAccountFlowManager::TryToConnect() {
  if (isOnline) return;
  ZMAccountDataManager::Instance().TryToReFetchData();
  Launch();
}

void ZMAccountFlowManager::HandleConnected(int status) {
  connect.Stop();
  isOnline = status == static_cast<int>(ZMAccountFlowStepConnect::Status::Online);
  ZMAccountLogger::Log(kTag, isOnline ? "Completed: Online" : "Completed: Offline");
  auto& starter = Base::ZMBaseStarterProxyManager::Instance();
  if (!starter.IsShowingIntro()) return SelectNextFlow();
  ZMAccountLogger::Log(kTag, "Connected online but waiting for starter intro to complete to continue");
  starter.OnIntroComplete.Add(this, &ZMAccountFlowManager::SelectNextFlow);
}

void ZMAccountFlowManager::SelectNextFlow() {
  Base::ZMBaseStarterProxyManager::Instance().OnIntroComplete.Remove(this, &ZMAccountFlowManager::SelectNextFlow);
  const auto type = isOnline ? ZMAccountDataManager::Instance().AccountFlowType() : ZMAccountData::None;
  ZMAccountLogger::Log(kTag, fmt::format("Selecting next flow for login type {}", static_cast<int>(type)));
  currentFlow = type == ZMAccountData::PhoneNumber ? Get<ZMAccountFlowChina>()
                : type == ZMAccountData::Email     ? Get<ZMAccountFlowGlobal>()
                                                   : nullptr;
  if (isOnline) OnConnectedOnline();
  if (currentFlow) return currentFlow->Start();
  ZMAccountEventMessenger::Instance().OnInitialAccountModuleIsOutOffScreen();  // there are no pages to wait for
}

template <class Flow>
ZMAccountFlow* ZMAccountFlowManager::Get() {
  auto& flow = flows[std::is_same_v<Flow, ZMAccountFlowGlobal>];
  if (!flow) {
    flow = std::make_unique<Flow>();
    flow->OnScreen.Add(this, [this](bool isOnScreen) { OnScreen(isOnScreen); });
  }
  return flow.get();
}

}  // namespace ZM::Account
