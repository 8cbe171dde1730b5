#include "account/widgets/AccountWidgets.h"
#include "account/widgets/ZMAccountButton.h"
#include "account/widgets/ZMAccountSMSCodeButton.h"
#include "account/widgets/ZMAccountThirdPartyLoginButtonLocalization.h"
#include "account/widgets/ZMAccountToggle.h"
#include "account/widgets/ZMAccountUIErrorPopupComponent.h"
#include "account/widgets/ZMAccountUIInputFieldController.h"
#include "account/widgets/ZMAccountUIMultiInputFieldSupport.h"
#include "engine/fields/RegisterClass.h"

void RegisterAccountWidgets() {
  using namespace ZM::Account;
  engine::RegisterClasses<ZMAccountButton, ZMAccountToggle, ZMAccountUIToggleListener, ZMAccountUIErrorPopupComponent,
                          ZMAccountAuthenticationSMSCodeButton, ZMAccountSMSCodeButton, IGTextColorBasedOnButton,
                          ZMBaseLanguageTextSnippetAccount, ZMAccountInfiniteScrollView, ZMAccountLoadingCircle,
                          ZMAccountTextLetterSpacing, ZMAccountThirdPartyLoginButtonLocalization>();
  engine::RegisterClasses<
      ZMAccountUIInputFieldDynamicTitle, ZMAccountUIInputFieldDialCode, ZMAccountUIInputFieldPassword,
      ZMAccountUIInputFieldNumberValidation, ZMAccountUIInputFieldValueChangedListener, ZMAccountUIInputFieldController,
      ZMAccountUIInputFieldControllerEmail, ZMAccountUIInputFieldControllerLengthValidation,
      ZMAccountUIInputFieldControllerMobileNumber, ZMAccountUIInputFieldControllerNumberValidation,
      ZMAccountUIInputFieldControllerProfileName, CorvelInputField, ZMAccountUIMultiInputFieldSupport>();
}
