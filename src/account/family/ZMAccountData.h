#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/fields/Enum.h"

#include <string>

namespace ZM::Account {

struct ZMAccountFlowConfig {
  bool showCompleteProfileAfterRegisterEmail = false, showCompleteProfileAfterRegisterMobile = false;
};
ENGINE_DESCRIBE(ZMAccountFlowConfig, (),
                (showCompleteProfileAfterRegisterEmail, showCompleteProfileAfterRegisterMobile))

struct ZMAccountUIConfig {
  bool emailOverseaButtonEnabled = false;
  std::string emailOverseaButtonText;
  bool mobileNumberOverseaButtonEnabled = false;
  std::string mobileNumberOverseaButtonText;
  bool toSAgreementUnchecked = false;
};
ENGINE_DESCRIBE(ZMAccountUIConfig, (),
                (emailOverseaButtonEnabled, emailOverseaButtonText, mobileNumberOverseaButtonEnabled,
                 mobileNumberOverseaButtonText, toSAgreementUnchecked))

/// The account module's part of the backend's configuration.
struct ZMAccountData {
  enum LoginTypes { None = 0, Email = 1, PhoneNumber = 2 };

  int loginType = None;  // by number, as the backend writes it
  std::string urlPrivacyPolicy, urlTermsOfService;
  int profileLimit = 0;  // none
  bool showDataStorageNotice = false;
  ZMAccountFlowConfig flowConfig;
  ZMAccountUIConfig uiConfig;
};
ENGINE_DESCRIBE(ZMAccountData, (),
                (loginType, urlPrivacyPolicy, urlTermsOfService, profileLimit, showDataStorageNotice, flowConfig,
                 uiConfig))

}  // namespace ZM::Account
