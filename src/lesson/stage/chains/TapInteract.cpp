/*
 * Turns taps into the start of a chain, either directly or once quick taps have filled a meter.
 * Initialisation connects the tap checker and then sorts the children as in any other node. The
 * rapid variant raises currentValue with each counted tap and lets OnFrame drain it.
 */
#include "lesson/stage/chains/TapInteract.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace ZM::LK::Core {

void TapInteract::OnStarted() {
  if (autoSetup) DoInitialize();
}

void TapInteract::DoInitialize() {
  // Initialisation can run again after a reset; the flag keeps the tap handler from being added
  // twice.
  if (!listening) {
    if (!tapChecker) tapChecker = Object().GetBelow<TapChecker>(engine::Include::Inactive);
    tapChecker->Setup();
    tapChecker->OnTap.Add(this, &TapInteract::OnTap);
    listening = true;
  }
  FinishListener::DoInitialize();
}

void TapInteract::StartInteract(FinishCallback) { DoMyInteractFinish(); }
void TapInteract::ToggleEnable(bool enable) { tapChecker->ToggleEnable(enable); }

void RapidTapInteract::DoInitialize() {
  TapInteract::DoInitialize();
  for (const auto& listener : rapidTapListeners) listener->DoInitialize();
}

void RapidTapInteract::DoOnTapSpecialLogic() {
  for (const auto& listener : rapidTapListeners) listener->StartInteract({});
  currentValue += tapStep;
}

void RapidTapInteract::OnFrame() {
  if (currentValue <= 0) {
    currentValue = 0;
    return;
  }
  currentValue -= valueDecress * engine::Time::Delta();
  // Tested after draining, so slow taps never fill the meter. At a drain of 0.5 per second, 1.02
  // falls to 0.97 in a frame of 0.1 seconds and misses, while 1.2 falls to 1.15 and starts the
  // chain.
  if (currentValue >= 1) {
    currentValue = 0;
    StartInteract({});
  }
  for (const auto& listener : rapidTapListeners) listener->DoRapidTapBehaviour(currentValue);
}

}  // namespace ZM::LK::Core
