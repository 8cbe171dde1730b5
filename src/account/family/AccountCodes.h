#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Account {

/// The results of account calls: the backend's fixed numbers, and negative ones that the application sets itself.
enum ZMAccountAPIResponseCodes : int {
  NoInternet = -1,  // no answer, or an unreadable one
  AccountIsSuspended = -2,
  StorageFailed = -3,  // it succeeded, but this device can't store what it has to
  Success = 0,
  MobileLoginSuccess = 0,
  UserCancelled = 100,
  ServerError = 500,
  SendSMSCodeFailed = 1003,
  SMSCodeLimitReached = 1005,  // and any other limit: too many wrong passwords, links, questions
  ValidationCodeExpired = 1006,
  PasswordIncorrect = 1010,
  ValidationCodeIncorrect = 1012,
  AccountAlreadyExists = 1014,
  FailedToCreateAccount = 1016,
  PasswordRequirementsNotMet = 1017,
  AccountDoesNotExist = 1041,
  BundleIdNotFound = 1042,
  InvalidEmailOrMobileFormat = 1045,
  TokenExpired = 1070,
  TokenInvalid = 1080,
  MobileRegisterSuccess = 3000,
  NeedVerificationCode = 3001,
  UserAlreadyDeactivated = 4021,  // the account was deleted
  LinkExpired = 4023,
  UserIsNotActive = 4026,                // the e-mail address is not confirmed yet
  ThirdPartyAccountNotBoundToZM = 4029,  // the maker's account is linked to no family yet
  ZMAccountAlreadyBound = 4032,
  ThirdPartyAccountAlreadyBound = 4033,
  KidProfileLimitReached = 4044,
  QDS_TimeOut = -1001,  // these two from the carrier's sign-in
  QDS_NoInternet = -1020,
};

/// Whether the code means that the backend has refused a family's token for good. Only then the family is signed out:
/// any other failure, known or not, may be temporary.
constexpr bool IsRefusedToken(int code) {
  return code == TokenExpired || code == TokenInvalid || code == UserAlreadyDeactivated;
}

/// The prefix of a code on the screen.
struct ZMAccountErrorPrefixes {
  static constexpr const char *BackendError = "AccB", *ConnectionStepError = "AccC";
};

/// The purpose of a text message with a code, by the backend's fixed numbers.
enum class ZMAccountAPIValidationCodeType {
  Register = 0,
  ResetPassword = 1,
  Login = 2,
  MobileLoginRegisterBind = 12,
  DeleteAccountByPhoneNumber = 13,
  AuthCodeForQDS = 27
};

/// The calls to the account backend, as the log and analytics name them.
enum class ZMAccountAPICallType {
  Unknown,
  Register,
  LoginRegisterEmail,
  ResetPassword,
  ValidationCode,
  UpdateKidProfile,
  RegisterVerifyInputInformation,
  RefreshUserProfileInformation,
  UpdateEmail,
  DeleteAccount,
  UpdatePassword,
  BindToThirdParty,
  LoginRegisterMobile,
  UnbindFromThirdParty,
  DeleteAccountMobileNumber,
  ConfirmReferralPopupSeenOnAccount,
  FetchQrCodeWebUrl,
  LoginWithMobileNumber,
  LoginWithToken,
  LoginRegisterMobileOnEditor,
  CheckIfAccountExist
};
ENGINE_DESCRIBE_ENUM(ZMAccountAPICallType, Unknown, Register, LoginRegisterEmail, ResetPassword, ValidationCode,
                     UpdateKidProfile, RegisterVerifyInputInformation, RefreshUserProfileInformation, UpdateEmail,
                     DeleteAccount, UpdatePassword, BindToThirdParty, LoginRegisterMobile, UnbindFromThirdParty,
                     DeleteAccountMobileNumber, ConfirmReferralPopupSeenOnAccount, FetchQrCodeWebUrl,
                     LoginWithMobileNumber, LoginWithToken, LoginRegisterMobileOnEditor, CheckIfAccountExist)

}  // namespace ZM::Account
