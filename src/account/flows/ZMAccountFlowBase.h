#pragma once

#include "account/flows/ZMAccountFlow.h"
#include "account/steps/ZMAccountFlowStepAccountSettings.h"
#include "account/steps/ZMAccountFlowStepLandingPage.h"

namespace ZM::Account {

/// The common part of the two flows for signing in: most steps and their transitions.
class ZMAccountFlowBase : public ZMAccountFlow {
 protected:
  /// The transitions of the flow's own table override the common ones.
  explicit ZMAccountFlowBase(std::span<const Transition> own);
};

std::size_t PlaceAfterSignIn(const ZMAccountFlow& flow);
/// Back to where the sign-in began.
constexpr NextStep kAfterSignIn = {{KindOf<ZMAccountFlowStepLandingPage>, KindOf<ZMAccountFlowStepAccountSettings>},
                                   PlaceAfterSignIn};

}  // namespace ZM::Account
