#pragma once

#include "lesson/chains/FinishListener.h"

#include <string>
#include <vector>

/// Functions for several listeners at once.
namespace Inkleaf::CommonUtils {

using FinishListeners = std::vector<engine::Ref<ZM::LK::Core::FinishListener>>;

/// If one is missing, an error with the given text is logged, and the others are initialised.
void DoMultiInitialize(const FinishListeners& finishListeners, const std::string& debugInfo = "");
void DoMultiStartInteract(const FinishListeners& finishListeners);
/// Initialises and starts all of them; those that wait for a tap can be tapped from now on.
void SetOff(const FinishListeners& finishListeners);
/// Starts all that are set, and calls back when all steps among them have finished, or at once if there are none.
void PlaySteps(const FinishListeners& finishListeners, engine::Callback<> finished = {});

/// Creates a listener on a new object that starts when `callbackParent` has finished.
template <class T>
T& AddFinishListener(const std::string& callbackName, ZM::LK::Core::FinishListener& callbackParent) {
  T& listener = engine::SceneObject::Make(callbackName, &callbackParent.Object()).template Add<T>();
  callbackParent.AddFinishListener(listener);
  return listener;
}

}  // namespace Inkleaf::CommonUtils
