/*
 * Initialises, starts or plays whole lists of chain nodes. Null entries are logged during
 * initialisation and passed over when starting.
 */
#include "lesson/stage/chains/FinishListeners.h"

#include "engine/base/Log.h"

namespace Inkleaf::CommonUtils {

void DoMultiInitialize(const FinishListeners& finishListeners, const std::string& debugInfo) {
  for (const auto& listener : finishListeners) {
    if (listener) {
      listener->DoInitialize();
    } else {
      engine::log::Error("FinishListener: there is a null reference on {}", debugInfo);
    }
  }
}

void DoMultiStartInteract(const FinishListeners& finishListeners) {
  for (const auto& listener : finishListeners) {
    if (listener) listener->StartInteract({});
  }
}

void PlaySteps(const FinishListeners& finishListeners, engine::Callback<> finished) {
  // The count has one extra for PlaySteps itself, given back by the last line. Two steps start it
  // at 3, so even if both finish at once, finished waits until the loop is through; an empty list
  // calls it straight away.
  const auto tell = [open = std::make_shared<std::size_t>(finishListeners.size() + 1), finished] {
    if (--*open == 0) finished();
  };
  // Walks through a copy, since a step that runs at once may change the caller's list.
  for (const auto& listener : FinishListeners(finishListeners)) {
    if (dynamic_cast<ZM::LK::Core::InteractBehaviourTrigger*>(listener.Get())) {
      listener->StartAndTell(engine::Bind(listener.Get(), tell));
    } else {  // a plain node never reports
      if (listener) listener->Begin();
      tell();
    }
  }
  tell();
}

}  // namespace Inkleaf::CommonUtils
