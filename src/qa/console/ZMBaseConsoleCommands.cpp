/*
 * Lists the framework's console commands and holds the small functions that some of them need.
 * DeveloperConsole::AddCommands reads the list once and makes a button for each entry; a click
 * then calls the entry's function. The other entries point straight at static functions of other
 * classes.
 */
#include "qa/console/ZMBaseConsoleCommands.h"

#include "common/log/ZMLogger.h"
#include "engine/window/Clipboard.h"
#include "framework/ZMBase.h"
#include "framework/backend/ZMBaseDataFetcherUrlManager.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "qa/console/ZMBaseDebuggingUtilities.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

namespace ZM::Base {
namespace {

void LogCurrentModuleOnScreen() {
  // The call does its own logging first; its result then picks the text of the second line.
  const bool isOnScreen = ZMBase::LogCurrentModuleOnScreen();
  ZMLogger::Log("<color=orange>ZMBase</color>", isOnScreen ? "ZMBase IsOnScreen = True" : "ZMBase IsOnScreen = False");
}
void CopyBackendDataRequestUrlToClipboard() {
  // This is the same address that CmsBackendData writes into the shared text, until the clear
  // command below removes it.
  engine::Clipboard::SetText(ZMBaseDataFetcherUrlManager::GetCachedFirstSucceedRequestUrl());
}
void SwitchToPortraitMode() { ZMBaseOrientationController::Instance().ChangeOrientation(ScreenOrientation::Portrait); }
void SwitchToLandscapeMode() {
  ZMBaseOrientationController::Instance().ChangeOrientation(ScreenOrientation::LandscapeLeft);
}

}  // namespace

std::vector<IZMConsoleCommands::Command> ZMBaseConsoleCommands::Commands() const {
  // Each entry holds the name of the button's object, the text of its label, and a function
  // without arguments. The order here is the order in which the buttons are made.
  return {
      {"LogCurrentModuleOnScreen", "Logs The Current Module On Screen", LogCurrentModuleOnScreen},
      {"CopyBackendDataRequestUrlToClipboard", "Copy Backend Data Request Url To Clipboard",
       CopyBackendDataRequestUrlToClipboard},
      {"ShareReceivedBackendData", "Share Received Backend Data", ZMBaseDebuggingUtilities::ShareCmsBackendData},
      {"ClearCachedFirstSucceedRequestUrl", "Clear Cached First Succeed Request Url",
       ZMBaseDataFetcherUrlManager::ClearCachedFirstSucceedRequestUrl},
      {"SwitchToPortraitMode", "Switch To Portrait", SwitchToPortraitMode},
      {"SwitchToLandscapeMode", "Switch To Landscape", SwitchToLandscapeMode},
      {"ShareLogs", "Share all logs", ZMBaseDebuggingUtilities::ShareConsoleLogs},
      {"ClearPrivacyPolicyPopupData", "Clear Privacy Policy Popup Data",
       ZMPrivacyPolicyConsoleCommand::ClearPrivacyPolicyPopupData},
  };
}

}  // namespace ZM::Base
