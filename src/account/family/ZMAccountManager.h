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
  /// The account is gone, and nothing of the family shall stay on this device. It may have signed out before.
  engine::Event<const UserProfileDataBackend&> OnAccountDeleted;

  /// Takes up the sign-in that the last run has left.
  void Initialize();

  bool IsUserLoggedIn() const { return systems.IsUserLoggedIn(GetAccountType()); }
  bool HasInitialUserData() const { return hasInitialUserData; }  // the backend has told of the family in this run
  ZMAccountData::LoginTypes GetAccountType() const;
  std::string GetAccountToken() const { return systems.GetAccountToken(GetAccountType()); }  // never logged
  /// While the desktop's credential store is locked or away. The family goes on by itself once it is open.
  bool IsTokenMissing() const { return IsUserLoggedIn() && GetAccountToken().empty(); }
  const ZMAccountUserData& AccountUserData() const { return user; }
  const UserProfileDataBackend& Profile() const { return user.data; }
  std::vector<std::int64_t> GetAllKidIds() const;
  /// Empty while there is none.
  const KidProfileData& CurrentKidProfileData() const { return kid; }

  // Calls to the backend. Each answers with one of ZMAccountAPIResponseCodes, and a sign-in not at all when the account
  // turns out to be suspended (OnAccountIsSuspended), since that signs it out. A signed-in family is taken over before
  // the answer. While a call is under way, a second one of its kind takes its place, and only that one is answered.
  using Answer = engine::Callback<int>;
  /// How long the backend wants to be left alone, after the last SMSCodeLimitReached. 0 where it hasn't said.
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
  /// With a token from outside, such as a web page. Calls back with the success and the code.
  void LoginWithToken(const std::string& token, Base::ZMBaseRegion region, engine::Callback<bool, int> answer);
  void CheckIfAccountExist(const std::string& phoneNumber, engine::Callback<int, bool> answer);
  /// Id 0 adds a child.
  void UpdateKidProfile(std::int64_t kidId, const std::string& name, int age, const std::string& gender, Answer answer);
  void UpdateAccountEmail(const std::string& newEmail, const std::string& password, Answer answer);
  void UpdatePassword(engine::Callback<int, std::string> answer);  // the page on which to do it
  /// With a letter. An address that was never confirmed may get none, so such an account is deleted at once, and the
  /// answer is UserAlreadyDeactivated.
  void DeleteAccount(const std::string& password, Answer answer);
  void DeleteAccountMobileNumber(const std::string& validationCode, Answer answer);
  void BindToThirdParty(const std::string& platformName, const std::string& bindingData,
                        const std::string& validationCode, Answer answer);
  void UnbindFromThirdPartyLoginProvider(const std::string& loginProviderName, Answer answer);
  void FetchQrCodeWebUrl(const std::string& channel, engine::Callback<std::string> answer);
  void ConfirmReferralPopupSeenOnAccount();
  void RefreshAccountData();  // answers with the events above
  /// The same, if a parent may have opened a letter's link meanwhile, which changes the address without a word to us.
  void RefreshAfterLetter();
  /// For the other calls that carry the token: a backend that refuses it is asked once more, and its second no signs
  /// the family out.
  void HandleRefusal(int code, const std::string& token);

  /// Takes over a family that has signed in. The first child becomes active.
  void LogIn(UserProfileDataBackend signedIn, const std::string& accountToken);
  /// Whether the next start will know who is signed in. Tries again if the disk has refused to keep it.
  [[nodiscard]] bool StoreSignIn();
  void LogOut();
  /// Forgets the signed-in family without raising an event.
  void ClearLocalAccountUserData();
  /// After a log-out: whether the disk has forgotten the family, too. Tries again if it hasn't.
  [[nodiscard]] bool EraseStoredData();
  /// One of the family's children.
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
  /// For a change that was made, but whose record may be older than ours.
  void AnswerAfterRefresh(const AccountCall& call, const std::string& token,
                          const engine::Callback<const Response&>& answer);
  void HandleRefreshed(const Response& response);
  void EndRefresh(int code);
  void HandleOnAccountIsSuspended();

  /// False while it is missing. Then it is looked for again and again.
  bool FindToken();
  void TakeOver(UserProfileDataBackend signedIn, const std::string& accountToken, const engine::Event<>& complete);
  void UpdateUserProfileData(UserProfileDataBackend profile);
  /// Without saving or telling it. True if another child plays now, since the one from before isn't among them.
  bool TakeUp(UserProfileDataBackend profile);
  bool Save();

  ZMAccountUserData user;
  ZMAccountSystemManager systems{user};
  KidProfileData kid;
  bool isInitialized = false;
  bool hasInitialUserData = false;
  bool isTokenInDoubt = false;
  bool awaitsNewEmail = false;
  engine::RoutineHandle tokenSearch;
  int secondsToWait = 0;
  bool isErased = false;  // the last family, from the disk
  std::vector<Answer> afterRefresh;

  // Answers may come late, and in another order than their questions. Each remembers what these were.
  int families = 0;                          // counts those who came and went
  int records = 0;                           // counts what the backend has told of them
  int signIns = 0;                           // counts the tries, of all kinds
  std::map<ZMAccountAPICallType, int> sent;  // how many of each kind
};

}  // namespace ZM::Account
