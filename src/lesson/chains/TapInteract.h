#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/touch/TapChecker.h"

namespace ZM::LK::Core {

/// Starts its child nodes when its object is tapped.
class TapInteract : public FinishListener {
 public:
  bool autoSetup = false;              // otherwise it reacts only after its activity has initialised it
  engine::Ref<TapChecker> tapChecker;  // default: the first on the object or below it

  void Initialize() { DoInitialize(); }
  void DoInitialize() override;
  void StartInteract(FinishCallback finishCallback) override;
  virtual void ToggleEnable(bool enable);
  virtual void DoOnTapSpecialLogic() { StartInteract({}); }

  void OnStarted() override;

 private:
  void FindChecker();
  void WarnOfUnheardTap();
};
ENGINE_DESCRIBE(TapInteract, (FinishListener), (autoSetup, tapChecker, ToggleEnable))

/// Fills up while the player taps quickly, and starts its child nodes when it is full.
class RapidTapInteract : public TapInteract {
 public:
  float tapStep = 0.25f;
  float valueDecress = 0.5f;  // lost per second
  std::vector<engine::Ref<TapInteractListener>> rapidTapListeners;

  float CurrentValue() const { return currentValue; }
  void DoInitialize() override;
  void DoOnTapSpecialLogic() override;
  void OnFrame() override;

 private:
  float currentValue = 0;
};
ENGINE_DESCRIBE(RapidTapInteract, (TapInteract), (tapStep, valueDecress, rapidTapListeners))

}  // namespace ZM::LK::Core
