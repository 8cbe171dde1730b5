#pragma once

#include "account/family/ZMAccountData.h"
#include "engine/base/Callback.h"

#include <string>

namespace ZM::Account {

/// The carrier's sign-in, as far as the account's core asks for it.
class ZMAccountSystemManager : public engine::Owner {
 public:
  static ZMAccountSystemManager& Instance();

  /// Whether this build has it at all.
  static bool IsQdsEnabled();

  bool IsOneClickLoginEligible() const { return false; }
  bool HasOneClickLoginPhoneInfo() const { return false; }
  bool& IsAllowedToFetchOneClickLoginPhoneInfo() { return isAllowed; }
  /// Calls back when the carrier has said whether it knows this device's number, at once where nobody is asked.
  void CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked);
  /// To analytics: what the carrier has answered after so many tries.
  void ReportOneClickLoginPhoneInfo(bool hasPhoneInfo, int times, const std::string& accessPoint) const;

 private:
  bool isAllowed = false;
};

}  // namespace ZM::Account
