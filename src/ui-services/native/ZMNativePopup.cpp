/*
 * Opens dialogs of the operating system and turns their answers, which arrive as text, into
 * numbers or booleans. Popups carry their own answer object, while action sheets share one
 * persistent listener with a single callback. The simpler interface at the end builds on these
 * popups for yes or no, and on the engine's dialogs for plain messages.
 */
#include "ui-services/native/ZMNativePopup.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"
#include "engine/native/NativeDialogs.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/World.h"
#include "ui-services/native/NativeListeners.h"

namespace ZM::NativeUtilities {

using engine::NativeObject;

void ZMNativePopup::ShowPopup(const std::string& title, const std::string& message, const std::string& yesText,
                              const std::string& noText, engine::Callback<int> callback) {
  // A separate NativeAnswer for each dialog, so that several can be open.
  auto& listener = ZMNativeActionSheetCallbackListener::Instance();
  // Text that isn't a number becomes 0, so the caller still gets an answer, and DisplayDialog
  // reads it as no.
  const engine::NativeAnswer answer(&listener, [callback](const std::string& selectedAction) {
    callback(Inkleaf::ReadInteger(selectedAction).value_or(0));
  });
  NativeObject::Class("com.zumoko.zmnativeutility.ZMNativePopupAndroid")
      .Call("ShowNativePopup", title, message, yesText, noText, answer);
}

void ZMNativeActionSheet::ShowActionSheet(const std::string& title, const std::string& message,
                                          const std::string& cancelText, const std::vector<std::string>& actions,
                                          engine::Callback<int> callback) {
  using Listener = ZMNativeActionSheetCallbackListener;
  // Set before the activity starts, so that the answer finds it. If a second sheet is opened
  // before the first is answered, both answers go to the second callback.
  Listener::Instance().SetCallbackAction(std::move(callback));
  // The activity gets the listener's object name and method name as strings, so these must match
  // the name used in Instance and the method described to the engine.
  NativeObject::New("com.zumoko.zmnativeutility.ZMNativeActionSheetAndroidActivity")
      .Call("startActivity", title, message, cancelText, actions, std::string(Listener::ClassName),
            std::string(Listener::CallbackMethodName));
}

ZMNativeActionSheetCallbackListener& ZMNativeActionSheetCallbackListener::Instance() {
  return engine::World::Get().Persistent<ZMNativeActionSheetCallbackListener>(ClassName);
}

void ZMNativeActionSheetCallbackListener::HandleOnActionSelected(std::string selectedActionString) {
  ZMLogger::Log(ClassName, "User selected action from dialog at index " + selectedActionString);
  // Unlike in ShowPopup, an unreadable answer is only logged, and the callback isn't called.
  if (const auto index = Inkleaf::ReadInteger(selectedActionString)) {
    callbackAction(*index);
  } else {
    ZMLogger::LogError(ClassName, "Failed to parse " + selectedActionString + " as int");
  }
}

}  // namespace ZM::NativeUtilities

namespace ZM::Base::Utilities {

void ZMNativePopup::DisplayMessage(const std::string& messageTitle, const std::string& message,
                                   const std::string& answer, engine::Callback<> OnMessageClosed) {
  // There is a single choice, so its index says nothing and is dropped.
  engine::NativeDialogs::Instance().Ask(
      {.title = messageTitle, .message = message, .choices = {answer}},
      engine::Bind(&engine::NativeDialogs::Instance(), [OnMessageClosed](int) { OnMessageClosed(); }));
}

void ZMNativePopup::DisplayDialog(const std::string& dialogTitle, const std::string& dialogMessage,
                                  const std::string& yes, const std::string& no,
                                  engine::Callback<bool> OnDialogResult) {
  NativeUtilities::ZMNativePopup::ShowPopup(
      dialogTitle, dialogMessage, yes, no,
      engine::Bind(&engine::NativeDialogs::Instance(), [OnDialogResult](int button) { OnDialogResult(button == 1); }));
}

}  // namespace ZM::Base::Utilities
