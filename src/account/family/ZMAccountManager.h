#pragma once

#include "account/family/AccountCodes.h"
#include "account/family/ZMAccountUserData.h"
#include "engine/base/Event.h"

#include <cstdint>
#include <string>
#include <vector>

namespace ZM::Account {

/// Who is signed in, and which of the family's children is playing. A run begins with nobody.
class ZMAccountManager : public engine::Owner {
 public:
  static ZMAccountManager& Instance();

  engine::Event<> OnAccountRegistered, OnLoginComplete, OnLogOut;
  engine::Event<std::string> OnOpenAccountModule;  // the access point
  engine::Event<std::int64_t> OnActiveKidChanged;
  engine::Event<> OnKidProfileDataChanged;

  bool IsUserLoggedIn() const { return !token.empty(); }
  const std::string& GetAccountToken() const { return token; }  // never logged
  const UserProfileDataBackend& Profile() const { return profile; }
  /// An empty one while there is none.
  const KidProfileData& CurrentKidProfileData() const { return kid; }

  // Calls to the backend. Each answers with a code of AccountCodes.h, and not at all when the account turns out to be
  // suspended (OnAccountIsSuspended), since that signs it out. A signed-in family is taken over before the answer.
  using Answer = engine::Callback<int>;
  void SendValidationCode(const std::string& mobileNumber, ZMAccountAPIValidationCodeType type, Answer answer);
  void LoginWithEmail(const std::string& email, const std::string& password, Answer answer);
  void RegisterNewAccountWithEmail(const std::string& email, const std::string& password, bool registerForNewsletter,
                                   Answer answer);
  void ForgotPasswordWithEmail(const std::string& email, Answer answer);
  void LoginOrSignupMobilePhone(const std::string& mobileNumber, const std::string& code,
                                const std::string& platformName, const std::string& bindingData, Answer answer);
  void LoginOrSignupMobilePhoneWithLoginCode(const std::string& loginCode, const std::string& platformName,
                                             const std::string& bindingData, Answer answer);
  void LoginMobileNumber(const std::string& mobileNumber, const std::string& code, Answer answer);
  void CheckIfAccountExist(const std::string& phoneNumber, engine::Callback<int, bool> answer);
  void UpdateKidProfile(std::int64_t kidId, const std::string& name, int age, const std::string& gender, Answer answer);
  void UpdateAccountEmail(const std::string& newEmail, const std::string& password, Answer answer);
  void UpdatePassword(engine::Callback<int, std::string> answer);  // the page on which to do it
  void DeleteAccount(const std::string& password, Answer answer);
  void DeleteAccountMobileNumber(const std::string& validationCode, Answer answer);
  void BindToThirdParty(const std::string& platformName, const std::string& bindingData,
                        const std::string& validationCode, Answer answer);
  void UnbindFromThirdPartyLoginProvider(const std::string& loginProviderName, Answer answer);
  void RefreshAccountData();  // answers with the events below

  engine::Event<bool> OnAccountDataRefreshSucceeded;  // whether it is the first of this run
  engine::Event<int> OnAccountDataRefreshFailed;
  engine::Event<> OnAccountIsSuspended;

  /// Takes over what the backend has answered to a sign-in. The first child becomes active.
  void LogIn(UserProfileDataBackend signedIn, std::string accountToken);
  void LogOut();
  void SetActiveKid(std::int64_t kidId);

 private:
  UserProfileDataBackend profile;
  KidProfileData kid;
  std::string token;
};

}  // namespace ZM::Account
