#pragma once

#include "account/ZMAccountOpenConfig.h"
#include "engine/base/Event.h"
#include "engine/scene/World.h"

#include <string>

namespace ZM::Account {

/// Events between the steps, the sign-in with a phone maker's account, and the account's root. Any of them may raise an
/// event:
///
///     ZMAccountEventMessenger::Instance().OnLoginOrSignupFlowCompleted();
struct ZMAccountEventMessenger {
  static ZMAccountEventMessenger& Instance() { return engine::World::Get().Part<ZMAccountEventMessenger>(); }

  engine::Event<std::string, ZMAccountOpenConfig> OnOpenAccountModule;  // the access point
  engine::Event<> OnInitialAccountModuleIsOutOffScreen;
  engine::Event<> OnFailedToLaunchOnline;
  engine::Event<> OnCloseSuspendedPopup;
  engine::Event<> OnLoginOrSignupFlowCompleted;  // a page that signs in was left, in whichever way

  // An account of a phone's maker, by the provider's id: "Huawei" or "Xiaomi".
  engine::Event<std::string> OnThirdPartyAccountServiceSelectedForAction;
  engine::Event<std::string, std::string> OnThirdPartyAccountLoginSuccessful;  // with its proof
  engine::Event<> OnThirdPartyAccountServiceFlowCompleted;
};

}  // namespace ZM::Account
