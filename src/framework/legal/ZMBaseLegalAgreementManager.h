#pragma once

#include "engine/base/Event.h"
#include "framework/legal/ZMBaseLegalAgreementStatus.h"
#include "framework/legal/ZMBasePrivacyPolicyController.h"

namespace ZM::Base {

/// Checks once per start whether the user must agree to the privacy policy, and shows it.
class ZMBaseLegalAgreementManager : public engine::Owner {
 public:
  static ZMBaseLegalAgreementManager& Instance();

  engine::Event<> OnGameAccessAllowed;  // by the popup

  /// Calls back after the backend has answered and, if necessary, the user has agreed. If the user refuses, the
  /// application ends.
  static void HandleLegalCheck(engine::Callback<ZMBaseLegalAgreementStatus> legalCheckComplete);
  static bool HasDeclinedAgreement();

 private:
  void Initialize();
  void CheckLegalAgreementStatus();
  void HandleAgreed();
  void Answer(ZMBaseLegalAgreementStatus status);

  engine::Callback<ZMBaseLegalAgreementStatus> legalCheckComplete;
  ZMBasePrivacyPolicyController privacyPolicyController;
  bool isInitialized = false;
  bool isOutsideChina = false;  // according to the backend
};

}  // namespace ZM::Base
