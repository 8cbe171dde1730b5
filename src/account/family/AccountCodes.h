#pragma once

namespace ZM::Account {

/// What the backend answers to account calls, by its fixed numbers.
enum AccountCode : int {
  NoAnswer = -1,  // none came, or it can't be read
  Success = 0,
  NewAccount = 3000,
  CodeNeeded = 3001,
  LimitReached = 1005,
  CodeExpired = 1006,
  WrongPassword = 1010,
  WrongCode = 1012,
  AddressTaken = 1014,
  BadPassword = 1017,
  UnknownAccount = 1041,
  UnknownApplication = 1042,
  BadAddress = 1045,  // of a number or an e-mail
  TokenExpired = 1070,
  TokenInvalid = 1080,
  AddressUnconfirmed = 4026,
  NeedsNumber = 4029,  // the maker's account is linked to no family yet
  FamilyLinkedAlready = 4032,
  MakerLinkedAlready = 4033,
  TooManyChildren = 4044,
};

/// What a text message with a code is for, by the backend's fixed numbers.
enum class ZMAccountAPIValidationCodeType {
  Login = 2,
  MobileLoginRegisterBind = 12,
  DeleteAccount = 13,
  AuthCodeForQDS = 27
};

}  // namespace ZM::Account
