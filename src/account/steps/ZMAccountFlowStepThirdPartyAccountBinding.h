#pragma once

#include "account/panels/ZMAccountUIPanelValidateThirdPartyBindCode.h"
#include "account/steps/PhoneMakerStep.h"

namespace ZM::Account {

/// Links the maker's account to the family's.
class ZMAccountFlowStepThirdPartyAccountBinding : public PhoneMakerStep {
 public:
  enum class Status { Bound = 0, Failed = 1 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void TryLogInWithValidationCode(Visit& visit, const std::string& validationCode);
  void HandleBindingAnswer(Visit& visit, int code);
  void AskForCode(Visit& visit);

  engine::Ref<ZMAccountUIPanelValidateThirdPartyBindCode> codePage;  // once a code is needed
};

}  // namespace ZM::Account
