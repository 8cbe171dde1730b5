#include "lesson/chains/TapInteract.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace ZM::LK::Core {

void TapInteract::OnStarted() {
  if (autoSetup) return DoInitialize();
  FindChecker();
  if (!initialized && tapChecker) tapChecker->OnTap.Add(this, &TapInteract::WarnOfUnheardTap);
}

void TapInteract::FindChecker() {
  if (!tapChecker) tapChecker = Object().GetBelow<TapChecker>(engine::Include::Inactive);
}

void TapInteract::WarnOfUnheardTap() {
  engine::log::Warning("{} was tapped, but nothing has set it up: give it \"autoSetup\": true", Label());
}

void TapInteract::DoInitialize() {
  if (initialized) return;
  FinishListener::DoInitialize();
  FindChecker();
  TapChecker& checker = Required(tapChecker, "tapChecker");
  checker.Setup();
  checker.OnTap.Remove(this, &TapInteract::WarnOfUnheardTap);
  checker.OnTap.Remove(this, &TapInteract::DoOnTapSpecialLogic);  // added before a reset
  checker.OnTap.Add(this, &TapInteract::DoOnTapSpecialLogic);
}

void TapInteract::StartInteract(FinishCallback) { DoMyInteractFinish(); }
void TapInteract::ToggleEnable(bool enable) {
  FindChecker();
  Required(tapChecker, "tapChecker").ToggleEnable(enable);
}

void RapidTapInteract::DoInitialize() {
  TapInteract::DoInitialize();
  for (const auto& listener : rapidTapListeners) {
    if (listener) listener->DoInitialize();
  }
}

void RapidTapInteract::DoOnTapSpecialLogic() {
  for (const auto& listener : rapidTapListeners) {
    if (listener) listener->StartInteract({});
  }
  currentValue += tapStep;
}

void RapidTapInteract::OnFrame() {
  if (currentValue <= 0) {
    currentValue = 0;
    return;
  }
  currentValue -= valueDecress * engine::Time::Delta();
  if (currentValue >= 1) {
    currentValue = 0;
    StartInteract({});
  }
  for (const auto& listener : rapidTapListeners) {
    if (listener) listener->DoRapidTapBehaviour(currentValue);
  }
}

}  // namespace ZM::LK::Core
