#pragma once

#include "common/tasks/WaitForCallback.h"
#include "lesson/chains/FinishListeners.h"

namespace ZM::LK::Core {

/// PlaySteps for routines. The chains start at once, and can be awaited later: `co_await PlayChain(open, wave);`
template <class... Chains>
Inkleaf::WaitForCallback PlayChain(const Chains&... chains) {
  return Inkleaf::WaitForCallback([&](engine::Callback<> done) { Inkleaf::CommonUtils::PlaySteps({chains...}, done); });
}

}  // namespace ZM::LK::Core
