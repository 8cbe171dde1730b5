#pragma once

#include "engine/base/Event.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace ZM::Account {

/// Links the family's account to that of a social application, and unlinks it. The application's own module does the
/// work: the two talk by the framework's events (framework/events/BindingEvents.h). Before a link is announced, the
/// account's data is fetched again.
class ZMAccountBindingManager : public engine::Owner {
 public:
  static ZMAccountBindingManager& Instance();
  void Initialize();  // before the social module starts

  bool IsAccountBindingEnabled = false;  // the social module is there
  std::string ActiveSocialSDK;           // its name, "WeChat"
  bool IsBinding = false;                // as far as known, the account is linked; asked anew after each sign-in

  // The data of the last QR code.
  std::vector<std::uint8_t> QRCodeBytes;
  std::int64_t QRCodeExpireTime = 0;
  int BoundCheckTimes = 0;     // number of checks whether it was scanned
  int BoundCheckInterval = 0;  // seconds between them

  // The results arrive with the events below.
  void TryRequestAccountBindingStatus();  // does nothing while nobody is signed in
  void RequestQRCodeFromSDK();
  void Bind();
  void Unbind();
  void OpenSocialApp();
  /// A text of the social module, such as the message of OnAccountBindingRequestComplete. Empty if there is none.
  std::string GetLocalizedMessage(const std::string& messageKey) const;

  engine::Event<bool, std::string> OnAccountBindingRequestComplete;  // success, or else a message key
  engine::Event<bool> OnAccountUnbindingRequestComplete;
  engine::Event<bool> OnAccountBindingStatusUpdated;
  engine::Event<> OnAccountBindingCanceled;  // in the social application
  engine::Event<> OnSocialAppNotInstalled;
  engine::Event<std::int64_t, const std::vector<std::uint8_t>&> OnQRCodeDataLoaded;  // when it expires, and a picture
  engine::Event<int, int> OnScanQRCodeTimeLimitationDataLoaded;  // the two numbers above, just before the code
  engine::Event<> OnQRCodeDataRequestFailed;

 private:
  void HandleEnabled(const std::string& sdkName, const std::map<std::string, std::string>& texts);
  void FinishAfterRefresh(engine::Callback<bool> finish);

  std::map<std::string, std::string> localizedTexts;
  engine::Callback<bool> afterRefresh;  // called with whether the family is still signed in
};

}  // namespace ZM::Account
