#pragma once

#include "account/family/IAccountSystem.h"
#include "engine/base/Event.h"
#include "engine/routine/Routine.h"

namespace ZM::Account {

/// The carrier's SDK (ZMQDS), which keeps a token of its own. It also knows the number of this phone's SIM card.
class QDSAccountSystem : public engine::Owner, public IAccountSystem {
 public:
  bool IsUserLoggedIn() const override;
  /// Never replaces the token of another sign-in.
  bool SetAccountToken(const std::string& newToken) override;
  std::string GetAccountToken() const override;  // begins with "Ruvo "
  void ClearAccountToken() override;

  /// Calls back when the carrier has answered whether it knows this device's number, after three attempts at most. If
  /// somebody is signed in, it calls back immediately.
  void CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked);
  // Report the carrier's answers to analytics: a single one, and the last one with the number of attempts.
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
