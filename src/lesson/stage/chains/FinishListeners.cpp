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

}  // namespace Inkleaf::CommonUtils
