#pragma once

#include "engine/base/Callback.h"

#include <string>
#include <vector>

namespace ZM::NativeUtilities {

/// A dialog of the operating system. The callback gets 1 for yes.
struct ZMNativePopup {
  static void ShowPopup(const std::string& title, const std::string& message, const std::string& yesText,
                        const std::string& noText, engine::Callback<int> callback);
};

/// A list of choices in a dialog of the operating system. The callback gets the index of the selected one.
struct ZMNativeActionSheet {
  static void ShowActionSheet(const std::string& title, const std::string& message, const std::string& cancelText,
                              const std::vector<std::string>& actions, engine::Callback<int> callback);
};

}  // namespace ZM::NativeUtilities

namespace ZM::Base::Utilities {

/// The same dialogs with a simpler interface.
struct ZMNativePopup {
  static void DisplayMessage(const std::string& messageTitle, const std::string& message, const std::string& answer,
                             engine::Callback<> OnMessageClosed);
  static void DisplayDialog(const std::string& dialogTitle, const std::string& dialogMessage, const std::string& yes,
                            const std::string& no, engine::Callback<bool> OnDialogResult);
};

}  // namespace ZM::Base::Utilities
