#pragma once

#include "account/family/IAccountSystem.h"
#include "engine/base/Event.h"
#include "engine/routine/Routine.h"

namespace ZM::Account {

/// The carrier's SDK (ZMQDS), which keeps a token of its own. It also knows the number of this phone's SIM card.
class QDSAccountSystem : public engine::Owner, public IAccountSystem {
 public:
  bool IsUserLoggedIn() const override;
  /// Never over that of another sign-in.
  bool SetAccountToken(const std::string& newToken) override;
  std::string GetAccountToken() const override;  // begins with "Ruvo "
  void ClearAccountToken() override;

  /// Calls back when the carrier has said whether it knows this device's number: after three tries at the most, and at
  /// once if somebody is signed in.
  void CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked);
  // To analytics: what the carrier has answered, to one question and after so many of them.
  static void ReportOneClickLoginRequest(bool hasPhoneInfo, const std::string& accessPoint);
  static void ReportOneClickLoginResult(bool hasPhoneInfo, int times, const std::string& accessPoint);

 private:
  void SendGetMaskPhoneInfoRequest();
  void HandleEligibilityChecked();

  engine::Callback<> eligibilityCallback;
  int fetchRequestTime = 0;  // answers in the running check
  engine::RoutineHandle waiting;
};

}  // namespace ZM::Account
