#pragma once

#include "account/ZMAccountOpenConfig.h"
#include "engine/base/Event.h"
#include "engine/scene/World.h"

#include <string>

namespace ZM::Account {

/// What the steps, the makers' sign-in and the root tell each other. Whoever has something to say raises the event:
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
