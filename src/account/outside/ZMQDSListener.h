#pragma once

#include "account/outside/ZMQDSRecords.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace ZM::Account {

/// Gets the answers of the carrier's SDK, which calls these methods by name.
class ZMQDSListener : public engine::Component {
 public:
  engine::Event<const ZMQDSErrorResponse&> OnGetValidationCodeFailed, OnValidationCodeLoginFailed,
      OnGetMaskPhoneInfoFailed, OnComAuthLogInFailed;
  engine::Event<const ZMQDSLoginResponse&> OnValidationCodeLoginSucceed, OnComAuthLogInSucceed;
  engine::Event<const ZMQDSMaskPhoneInfo&> OnGetMaskPhoneInfoSucceed;
  engine::Event<> OnGetValidationCodeSucceed, OnOneClickLoginInitialized;

  void OnFailedToGetValidationCode(const std::string& json);
  void OnSucceedToGetValidationCode(const std::string&);
  void OnFailedToLoginWithValidationCode(const std::string& json);
  void OnSucceedToLoginWithValidationCode(const std::string& json);
  void OnFailedToGetMaskPhoneInfo(const std::string& json);
  void OnSucceedToGetMaskPhoneInfo(const std::string& json);
  void OnFailedToComAuthLogIn(const std::string& json);
  void OnSucceedToComAuthLogIn(const std::string& json);
  void OnInitializedOneClickLogin(const std::string&);
};
ENGINE_DESCRIBE(ZMQDSListener, (engine::Component),
                (OnFailedToGetValidationCode, OnSucceedToGetValidationCode, OnFailedToLoginWithValidationCode,
                 OnSucceedToLoginWithValidationCode, OnFailedToGetMaskPhoneInfo, OnSucceedToGetMaskPhoneInfo,
                 OnFailedToComAuthLogIn, OnSucceedToComAuthLogIn, OnInitializedOneClickLogin))

}  // namespace ZM::Account
