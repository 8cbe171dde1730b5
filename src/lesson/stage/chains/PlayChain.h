#pragma once

#include "engine/routine/Routine.h"
#include "lesson/stage/chains/FinishListener.h"

namespace ZM::LK::Core {

/// Until a chain is over. One that isn't set, or is destroyed midway, holds nobody up.
inline engine::Routine PlayChain(engine::Ref<FinishListener> chain) {
  if (!chain) co_return;
  bool over = false;
  engine::Owner listener;
  chain->StartInteract(engine::Bind(&listener, [&over](auto&) { over = true; }));
  co_await engine::Until([&] { return over || !chain; });
}

}  // namespace ZM::LK::Core
