#pragma once

#include <string>

namespace ZM::Account {

/// What the account says to people: English texts, which are the keys of the module's language files.
struct ZMAccountMessages {
  static constexpr const char* ModuleKey = "ZMAccount";

  /// The text itself where there is no translation.
  static std::string GetLocalizedMessage(const std::string& targetMessage);
  /// The product's own texts win. Literally, a backslash and an n are a line break.
  static std::string GetCustomMessageLocalization(const std::string& referenceString, bool literal);

  static constexpr const char
      *OK = "OK",
      *Close = "Close", *SomethingWentWrong = "Something went wrong, please try again.", *Delete = "Delete",
      *Cancel = "Cancel", *Account = "Account", *LoginAndSignUp = "Sign Up | Log In",
      *NoInternet = "An error occurred, please check your internet connection and try again.", *WooHoo = "Woo hoo!",
      *Xiaomi = "Xiaomi", *Huawei = "Huawei", *XiaomiAccount = "Xiaomi Account", *HuaweiAccount = "Huawei Account",
      *CorruptedAccountData = "Corrupted account data.",
      *MobileCodeValidation = "An SMS message with a verification code was sent to the mobile number: [MobileNumber]",
      *CheckYourEmailToCompleteSignup = "Check your email to complete your account registration",
      *PasswordIncorrect = "Your password is incorrect",
      *PasswordRequirementsNotMet = "Password must be between 8-20 characters long",
      *InvalidEmailFormat = "Please enter a valid email address",
      *InvalidMobileNumberFormat = "Please enter a valid mobile number",
      *EmailAlreadyExists = "This email address is already in use with a Zumoko account.",
      *EmailDoesNotExist =
          "We couldn't verify your details, please check that your email address is correct and try again.",
      *VerifyEmailToLogin = "Login unsuccessful. Please verify your email address to log in.",
      *MobileNumberDoesNotExist = "This mobile number does not exist.",
      *SignUpComplete = "Hooray! Your account is complete.", *LogInSuccess = "You have logged in!",
      *SendSMSCode = "Request code", *SendAnotherSMSCode = "Request new code",
      *RemainingTimeToGetSMSCode = "Try again after [Time] seconds",
      *ValidationCodeExpired = "Validation code expired. Please try again.",
      *IncorrectValidationCode = "Incorrect validation code, please try again.",
      *FailedToCreateAccount = "Failed to create the Zumoko account.", *ThirdPartyLoginButtonText = "[Platform] log in",
      *AccountSuspended = "Your account has been suspended", *CreateEmailAccount = "Create Email Account",
      *CloseThirdPartyLoginBindMessage = "You're not logged in yet, do you want to continue?",
      *ContinueBinding = "Continue (Login)", *Exit = "Exit",
      *UpdateEmailSuccessMessage = "Check your email to verify your new email address",
      *ActivateYourAccount =
          "You account is not verified. You need to verify your email address before making any changes to your "
          "account.",
      *UpdatePasswordUrlExpired = "The link for updating you password is expired. Please try again.",
      *DeleteEmailSuccessMessage = "Check your email to complete this process and delete your account",
      *DeleteMobileNumberSuccessMessage =
          "<size=70><b>Your Zumoko Account has been deleted</b></size>\\n\\n<size=60>The following information will "
          "become unrecoverable:</size>\\n\\n<size=60><color=grey>1. Profile Information\\n2. Linked Accounts\\n3. "
          "Purchase history and membership status</color></size>\\n\\n<size=60>Your Zumoko account will be logged out "
          "from all devices. You will no longer be able to sign in with the account.</size>",
      *DeleteMobileNumberWarningMessage =
          "<size=95><b>Your account will be permanently deleted</b></size>\\n\\n<size=68>Your purchase history will be "
          "deleted.</size>\\n<size=60><color=grey>Once you delete your Zumoko account, you will be unable to log in "
          "with that account. Any app memberships and purchase history associated with the account will be deleted "
          "permanently, and cannot be recovered.</color></size>\\n\\n<size=60><color=grey>After your account is "
          "deleted, all account information will be deleted permanently. This action is not "
          "reversible.</color></size>\\n\\n<size=60>Are you sure you want to delete your Zumoko account?</size>",
      *DeleteAccountWarningTitle = "Your account will be permanently deleted",
      *DeleteAccountWarningMessage =
          "<size=68>Your purchase history will be deleted.</size>\\n<size=60><color=grey>Once you delete your Zumoko "
          "account, you will be unable to log in with that account. Any app memberships and purchase history "
          "associated with the account will be deleted permanently, and cannot be "
          "recovered.</color></size>\\n\\n<size=60><color=grey>After your account is deleted, all account information "
          "will be deleted permanently. This action is not reversible.</color></size>\\n\\n<size=60>Are you sure you "
          "want to delete your Zumoko account?</size>",
      *ForgotPasswordSuccessMessage = "Check your email to finish resetting your password.",
      *Age = "Age:", *ID = "ID:", *LogoutWarningInfo = "Are you sure you want to log out?",
      *SwitchProfileMessage = "Are you sure you want to switch to this profile?",
      *KidProfileLimitReached = "Unable to create a new profile, you have reached the profile limit.",
      *Unlinked = "Unlinked", *PleaseCheckInternetAndTryAgain = "Please check your network connection",
      *ThirdPartyID = "[ThirdParty]",
      *AccountAuthorizationFailed = "Account authorization failed. Please restart the app and try again.",
      *BindingSuccess = "Account binding successful!",
      *BindingFailed_Generic =
          "Account binding failed. Please check your internet connection, restart your app and try again.",
      *ZMAccountAlreadyBound = "This Zumoko account is already linked to another [ThirdParty] account.",
      *ThirdPartyAccountAlreadyBound =
          "Account linking failed. This [ThirdParty] account is already bound to another Zumoko account.",
      *UnbindingSuccess = "Account unlinking successful!",
      *UnbindingFailed =
          "Account unbinding failed. Please check your internet connection, restart your app and try again.",
      *WelcomeBackToast = "Welcome Back, [Name]",
      *SavingQRCodePermissionDenied = "This action requires permission to access photo",
      *OneClickLoginAgreement =
          "By creating an account, you agree to our <a href=\"cp\">[Carrier Privacy]</a> & <a href=\"tos\">Terms of "
          "Service</a> & <a href=\"pp\">Privacy Policy</a>",
      *PleasAcceptToSandPP = "Please accept the Terms of Service & Privacy Policy";
};

}  // namespace ZM::Account
