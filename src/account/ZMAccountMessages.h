#pragma once

#include <string>

namespace ZM::Account {

/// The account's messages for parents. Each text is English, and also the key in the module's language files. The
/// caller replaces the parts in square brackets. "\n" stands for two characters, which the popups turn into a line
/// break.
struct ZMAccountMessages {
  /// Returns the message in the language of the device.
  static std::string GetLocalizedMessage(const std::string& targetMessage);
  /// Returns the product's own text, if there is one. `literal` turns each "\n" into a line break.
  static std::string GetCustomMessageLocalization(const std::string& referenceString, bool literal);

  /// Returns the message in the language of the device, with the address in place of "[Email]".
  static std::string LetterTo(const std::string& email, const std::string& targetMessage);

  static constexpr const char* OK = "OK";
  static constexpr const char* Close = "Close";
  static constexpr const char* SomethingWentWrong = "Something went wrong, please try again.";
  static constexpr const char* Delete = "Delete";
  static constexpr const char* Cancel = "Cancel";
  static constexpr const char* Account = "Account";
  static constexpr const char* LoginAndSignUp = "Sign Up | Log In";
  static constexpr const char* NoInternet = "An error occurred, please check your internet connection and try again.";
  static constexpr const char* WooHoo = "Woo hoo!";
  static constexpr const char* Xiaomi = "Xiaomi";
  static constexpr const char* Huawei = "Huawei";
  static constexpr const char* XiaomiAccount = "Xiaomi Account";
  static constexpr const char* HuaweiAccount = "Huawei Account";
  static constexpr const char* CorruptedAccountData = "Corrupted account data.";
  static constexpr const char* MobileCodeValidation =
      "An SMS message with a verification code was sent to the mobile number: [MobileNumber]";
  static constexpr const char* CheckYourEmailToCompleteSignup =
      "Check your email to complete your account registration";
  static constexpr const char* PasswordIncorrect = "Your password is incorrect";
  static constexpr const char* PasswordRequirementsNotMet = "Password must be between 8-20 characters long";
  static constexpr const char* InvalidEmailFormat = "Please enter a valid email address";
  static constexpr const char* InvalidMobileNumberFormat = "Please enter a valid mobile number";
  static constexpr const char* EmailAlreadyExists = "This email address is already in use with a Zumoko account.";
  static constexpr const char* EmailDoesNotExist =
      "We couldn't verify your details, please check that your email address is correct and try again.";
  static constexpr const char* VerifyEmailToLogin = "Login unsuccessful. Please verify your email address to log in.";
  static constexpr const char* MobileNumberDoesNotExist = "This mobile number does not exist.";
  static constexpr const char* SignUpComplete = "Hooray! Your account is complete.";
  static constexpr const char* LogInSuccess = "You have logged in!";
  static constexpr const char* SendSMSCode = "Request code";
  static constexpr const char* SendAnotherSMSCode = "Request new code";
  static constexpr const char* RemainingTimeToGetSMSCode = "Try again after [Time] seconds";
  static constexpr const char* TooManyTriesMinutes = "Too many tries. Please try again in [Time] minutes.";
  static constexpr const char* TooManyTriesHours = "Too many tries. Please try again in [Time] hours.";
  static constexpr const char* ValidationCodeExpired = "Validation code expired. Please try again.";
  static constexpr const char* IncorrectValidationCode = "Incorrect validation code, please try again.";
  static constexpr const char* FailedToCreateAccount = "Failed to create the Zumoko account.";
  static constexpr const char* ThirdPartyLoginButtonText = "[Platform] log in";
  static constexpr const char* AccountSuspended = "Your account has been suspended";
  static constexpr const char* CreateEmailAccount = "Create Email Account";
  static constexpr const char* CloseThirdPartyLoginBindMessage = "You're not logged in yet, do you want to continue?";
  static constexpr const char* ContinueBinding = "Continue (Login)";
  static constexpr const char* Exit = "Exit";
  static constexpr const char* UpdateEmailSuccessMessage = "Check your email to verify your new email address";
  static constexpr const char* ActivateYourAccount =
      "You account is not verified. You need to verify your email address before making any changes to your account.";
  static constexpr const char* UpdatePasswordUrlExpired =
      "The link for updating you password is expired. Please try again.";
  static constexpr const char* DeleteEmailSuccessMessage =
      "Check your email to complete this process and delete your account";
  static constexpr const char* DeleteMobileNumberSuccessMessage =
      R"(<size=70><b>Your Zumoko Account has been deleted</b></size>\n\n<size=60>The following information will become unrecoverable:</size>\n\n<size=60><color=grey>1. Profile Information\n2. Linked Accounts\n3. Purchase history and membership status</color></size>\n\n<size=60>Your Zumoko account will be logged out from all devices. You will no longer be able to sign in with the account.</size>)";
  static constexpr const char* DeleteMobileNumberWarningMessage =
      R"(<size=95><b>Your account will be permanently deleted</b></size>\n\n<size=68>Your purchase history will be deleted.</size>\n<size=60><color=grey>Once you delete your Zumoko account, you will be unable to log in with that account. Any app memberships and purchase history associated with the account will be deleted permanently, and cannot be recovered.</color></size>\n\n<size=60><color=grey>After your account is deleted, all account information will be deleted permanently. This action is not reversible.</color></size>\n\n<size=60>Are you sure you want to delete your Zumoko account?</size>)";
  static constexpr const char* DeleteAccountWarningTitle = "Your account will be permanently deleted";
  static constexpr const char* DeleteAccountWarningMessage =
      R"(<size=68>Your purchase history will be deleted.</size>\n<size=60><color=grey>Once you delete your Zumoko account, you will be unable to log in with that account. Any app memberships and purchase history associated with the account will be deleted permanently, and cannot be recovered.</color></size>\n\n<size=60><color=grey>After your account is deleted, all account information will be deleted permanently. This action is not reversible.</color></size>\n\n<size=60>Are you sure you want to delete your Zumoko account?</size>)";
  static constexpr const char* ForgotPasswordSuccessMessage = "Check your email to finish resetting your password.";
  static constexpr const char* Age = "Age:";
  static constexpr const char* ID = "ID:";
  static constexpr const char* LogoutWarningInfo = "Are you sure you want to log out?";
  static constexpr const char* LogoutNeedsLetter =
      "You can only log in again once you have opened the link in our email to [Email]. If the address is wrong, "
      "change it under Account first.";
  static constexpr const char* SwitchProfileMessage = "Are you sure you want to switch to this profile?";
  static constexpr const char* StorageFailed =
      "Your family's data can't be removed: this device's storage is full or locked. Free some space and try again.";
  static constexpr const char* SignInNotStored =
      "You are logged in, but this device can't remember it: its storage is full or locked. Free some space and try "
      "again.";
  static constexpr const char* CredentialsLocked =
      "Your family's stars can't be loaded: this computer's password keyring is locked or missing. Unlock it, and they "
      "come back. New stars are kept on this computer until then.";
  static constexpr const char* SignInEnded =
      "This device has been logged out of your account. Log in again, and your children's stars come back.";
  static constexpr const char* AccountIsGone = "Your account has been deleted, so this device is logged out.";
  static constexpr const char* KidProfileLimitReached =
      "Unable to create a new profile, you have reached the profile limit.";
  static constexpr const char* Unlinked = "Unlinked";
  static constexpr const char* PleaseCheckInternetAndTryAgain = "Please check your network connection";
  static constexpr const char* ThirdPartyID = "[ThirdParty]";
  static constexpr const char* AccountAuthorizationFailed =
      "Account authorization failed. Please restart the app and try again.";
  static constexpr const char* BindingSuccess = "Account binding successful!";
  static constexpr const char* BindingFailed_Generic =
      "Account binding failed. Please check your internet connection, restart your app and try again.";
  static constexpr const char* ZMAccountAlreadyBound =
      "This Zumoko account is already linked to another [ThirdParty] account.";
  static constexpr const char* ThirdPartyAccountAlreadyBound =
      "Account linking failed. This [ThirdParty] account is already bound to another Zumoko account.";
  static constexpr const char* UnlinkWarning = "Unlink your [ThirdParty]?";
  static constexpr const char* UnbindingSuccess = "Account unlinking successful!";
  static constexpr const char* UnbindingFailed =
      "Account unbinding failed. Please check your internet connection, restart your app and try again.";
  static constexpr const char* WelcomeBackToast = "Welcome Back, [Name]";
  static constexpr const char* SavingQRCodePermissionDenied = "This action requires permission to access photo";
  static constexpr const char* OneClickLoginAgreement =
      R"(By creating an account, you agree to our <a href="cp">[Carrier Privacy]</a> & <a href="tos">Terms of Service</a> & <a href="pp">Privacy Policy</a>)";
  static constexpr const char* PleasAcceptToSandPP = "Please accept the Terms of Service & Privacy Policy";
};

struct ZMAccountThirdPartyLocalizationHelper {
  /// The message with the maker's account named in place of "[ThirdParty]". The provider is "Huawei" or "Xiaomi".
  static std::string GetLocalizationWithThirdPartyName(const std::string& targetMessage,
                                                       const std::string& targetProvider);
};

}  // namespace ZM::Account
