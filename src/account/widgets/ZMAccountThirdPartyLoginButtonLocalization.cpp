#include "account/widgets/ZMAccountThirdPartyLoginButtonLocalization.h"

#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"

#include <boost/algorithm/string/replace.hpp>

namespace ZM::Account {

void ZMAccountThirdPartyLoginButtonLocalization::OnEnabled() {
  using M = ZMAccountMessages;
  if (platformLocalizationName.empty()) {
    return ZMAccountLogger::LogError(Class().ShortName(), "Please set PlatformLocalizationName");
  }
  loginButtonText->SetText(boost::replace_all_copy(M::GetLocalizedMessage(M::ThirdPartyLoginButtonText), "[Platform]",
                                                   M::GetLocalizedMessage(platformLocalizationName)));
}

}  // namespace ZM::Account
