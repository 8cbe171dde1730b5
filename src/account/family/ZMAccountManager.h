#pragma once

#include "account/family/ZMAccountAPIRequest.h"
#include "account/family/ZMAccountSystemManager.h"
#include "engine/base/Event.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace ZM::Account {

/// The family that is signed in on this device, and the child that is playing.
class ZMAccountManager : public engine::Owner {
 public:
  ZMAccountManager();
  static ZMAccountManager& Instance();

  engine::Event<> OnLoginComplete;
  engine::Event<> OnRegistrationComplete;             // a new account, which is signed in, too
  engine::Event<bool> OnAccountDataRefreshSucceeded;  // whether it is the first of this run
  engine::Event<int> OnAccountDataRefreshFailed;
  engine::Event<std::int64_t> OnActiveKidChanged;
  engine::Event<> OnKidProfileDataChanged;
  engine::Event<> OnAccountIsSuspended;  // just before it is signed out
  engine::Event<> OnLogOut;
  engine::Event<bool>
      OnUserLoginStateChanged;  // after a sign-in, a registration or a log-out: whether one is signed in
  /// The account was deleted, so delete all data of the family on this device. The family may have signed out before.
  engine::Event<const UserProfileDataBackend&> OnAccountDeleted;

  /// Restores the sign-in of the last run.
  void Initialize();

  bool IsUserLoggedIn() const { return systems.IsUserLoggedIn(GetAccountType()); }
  bool HasInitialUserData() const { return hasInitialUserData; }  // the backend has sent the family's data in this run
  ZMAccountData::LoginTypes GetAccountType() const;
  std::string GetAccountToken() const { return systems.GetAccountToken(GetAccountType()); }  // never logged
  /// True while the desktop's credential store is locked or missing. The sign-in continues automatically when the store
  /// is open.
  bool IsTokenMissing() const { return IsUserLoggedIn() && GetAccountToken().empty(); }
  /// Returns once whether the family was signed out because the credential store has lost the token.
  bool TakeLossOfToken() { return std::exchange(hasLostToken, false); }
  const ZMAccountUserData& AccountUserData() const { return user; }
  const UserProfileDataBackend& Profile() const { return user.data; }
  std::vector<std::int64_t> GetAllKidIds() const;
  /// Empty if no child is active.
  const KidProfileData& CurrentKidProfileData() const { return kid; }

  // Calls to the backend. Each answers with one of ZMAccountAPIResponseCodes, and a sign-in not at all when the account
  // turns out to be suspended (OnAccountIsSuspended), since that signs it out. A signed-in family is taken over before
  // the answer. While a call is under way, a second one of its kind takes its place, and only that one is answered.
  using Answer = engine::Callback<int>;
  /// The waiting time that the backend sent with the last SMSCodeLimitReached; 0 if it sent none.
  int SecondsToWait() const { return secondsToWait; }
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
  /// Signs in with a token from outside, such as a web page. Calls back with the success and the code.
  void LoginWithToken(const std::string& token, Base::ZMBaseRegion region, engine::Callback<bool, int> answer);
  void CheckIfAccountExist(const std::string& phoneNumber, engine::Callback<int, bool> answer);
  /// Id 0 adds a child.
  void UpdateKidProfile(std::int64_t kidId, const std::string& name, int age, const std::string& gender, Answer answer);
  void UpdateAccountEmail(const std::string& newEmail, const std::string& password, Answer answer);
  void UpdatePassword(engine::Callback<int, std::string> answer);  // gets the code and the address of the page for it
  /// Sends a letter with a link that deletes the account. If the e-mail address was never confirmed, no letter is sent:
  /// the account is deleted immediately, and the code is UserAlreadyDeactivated.
  void DeleteAccount(const std::string& password, Answer answer);
  void DeleteAccountMobileNumber(const std::string& validationCode, Answer answer);
  void BindToThirdParty(const std::string& platformName, const std::string& bindingData,
                        const std::string& validationCode, Answer answer);
  void UnbindFromThirdPartyLoginProvider(const std::string& loginProviderName, Answer answer);
  void FetchQrCodeWebUrl(const std::string& channel, engine::Callback<std::string> answer);
  void ConfirmReferralPopupSeenOnAccount();
  void RefreshAccountData();  // answers with the events above
  /// The same, if a parent may have opened the link in a letter meanwhile. That changes the e-mail address without
  /// notifying the application.
  void RefreshAfterLetter();
  /// For other calls that send the token. If the backend refuses the token, it is asked once more; after a second
  /// refusal the family is signed out.
  void HandleRefusal(int code, const std::string& token);

  /// Takes over a family that has signed in. The first child becomes active.
  void LogIn(UserProfileDataBackend signedIn, const std::string& accountToken);
  /// Returns whether the sign-in is stored for the next start. Tries again if saving has failed before.
  [[nodiscard]] bool StoreSignIn();
  void LogOut();
  /// Forgets the signed-in family without raising an event.
  void ClearLocalAccountUserData();
  /// After a log-out: returns whether the family's data is deleted from the disk. Tries again if deleting it has failed
  /// before.
  [[nodiscard]] bool EraseStoredData();
  /// Activates one of the family's children.
  void SetActiveKid(std::int64_t kidId);
  void UpdateLoginStatusAnalyticsProperties() const;

 private:
  friend class ZMAccountSystemManager;
  static constexpr const char* AccountDataKey = "ZMAccountDataKey";
  using Response = ZMAccountAPIResponse;

  void Call(ZMAccountAPICallType type, const ZMAccountAPIRequest::Fields& fields,
            engine::Callback<const Response&> answer);
  void Send(const AccountCall& call, Base::ZMBaseRegion region, const ZMAccountAPIRequest::Fields& fields,
            const std::string& token, const engine::Callback<const Response&>& answer);
  void HandleAnswer(const AccountCall& call, Response response, const std::string& token,
                    const engine::Callback<const Response&>& answer);
  /// Calls back after a refresh, for a change that has succeeded but whose answer may contain outdated data.
  void AnswerAfterRefresh(const AccountCall& call, const std::string& token,
                          const engine::Callback<const Response&>& answer);
  void HandleRefreshed(const Response& response);
  void EndRefresh(int code);
  void HandleOnAccountIsSuspended();

  /// Looks for the token if it is missing, and returns whether it is there. If the token is lost, the family is signed
  /// out; if the credential store is locked, this tries again regularly.
  bool FindToken();
  void TakeOver(UserProfileDataBackend signedIn, const std::string& accountToken, const engine::Event<>& complete);
  void UpdateUserProfileData(UserProfileDataBackend profile);
  /// Uses a new record of the family, without saving it or raising events. Returns true if another child is active now,
  /// because the previous one isn't in the record.
  bool TakeUp(UserProfileDataBackend profile);
  bool Save();

  ZMAccountUserData user;
  ZMAccountSystemManager systems{user};
  KidProfileData kid;
  bool isInitialized = false;
  bool hasInitialUserData = false;
  bool isTokenInDoubt = false;
  bool hasLostToken = false;
  bool awaitsNewEmail = false;
  engine::RoutineHandle tokenSearch;
  int secondsToWait = 0;
  bool isErased = false;  // the last family, from the disk
  std::vector<Answer> afterRefresh;

  // Answers may arrive late, or in another order than their requests. Each request remembers these numbers.
  int families = 0;                          // counts the sign-ins and log-outs of families
  int records = 0;                           // counts the records that the backend has sent
  int signIns = 0;                           // counts the attempts to sign in, of all kinds
  std::map<ZMAccountAPICallType, int> sent;  // the number of calls of each kind
};

}  // namespace ZM::Account
