#pragma once

#include "engine/base/Event.h"
#include "framework/legal/ZMBaseLegalAgreementStatus.h"
#include "framework/legal/ZMBasePrivacyPolicyController.h"

namespace ZM::Base {

/// Finds out, once a start, whether somebody has to agree to the privacy policy, and asks them.
class ZMBaseLegalAgreementManager : public engine::Owner {
 public:
  static ZMBaseLegalAgreementManager& Instance();

  engine::Event<> OnGameAccessAllowed;  // by the popup

  /// The answer comes after the backend's and, where one is needed, the user's. Who refuses ends the application.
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
  bool isOutsideChina = false;  // the backend has said so
};

}  // namespace ZM::Base
