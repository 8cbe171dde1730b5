#include "account/family/ZMAccountManager.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "account/family/DeletionLetter.h"
#include "account/family/ZMAccountDataManager.h"
#include "analytics/ZMAnalytics.h"
#include "common/text/TextTools.h"
#include "common/timing/Later.h"
#include "engine/fields/Enum.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"

#include <algorithm>
#include <ranges>

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountManager";
constexpr double kTokenSearchPause = 3;  // real seconds

using Type = ZMAccountAPICallType;
using enum AccountCall::Brings;

const std::string& BundleId() { return engine::Application::BundleIdentifier(); }
bool IsBlank(std::string_view text) { return Inkleaf::Trimmed(text).empty(); }

bool HasAddress(const UserProfileDataBackend& family) { return !IsBlank(family.email) || !IsBlank(family.phoneNumber); }

/// Whether a successful answer contains the requested data. A signed-in family can't become another one, nor lose all
/// its children or its address, which determines the account's region.
bool IsComplete(const AccountCall& call, const ZMAccountAPIResponseData& data, const std::string& token,
                const UserProfileDataBackend& family) {
  switch (call.brings) {
    case Nothing: return true;
    case Page: return !data.url.empty();
    case Existence: return data.exist.has_value();
    case SignedIn: return !data.id.empty() && (data.isSuspended || !IsBlank(token));
    case Changed:
    case Refreshed:
      return !data.id.empty() && (family.id.empty() || data.id == family.id) &&
             (family.kidProfileDatas.empty() || !data.kidProfileDatas.empty()) &&
             (!HasAddress(family) || HasAddress(data));
  }
  return false;
}

engine::Callback<const ZMAccountAPIResponse&> CodeTo(ZMAccountManager* manager, ZMAccountManager::Answer answer) {
  return Bind(manager, [answer = std::move(answer)](const ZMAccountAPIResponse& response) { answer(response.code); });
}

}  // namespace

ZMAccountManager::ZMAccountManager() {
  for (engine::Event<>* change : {&OnLoginComplete, &OnRegistrationComplete, &OnLogOut}) {
    change->Add(this, [this] { OnUserLoginStateChanged(IsUserLoggedIn()); });
  }
}

ZMAccountManager& ZMAccountManager::Instance() { return engine::World::Get().Part<ZMAccountManager>(); }

ZMAccountData::LoginTypes ZMAccountManager::GetAccountType() const {
  if (!IsBlank(user.data.email)) return ZMAccountData::Email;
  return IsBlank(user.data.phoneNumber) ? ZMAccountData::None : ZMAccountData::PhoneNumber;
}

std::vector<std::int64_t> ZMAccountManager::GetAllKidIds() const {
  std::vector<std::int64_t> ids;
  for (const KidProfileData& one : user.data.kidProfileDatas) ids.push_back(one.id);
  return ids;
}

