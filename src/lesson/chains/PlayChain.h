#pragma once

#include "common/tasks/WaitForCallback.h"
#include "lesson/chains/FinishListeners.h"

namespace ZM::LK::Core {

/// PlaySteps for routines. They start at once, and may be waited for later: `co_await PlayChain(open, wave);`
template <class... Chains>
Inkleaf::WaitForCallback PlayChain(const Chains&... chains) {
  return Inkleaf::WaitForCallback([&](engine::Callback<> done) { Inkleaf::CommonUtils::PlaySteps({chains...}, done); });
}

}  // namespace ZM::LK::Core
