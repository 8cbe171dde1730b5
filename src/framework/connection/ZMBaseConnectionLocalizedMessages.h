/*
 * Supplies the wording of the connection popups. Each call looks the text up anew, passing the
 * English wording itself as the key under "ZMBase", so a reworded text here is also a different
 * lookup.
 */
#pragma once

#include "framework/language/ZMBaseLanguageManager.h"

namespace ZM::Base {

/// The texts shown when the connection fails, in the application's language.
struct ZMBaseConnectionLocalizedMessages {
  static std::string ConnectToZMBackendFailedPopupMessage() {
    return Localized("We encountered a problem connecting to our Zumoko servers. Try again?");
  }
  static std::string ConnectToZMBackendFailedPopupOpenSettingsMessage() {
    // The link's href must stay equal to OpenSettingsHrefId of the popup handler, or a tap on it
    // is ignored. A translation needs the same href.
    return Localized(
        "Error connecting to server. Please open the <a href=opensettings>Settings app</a> to check the app's Internet "
        "access permissions and try again.");
  }
  static std::string GenericTryAgainPopupMessage() {
    return Localized("We encountered a problem connecting to the internet. Try again?");
  }
  static std::string AppMustCloseMessage() {
    return Localized(
        "There was a problem connecting to the internet and the app will need to close. Please restart the app to try "
        "again.");
  }
  // Meant for a mixed result: at least one module is online, at least one isn't, and offline play
  // is allowed.
  static std::string ServicesPartiallyOnlineMessage() {
    return Localized(
        "There was a problem connecting to some online services, you can continue playing or restart the app to try "
        "again.");
  }
  static std::string TryAgain() { return Localized("Try Again"); }
  static std::string PlayOffline() { return Localized("Play Offline"); }
  static std::string Cancel() { return Localized("Cancel"); }
  static std::string OK() { return Localized("OK"); }

 private:
  static std::string Localized(const char* text) {
    return ZMBaseLanguageManager::Instance().GetModuleLocalizedText("ZMBase", text);
  }
};

}  // namespace ZM::Base
