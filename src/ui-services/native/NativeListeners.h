#pragma once

#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace ZM::NativeUtilities {

/// Receives the selected line of an action sheet from the operating system.
class ZMNativeActionSheetCallbackListener : public engine::Component {
 public:
  static constexpr const char* ClassName = "ZMNativeActionSheetCallbackListener";
  static constexpr const char* CallbackMethodName = "HandleOnActionSelected";

  static ZMNativeActionSheetCallbackListener& Instance();
  /// Replaces the previous callback.
  void SetCallbackAction(engine::Callback<int> callback) { callbackAction = std::move(callback); }
  void HandleOnActionSelected(std::string selectedActionString);

 private:
  engine::Callback<int> callbackAction;
};
ENGINE_DESCRIBE(ZMNativeActionSheetCallbackListener, (engine::Component), (HandleOnActionSelected))

}  // namespace ZM::NativeUtilities
