#pragma once

#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace ZM::NativeUtilities {

/// Hears from the device's system which line of an action sheet was taken.
class ZMNativeActionSheetCallbackListener : public engine::Component {
 public:
  static constexpr const char* ClassName = "ZMNativeActionSheetCallbackListener";
  static constexpr const char* CallbackMethodName = "HandleOnActionSelected";

  static ZMNativeActionSheetCallbackListener& Instance();
  /// In place of the one before.
  void SetCallbackAction(engine::Callback<int> callback) { callbackAction = std::move(callback); }
  void HandleOnActionSelected(std::string selectedActionString);

 private:
  engine::Callback<int> callbackAction;
};
ENGINE_DESCRIBE(ZMNativeActionSheetCallbackListener, (engine::Component), (HandleOnActionSelected))

}  // namespace ZM::NativeUtilities
