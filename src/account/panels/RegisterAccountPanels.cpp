#include "account/panels/QRCodePanel.h"
#include "account/panels/SmallPanels.h"
#include "account/panels/ZMAccountUIGenericPopup.h"
#include "account/panels/ZMAccountUIManager.h"
#include "account/panels/ZMAccountUIPanelAccountSettings.h"
#include "account/panels/ZMAccountUIPanelCompletePopup.h"
#include "account/panels/ZMAccountUIPanelDataStorageNotice.h"
#include "account/panels/ZMAccountUIPanelDeleteAccount.h"
#include "account/panels/ZMAccountUIPanelEditAccount.h"
#include "account/panels/ZMAccountUIPanelEmailUpdate.h"
#include "account/panels/ZMAccountUIPanelEnterMobileNumber.h"
#include "account/panels/ZMAccountUIPanelForgotPassword.h"
#include "account/panels/ZMAccountUIPanelMobileAuthentication.h"
#include "account/panels/ZMAccountUIPanelMobileSignInOversea.h"
#include "account/panels/ZMAccountUIPanelOneClickLogin.h"
#include "account/panels/ZMAccountUIPanelProfile.h"
#include "account/panels/ZMAccountUIPanelSignInEmail.h"
#include "account/panels/ZMAccountUIPanelSignUpEmail.h"
#include "account/panels/ZMAccountUIPanelValidateMobileNumberCode.h"
#include "account/panels/ZMAccountUIPanelValidateThirdPartyBindCode.h"
#include "account/panels/ZMAccountUIPanelWelcome.h"
#include "engine/fields/RegisterClass.h"

void RegisterAccountPanels() {
  using namespace ZM::Account;
  engine::RegisterClasses<ZMAccountUIPanelOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIGenericPopup, ZMAccountUIGenericPopupOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelCompletePopup, ZMAccountUIPanelCompletePopupOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelMobileThirdPartyLoginBind,
                          ZMAccountUIPanelMobileThirdPartyLoginBindOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelMobileAuthentication,
                          ZMAccountUIPanelMobileAuthenticationOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelMobileAuthenticationMicro>();  // with the layout of the one before
  engine::RegisterClasses<ZMAccountUIPanelOneClickLogin, ZMAccountUIPanelOneClickLoginOrientationComponent,
                          ZMAccountUIPanelOneClickLoginMicro>();
  engine::RegisterClasses<ZMAccountUIPanelQRCodePopup, ZmAccountUiPanelAccountBindingSucceedPanelOrientationComponent,
                          ZMAccountUIPanelAccountBindingQRCodePage,
                          ZMAccountUIPanelAccountBindingQRCodePageOrientationComponent,
                          ZMAccountUIPanelBindingPopupOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelMobileSignInOversea,
                          ZMAccountUIPanelMobileSignInOverseaOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelValidateMobileNumberCode,
                          ZMAccountUIPanelValidateMobileNumberCodeOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelValidateThirdPartyBindCode,
                          ZMAccountUIPanelValidateThirdPartyBindCodeOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelEnterMobileNumber, ZMAccountUIPanelEnterMobileNumberOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelSignInEmail, ZMAccountUIPanelLoginEmailOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelSignUpEmail, ZMAccountUIPanelSignUpEmailOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelForgotPassword, ZMAccountUIPanelForgotPasswordOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelEmailResetPassword>();  // with the layout of the one before
  engine::RegisterClasses<ZMAccountUIPanelEmailUpdate, ZMAccountUIPanelEmailUpdateOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelDeleteAccount, ZMAccountUIPanelDeleteAccountOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelDataStorageNotice, ZMAccountUIPanelDataStorageNoticeOrientationComponent>();
  engine::RegisterClasses<ZMAccountUIPanelProfile, ZMAccountUIPanelProfileOrientationComponent,
                          ZMAccountUIPanelProfileAgeComponet, ZMAccountUIPanelProfileGenderComponet>();
  engine::RegisterClasses<ZMAccountUIPanelAccountSettings, ZMAccountUIPanelAccountSettingsOrientationComponent,
                          ZMAccountUIPanelAccountSettingsInfoGroup, ZMAccountUIPanelAccountSettingsProfileCard>();
  engine::RegisterClasses<ZMAccountUIPanelEditAccount, ZMAccountUIPanelEditAccountOrientationComponent,
                          ZMAccountUIBindUnbindButtonsGroup>();
  engine::RegisterClasses<ZMAccountUIPanelLandingPage, ZMAccountUIPanelStarter>();
  engine::RegisterClasses<ZMAccountUIPanelLandingPage, ZMAccountUIPanelStarter, ZMAccountUIPanelWall>();
  engine::RegisterClasses<ZMAccountUIPanelWelcome, ZMAccountWelcomeUIConfig, ZMAccountWelcomeUIButtons,
                          ZMAccountUIPanelWelcomeEmailButtonGroup, ZMAccountUIPanelWelcomeMobileButtonGroup,
                          ZMAccountWelcomePageCustomSkipButton, ZMAccountWelcomePageCustomLoginButton,
                          ZMAccountWelcomePageCustomSignUpButton, ZMAccountWelcomePageCustomLoginSignUpButton,
                          ZMAccountWelcomePageCustomHuaweiButton, ZMAccountWelcomePageCustomXiaomiButton>();
}
