#pragma once

#include "engine/native/NativeStandIn.h"

namespace Inkleaf {

// The native classes that show a dialog. They differ in their methods and in the form of the answer.

/// "com.zumoko.zmnativeutility.ZMNativePopupAndroid"
struct NativePopup : engine::NativeStandIn {
  NativePopup();
  /// Returns "1" for yes and "0" for no.
  void Show(const std::string& title, const std::string& message, const std::string& yes, const std::string& no,
            engine::NativeAnswer answer);
};

/// "com.zumoko.zmnativeutility.ZMNativeActionSheetAndroidActivity", which is started with these extras
struct NativeActionSheet : engine::NativeStandIn {
  NativeActionSheet();
  /// Sends the number of the action, or -1 for the cancel line.
  void Start(const std::string& titleText, const std::string& messageText, const std::string& cancelText,
             const std::vector<std::string>& actions, const std::string& callbackObject,
             const std::string& callbackMethod);
};

/// "com.zumoko.zmupdateralert.ZMUpdaterAlert"
struct NativeUpdateAlert : engine::NativeStandIn {
  NativeUpdateAlert();
  /// Both send OnAlertClosed to ZMUpdater, with "0" for okay and "1" for cancel.
  void ShowTwoButtons(const std::string& title, const std::string& message, const std::string& okay,
                      const std::string& cancel);
  void ShowOneButton(const std::string& title, const std::string& message, const std::string& okay);
};

/// "EngineToAndroidBridge"
struct NativeStorageDialog : engine::NativeStandIn {
  NativeStorageDialog();
  /// Sends OnDialogPopUpCallBack to ZMAndroidNativePopUp, with "0" for yes and "1" for no.
  void Show(const std::string& title, const std::string& message, const std::string& yes, const std::string& no);
};

}  // namespace Inkleaf
