#include "lesson/chains/FinishListeners.h"

#include "engine/base/Log.h"
#include "lesson/chains/FlowBehaviours.h"
#include "lesson/chains/TapInteract.h"

namespace Inkleaf::CommonUtils {

namespace {

/// Whether the node reports its end. Other kinds of nodes never do.
bool Reports(const ZM::LK::Core::FinishListener& node) {
  return dynamic_cast<const ZM::LK::Core::InteractBehaviourTrigger*>(&node) ||
         dynamic_cast<const ZM::LK::Lesson::RandomBehaviour*>(&node);
}

}  // namespace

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

void SetOff(const FinishListeners& finishListeners) {
  for (const auto& listener : finishListeners) {
    listener->DoInitialize();
    if (auto* tap = dynamic_cast<ZM::LK::Core::TapInteract*>(listener.Get())) tap->ToggleEnable(true);
    listener->StartInteract({});
  }
}

void PlaySteps(const FinishListeners& finishListeners, engine::Callback<> finished) {
  const auto tell = [open = std::make_shared<std::size_t>(finishListeners.size() + 1), finished] {
    if (--*open == 0) finished();
  };
  for (const auto& listener : FinishListeners(finishListeners)) {
    if (listener && Reports(*listener)) {
      listener->StartAndTell(engine::Bind(listener.Get(), tell));
    } else {
      if (listener) listener->Begin();
      tell();
    }
  }
  tell();
}

}  // namespace Inkleaf::CommonUtils