void ZMAccountManager::SendValidationCode(const std::string& mobileNumber, ZMAccountAPIValidationCodeType type,
                                          Answer answer) {
  Call(Type::ValidationCode, {{"key", mobileNumber}, {"type", std::to_string(static_cast<int>(type))}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::LoginWithEmail(const std::string& email, const std::string& password, Answer answer) {
  Call(Type::LoginRegisterEmail, {{"key", email}, {"password", password}, {"bundleId", BundleId()}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::RegisterNewAccountWithEmail(const std::string& email, const std::string& password,
                                                   bool registerForNewsletter, Answer answer) {
  Call(Type::Register,
       {{"key", email},
        {"password", password},
        {"registerForNewsletter", registerForNewsletter ? "True" : "False"},
        {"bundleId", BundleId()}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::ForgotPasswordWithEmail(const std::string& email, Answer answer) {
  Call(Type::ResetPassword, {{"email", email}, {"bundleId", BundleId()}}, CodeTo(this, std::move(answer)));
}

void ZMAccountManager::LoginOrSignupMobilePhone(const std::string& mobileNumber, const std::string& code,
                                                const std::string& platformName, const std::string& bindingData,
                                                Answer answer) {
  Call(Type::LoginRegisterMobileOnEditor,
       {{"key", mobileNumber},
        {"code", code},
        {"bundleId", BundleId()},
        {"platformName", platformName},
        {"bindingData", bindingData}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::LoginOrSignupMobilePhoneWithLoginCode(const std::string& loginCode,
                                                             const std::string& platformName,
                                                             const std::string& bindingData, Answer answer) {
  Call(Type::LoginRegisterMobile,
       {{"clientId", Base::ZMBase::Instance().RuntimeCoreData().accountInformationData.qdsClientId},
        {"loginCode", loginCode},
        {"bundleId", BundleId()},
        {"platformName", platformName},
        {"bindingData", bindingData}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::LoginMobileNumber(const std::string& mobileNumber, const std::string& code, Answer answer) {
  Call(Type::LoginWithMobileNumber, {{"key", mobileNumber}, {"code", code}, {"bundleId", BundleId()}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::CheckIfAccountExist(const std::string& phoneNumber, engine::Callback<int, bool> answer) {
  Call(Type::CheckIfAccountExist, {{"key", phoneNumber}}, Bind(this, [answer](const Response& response) {
         answer(response.code, response.code == Success && *response.data.exist);
       }));
}

void ZMAccountManager::UpdateKidProfile(std::int64_t kidId, const std::string& name, int age, const std::string& gender,
                                        Answer answer) {
  // The backend converts the age to a birthday.
  Call(Type::UpdateKidProfile, {{"id", kidId}, {"name", name}, {"birthday", std::int64_t{age}}, {"gender", gender}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::UpdateAccountEmail(const std::string& newEmail, const std::string& password, Answer answer) {
  Call(Type::UpdateEmail, {{"newEmail", newEmail}, {"password", password}, {"bundleId", BundleId()}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::UpdatePassword(engine::Callback<int, std::string> answer) {
  Call(Type::UpdatePassword, {{"bundleId", BundleId()}}, Bind(this, [answer](const Response& response) {
         answer(response.code, response.code == Success ? response.data.url : "");
       }));
}

void ZMAccountManager::DeleteAccount(const std::string& password, Answer answer) {
  Call(Type::DeleteAccount, {{"password", password}, {"bundleId", BundleId()}}, CodeTo(this, std::move(answer)));
}

void ZMAccountManager::DeleteAccountMobileNumber(const std::string& validationCode, Answer answer) {
  Call(Type::DeleteAccountMobileNumber, {{"code", validationCode}}, CodeTo(this, std::move(answer)));
}

void ZMAccountManager::BindToThirdParty(const std::string& platformName, const std::string& bindingData,
                                        const std::string& validationCode, Answer answer) {
  ZMAccountAPIRequest::Fields fields = {{"key", user.data.userLoginIdentifier},
                                        {"platformName", platformName},
                                        {"bundleId", BundleId()},
                                        {"bindingData", bindingData}};
  if (!IsBlank(validationCode)) fields.emplace_back("validationCode", validationCode);
  Call(Type::BindToThirdParty, fields, CodeTo(this, std::move(answer)));
}

void ZMAccountManager::UnbindFromThirdPartyLoginProvider(const std::string& loginProviderName, Answer answer) {
  if (!IsUserLoggedIn()) return;
  Call(Type::UnbindFromThirdParty,
       {{"key", user.data.userLoginIdentifier}, {"platformName", loginProviderName}, {"bundleId", BundleId()}},
       CodeTo(this, std::move(answer)));
}

void ZMAccountManager::FetchQrCodeWebUrl(const std::string& channel, engine::Callback<std::string> answer) {
  Call(Type::FetchQrCodeWebUrl, {{"channel", channel}, {"bundleId", BundleId()}, {"version", std::int64_t{1}}},
       Bind(this, [answer](const Response& response) { answer(response.code == Success ? response.data.url : ""); }));
}

void ZMAccountManager::ConfirmReferralPopupSeenOnAccount() {
  if (IsUserLoggedIn()) Call(Type::ConfirmReferralPopupSeenOnAccount, {{"bundleId", BundleId()}}, {});
}

void ZMAccountManager::RefreshAccountData() {
  if (!IsUserLoggedIn()) return;
  if (!FindToken()) {
    isTokenInDoubt = false;
    return EndRefresh(NoInternet);
  }
  ZMAccountLogger::Log(kTag, "Refreshing User Data.");
  Call(Type::RefreshUserProfileInformation, {{"bundleId", BundleId()}}, {});
}

bool ZMAccountManager::FindToken() {
  if (!IsTokenMissing()) return true;
  if (!systems.FindToken()) {
    ZMAccountLogger::Log(kTag, "The desktop's credential store has lost the token");
    hasLostToken = true;
    LogOut();
    return false;
  }
  if (!IsTokenMissing()) return true;
  ZMAccountLogger::Log(kTag, "The desktop's credential store is locked");
  tokenSearch.Stop();
  const auto lookAgain = [this] {
    if (IsTokenMissing() && FindToken()) RefreshAccountData();
  };
  tokenSearch = Base::ZMBaseInvokeHelper::InvokeRealTime(Bind(this, lookAgain), kTokenSearchPause);
  return false;
}

void ZMAccountManager::RefreshAfterLetter() {
  if (awaitsNewEmail || user.data.isEmailUnconfirmed) RefreshAccountData();
}

void ZMAccountManager::LoginWithToken(const std::string& token, Base::ZMBaseRegion region,
                                      engine::Callback<bool, int> answer) {
  if (IsBlank(token)) return answer(false, TokenInvalid);
  Send(AccountCall::Of(Type::LoginWithToken), region, {{"bundleId", BundleId()}}, token,
       Bind(this, [answer](const Response& response) { answer(response.code == Success, response.code); }));
}

void ZMAccountManager::Call(ZMAccountAPICallType type, const ZMAccountAPIRequest::Fields& fields,
                            engine::Callback<const Response&> answer) {
  const AccountCall& call = AccountCall::Of(type);
  Base::ZMBaseRegion region = call.region;
  if (region == Base::ZMBaseRegion::Unknown) {
    const bool isKnown = HasAddress(user.data);  // a sign-in's answer may lack it
    region =
        ZMAccountAPIRequest::RegionOf(isKnown ? GetAccountType() : ZMAccountDataManager::Instance().AccountFlowType());
  }
  Send(call, region, fields, call.sendsToken ? GetAccountToken() : "", answer);
}

void ZMAccountManager::Send(const AccountCall& call, Base::ZMBaseRegion region,
                            const ZMAccountAPIRequest::Fields& fields, const std::string& token,
                            const engine::Callback<const Response&>& answer) {
  if (call.brings == SignedIn) ++signIns;
  const auto handle = [=, this, &call, number = ++sent[call.type], signIn = signIns, family = families,
                       record = records](const Response& response, const std::string& renewedToken) {
    const bool isLatest = number == sent[call.type];
    if (!isLatest && (call.brings == SignedIn || call.brings == Refreshed)) return;
    const engine::Callback<const Response&> asker = isLatest ? answer : nullptr;
    if (call.brings == SignedIn) {
      const bool isWanted = signIn == signIns;  // no other sign-in has started since
      return HandleAnswer(call, isWanted ? response : Response(), renewedToken.empty() ? token : renewedToken, asker);
    }
    if (call.sendsToken && family != families) {  // the answer is about a family that has signed out meanwhile
      return call.brings == Refreshed ? EndRefresh(NoInternet) : HandleAnswer(call, {}, token, asker);
    }
    if (call.sendsToken) {
      const std::string current = GetAccountToken();
      if (token != current && IsRefusedToken(response.code)) {  // the token was renewed meanwhile
        return isLatest ? Send(call, region, fields, current, answer) : void();
      }
      if (token == current && !renewedToken.empty() && !systems.SetToken(renewedToken)) {
        ZMAccountLogger::LogError(kTag, "The renewed token can't be stored, so the old one stays in use");
      }
    }
    const bool mayBeOld = response.code == Success && record != records;
    if (call.brings == Refreshed && mayBeOld) return RefreshAccountData();
    if (call.brings == Changed && mayBeOld) return AnswerAfterRefresh(call, token, asker);
    HandleAnswer(call, response, token, asker);
  };
  ZMAccountAPIRequest::Send(call, region, fields, token, Bind(this, handle));
}

void ZMAccountManager::AnswerAfterRefresh(const AccountCall& call, const std::string& token,
                                          const engine::Callback<const Response&>& answer) {
  afterRefresh.push_back(Bind(this, [=, this, &call](int code) {
    Response response{.code = code};
    static_cast<UserProfileDataBackend&>(response.data) = user.data;
    HandleAnswer(call, response, token, answer);
  }));
  RefreshAccountData();
}

void ZMAccountManager::HandleAnswer(const AccountCall& call, Response response, const std::string& token,
                                    const engine::Callback<const Response&>& answer) {
  const bool isNew = response.code == MobileRegisterSuccess || call.type == Type::Register;
  bool isGood = response.code == Success || response.code == MobileRegisterSuccess;
  if (isGood && !IsComplete(call, response.data, token, user.data)) {
    isGood = false;
    response.code = NoInternet;
  }
  if (response.code == SMSCodeLimitReached) secondsToWait = response.data.wait;
  const bool deletes = call.type == Type::DeleteAccount || call.type == Type::DeleteAccountMobileNumber;
  switch (call.brings) {
    case Page:
    case Existence: break;
    case Nothing:
      if (isGood && call.type == Type::UpdateEmail) awaitsNewEmail = true;
      if (isGood && call.type == Type::DeleteAccount && !DeletionLetter::Get().Await(user.data, token)) {
        response.code = StorageFailed;
      }
      if (call.type == Type::DeleteAccountMobileNumber && isGood) OnAccountDeleted(user.data);
      if (deletes && response.code == UserAlreadyDeactivated) OnAccountDeleted(user.data);
      break;
    case SignedIn:
      if (isGood && response.data.isSuspended) {
        HandleOnAccountIsSuspended();
        if (call.type != Type::LoginWithToken) return;
        response.code = AccountIsSuspended;
      } else if (isGood) {
        TakeOver(response.data, token, isNew ? OnRegistrationComplete : OnLoginComplete);
      }
      break;
    case Changed:
      if (isGood) UpdateUserProfileData(response.data);
      if (isGood && call.type == Type::UpdateKidProfile) OnKidProfileDataChanged();
      break;
    case Refreshed: HandleRefreshed(response); break;
  }
  answer(response);
  if (call.sendsToken && call.brings != Refreshed) HandleRefusal(response.code, token);
}

void ZMAccountManager::HandleRefusal(int code, const std::string& token) {
  if (!IsRefusedToken(code) || token != GetAccountToken() || std::exchange(isTokenInDoubt, true)) return;
  RefreshAccountData();
}

void ZMAccountManager::HandleRefreshed(const Response& response) {
  isTokenInDoubt = false;
  if (IsRefusedToken(response.code) && systems.TryOwnToken()) return RefreshAccountData();
  if (response.code != Success) {
    ZMAccountLogger::LogError(kTag, fmt::format("Problem fetching account data: {}", response.code));
    ZMAccountAnalyticErrorController::SendAnalyticsErrorEvent("ZMAccount_RefreshUserDataError", response.code);
    if (response.code == UserAlreadyDeactivated) OnAccountDeleted(user.data);
    EndRefresh(response.code);
    if (IsRefusedToken(response.code) && IsUserLoggedIn()) LogOut();
    return;
  }
  UpdateUserProfileData(response.data);
  ZMAccountLogger::Log(kTag, "Account User Data Received.");
  EndRefresh(Success);
  if (response.data.isSuspended) HandleOnAccountIsSuspended();
}

void ZMAccountManager::EndRefresh(int code) {
  const std::vector<Answer> waiting = std::exchange(afterRefresh, {});
  if (code == Success) {
    OnAccountDataRefreshSucceeded(!std::exchange(hasInitialUserData, true));
  } else {
    OnAccountDataRefreshFailed(code);
  }
  for (const Answer& answer : waiting) answer(code);
}

void ZMAccountManager::HandleOnAccountIsSuspended() {
  OnAccountIsSuspended();
  ZMAccountLogger::Log(kTag, "Account is suspended");
  LogOut();
}

void ZMAccountManager::LogIn(UserProfileDataBackend signedIn, const std::string& accountToken) {
  TakeOver(std::move(signedIn), accountToken, OnLoginComplete);
}

void ZMAccountManager::TakeOver(UserProfileDataBackend signedIn, const std::string& accountToken,
                                const engine::Event<>& complete) {
  ++families;
  user = {};
  isErased = false;
  (void)EraseStoredData();  // the previous family's token must not be used again
  user = {.IsUserLogIn = true};
  kid = {};
  hasInitialUserData = true;
  (void)systems.SetToken(accountToken);  // used in this run even if it can't be stored
  const bool hasKid = TakeUp(std::move(signedIn));
  // Store the sign-in before the events are raised. Their handlers give the guest's results to the child immediately,
  // and if the application is killed, the next start must know to whom they belong.
  if (!StoreSignIn()) ZMAccountLogger::LogError(kTag, "The sign-in can't be stored");
  if (hasKid) OnActiveKidChanged(kid.id);
  UpdateLoginStatusAnalyticsProperties();
  OnAccountDataRefreshSucceeded(true);
  complete();
}

void ZMAccountManager::UpdateUserProfileData(UserProfileDataBackend profile) {
  const bool isNewKid = TakeUp(std::move(profile));
  Save();
  if (isNewKid) OnActiveKidChanged(kid.id);
}

bool ZMAccountManager::TakeUp(UserProfileDataBackend profile) {
  ++records;
  if (profile.email != user.data.email) awaitsNewEmail = false;
  user.Email = profile.email;
  user.MobileNumber = profile.phoneNumber;
  user.Region = profile.region;
  user.CountryCode = profile.countryCode;
  user.data = std::move(profile);
  ZMAccountAnalyticEvents::SendSetUserIdEvent();
  const auto& kids = user.data.kidProfileDatas;
  const auto active = std::ranges::find(kids, user.ActiveKidId, &KidProfileData::id);
  const bool isNewKid = active == kids.end() && !kids.empty();
  kid = isNewKid ? kids.front() : active == kids.end() ? KidProfileData() : *active;
  if (isNewKid) user.ActiveKidId = kid.id;
  return isNewKid;
}

void ZMAccountManager::SetActiveKid(std::int64_t kidId) {
  const auto found = std::ranges::find(user.data.kidProfileDatas, kidId, &KidProfileData::id);
  if (found == user.data.kidProfileDatas.end()) {
    return ZMAccountLogger::LogError(kTag, "The family has no such child");
  }
  kid = *found;
  user.ActiveKidId = kidId;
  Save();
  OnActiveKidChanged(kidId);
}

bool ZMAccountManager::StoreSignIn() { return !IsUserLoggedIn() || (Save() && engine::Preferences::Save()); }

void ZMAccountManager::LogOut() {
  ZMAccountAnalyticsHelper::ReportEvent("Account_Logout");
  ClearLocalAccountUserData();
  OnLogOut();
}

void ZMAccountManager::ClearLocalAccountUserData() {
  ++families;
  isTokenInDoubt = false;
  user = {};
  kid = {};
  hasInitialUserData = false;
  UpdateLoginStatusAnalyticsProperties();
  ZMAccountAnalyticEvents::SendSetUserIdEvent();  // further events don't belong to this family
  isErased = false;
  (void)EraseStoredData();
}

bool ZMAccountManager::EraseStoredData() {
  if (isErased) return true;
  // First store a record without a signed-in family. If the run ends before the last line, the next start completes the
  // deletion.
  engine::Preferences::SetText(AccountDataKey, engine::WriteRecord(ZMAccountUserData()));
  isErased = engine::Preferences::Save();
  systems.ClearToken();
  // A credential store that is locked or hangs may still have the token; the next start deletes it then. A disk that
  // can't be written keeps the whole sign-in.
  if (!systems.FindToken()) engine::Preferences::Delete(AccountDataKey);
  user.AuthorizationToken.clear();
  if (!isErased) isErased = engine::Preferences::Save();  // deleting the token may have freed the missing space
  return isErased;
}

void ZMAccountManager::UpdateLoginStatusAnalyticsProperties() const {
  Inkleaf::ZMAnalytics& analytics = Inkleaf::ZMAnalytics::Instance();
  if (IsUserLoggedIn()) {
    analytics.SensorsData.Login(user.data.id);
  } else {
    analytics.SensorsData.Logout();
  }
  analytics.Mixpanel.RegisterSuperProperty("LoggedIn", IsUserLoggedIn());
}

void ZMAccountManager::Initialize() {
  if (std::exchange(isInitialized, true) || IsUserLoggedIn()) return;
  ZMAccountLogger::Log(kTag, "Initializing");
  const std::string stored = engine::Preferences::Text(AccountDataKey);
  if (stored.empty()) return ZMAccountLogger::Log(kTag, "No account data to load");
  ZMAccountUserData read;
  if (!engine::ReadRecord(read, stored)) return;  // the error is already logged
  user = std::move(read);
  hasLostToken = user.IsUserLogIn && !systems.FindToken();
  if (!user.IsUserLogIn || hasLostToken) {
    ZMAccountLogger::Log(kTag, hasLostToken ? "The desktop's credential store has lost the token"
                                            : "The last run has ended while it signed out");
    return ClearLocalAccountUserData();
  }
  UpdateUserProfileData(user.data);
  ZMAccountLogger::Log(kTag, "Account data was been loaded");
}

/// Adds the sign-in to the preferences, which are written to the disk later. Returns the success.
bool ZMAccountManager::Save() {
  const bool isStoreLocked = user.AuthorizationToken.empty();
  // Without its token, the record would be deleted at the next start.
  if (!isStoreLocked && !systems.SetToken(user.AuthorizationToken)) {
    ZMAccountLogger::LogError(kTag, "The token can't be stored, and so nothing is");
    return false;
  }
  ZMAccountUserData stored = user;
  stored.AuthorizationToken.clear();
  engine::Preferences::SetText(AccountDataKey, engine::WriteRecord(stored));
  return true;
}

}  // namespace ZM::Account

ENGINE_RECORD(ZM::Account::ZMAccountUserData)
