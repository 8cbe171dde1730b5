#pragma once

#include "engine/base/Event.h"
#include "engine/routine/Routine.h"

#include <string>

namespace ZM::Account {

/// The carrier's sign-in (ZMQDS), as far as the account itself needs it.
class ZMAccountSystemManager : public engine::Owner {
 public:
  static ZMAccountSystemManager& Instance();

  /// Whether this build has it at all, and there is such an SDK for the device.
  static bool IsQdsEnabled();
  /// Whether it signs in here. An editor has no phone, so there the account's backend does.
  static bool IsCarrierAsked();
  void Initialize();

  bool IsOneClickLoginEligible() const;
  bool HasOneClickLoginPhoneInfo() const;
  bool& IsAllowedToFetchOneClickLoginPhoneInfo();
  /// Calls back when the carrier has said whether it knows this device's number: after three tries at the most, and at
  /// once where nobody is asked.
  void CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked);
  // To analytics: what the carrier has answered, to one question and after so many of them.
  void ReportOneClickLoginRequest(bool hasPhoneInfo, const std::string& accessPoint) const;
  void ReportOneClickLoginResult(bool hasPhoneInfo, int times, const std::string& accessPoint) const;

  // The SDK keeps the family's token, too, and never takes one over another's.
  void SetToken(const std::string& token);
  void ClearToken();

 private:
  void SendGetMaskPhoneInfoRequest();
  void HandleEligibilityChecked();

  engine::Callback<> eligibilityCallback;
  int fetchRequestTime = 0;  // answers in the running check
  engine::RoutineHandle waiting;
};

}  // namespace ZM::Account
