#pragma once

#include "engine/ui/Text.h"

namespace ZM::Account {

/// Labels the button that signs in with a phone maker's account: "Huawei log in".
class ZMAccountThirdPartyLoginButtonLocalization : public engine::Component {
 public:
  std::string platformLocalizationName;  // the maker's name, as a key of the module's language files
  engine::Ref<engine::Text> loginButtonText;

  void OnEnabled() override;
};
ENGINE_DESCRIBE(ZMAccountThirdPartyLoginButtonLocalization, (engine::Component),
                (platformLocalizationName, loginButtonText))

}  // namespace ZM::Account
