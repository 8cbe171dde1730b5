#include "account/ZMBaseAccountProxy.h"

#include "account/ZMAccount.h"
#include "account/ZMAccountLoginGuidance.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/family/ZMAccountSystemManager.h"
#include "account/flows/ZMAccountFlowManager.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "engine/fields/RecordText.h"

#include <algorithm>

namespace ZM::Account {
namespace {

ZMAccountManager& Account() { return ZMAccountManager::Instance(); }

/// Where the family may invite others. The backend sends this as a text among the channels of the family's membership.
struct ZMAccountReferralChannelData {
  std::string nonVipReferralUrl, vipReferralUrl;
  bool isEligibleForMonthlySharing = false;
};
ENGINE_DESCRIBE(ZMAccountReferralChannelData, (), (nonVipReferralUrl, vipReferralUrl, isEligibleForMonthlySharing))

ZMAccountReferralChannelData Referral() {
  ZMAccountReferralChannelData referral;
  const auto& channels = Account().Profile().vipData.vipChannels;
  const auto found = std::ranges::find(channels, "Referral", &VipChannelData::type);
  if (found != channels.end() && !found->data.empty()) engine::ReadRecord(referral, found->data);
  return referral;
}

Base::Account::IZMBaseAccountProxy::SocialBinding WeChat(bool BoundPlatformData::* isFollowing) {
  const BoundPlatformData* weChat = Account().Profile().FindPlatform("wechat");
  return {weChat != nullptr, weChat && weChat->*isFollowing};
}

}  // namespace

void ZMBaseAccountProxy::Initialize() {
  Account().OnAccountDataRefreshSucceeded.Add(this, [this](bool isInitialUserData) {
    OnUserDataRefreshRequestComplete(true);
    if (isInitialUserData) OnInitialUserDataReceived();
  });
  Account().OnAccountDataRefreshFailed.Add(this, [this](int) { OnUserDataRefreshRequestComplete(false); });
  Account().OnUserLoginStateChanged.Add(this, [this](bool isSignedIn) { OnUserLoginStateChanged(isSignedIn); });
  ZMAccountFlowManager::Instance().OnConnectedOnline.Add(this, [this] { OnAccountModuleOnline(); });
}

bool ZMBaseAccountProxy::IsAccountEnabled() const {
  return ZMAccountDataManager::Instance().AccountFlowType() != ZMAccountData::None;
}
bool ZMBaseAccountProxy::IsAccountModuleOnline() const { return ZMAccountFlowManager::Instance().IsOnline(); }
bool ZMBaseAccountProxy::IsUserLoggedIn() const { return Account().IsUserLoggedIn(); }
bool ZMBaseAccountProxy::HasInitialUserData() const { return Account().HasInitialUserData(); }
std::string ZMBaseAccountProxy::GetAccountUserID() const { return Account().Profile().id; }
std::string ZMBaseAccountProxy::GetAccountToken() const { return Account().GetAccountToken(); }
int ZMBaseAccountProxy::GetUserAccountTypeInt() const { return Account().GetAccountType(); }
std::string ZMBaseAccountProxy::GetUserAccountType() const {
  static constexpr const char* kNames[] = {"None", "Email", "PhoneNumber"};
  return kNames[GetUserAccountTypeInt()];
}

void ZMBaseAccountProxy::OpenAccountModule(const std::string& accessPoint, Options options) {
  ZMAccount::Instance().OpenAccountModule(accessPoint,
                                          {.ShowParentsLock = options.showParentsLock,
                                           .ForceSkipProfile = options.forceSkipProfile,
                                           .ForceSkipWelcomePageChina = options.forceSkipWelcomePageChina,
                                           .ForceSkipWelcomePageGlobal = options.forceSkipWelcomePageGlobal});
}
void ZMBaseAccountProxy::PlayLoginGuidance(bool isLocalized, int specificLanguage) {
  ZMAccountLoginGuidance::PlayGuidanceRequiredSFX(isLocalized, static_cast<Base::ZMBaseLanguage>(specificLanguage),
                                                  true);
}
bool ZMBaseAccountProxy::IsOneClickLoginEligible() const {
  return ZMAccountSystemManager::Instance().IsOneClickLoginEligible();
}
void ZMBaseAccountProxy::LoginWithToken(const std::string& token, Base::ZMBaseRegion region,
                                        engine::Callback<bool, int> loginCallback) {
  if (!IsAccountEnabled() || IsUserLoggedIn()) return loginCallback(false, NoInternet);
  Account().LoginWithToken(token, region, std::move(loginCallback));
}
void ZMBaseAccountProxy::LogOutUser() {
  if (IsUserLoggedIn()) Account().LogOut();
}
void ZMBaseAccountProxy::RefreshAccountData() { Account().RefreshAccountData(); }

Base::Account::IZMBaseAccountProxy::ReferralUrls ZMBaseAccountProxy::GetReferralUrlsForUser() const {
  const ZMAccountReferralChannelData referral = Referral();
  return {referral.nonVipReferralUrl, referral.vipReferralUrl};
}
bool ZMBaseAccountProxy::IsUserEligibleForMonthlySharing() const { return Referral().isEligibleForMonthlySharing; }

using Binding = Base::Account::IZMBaseAccountProxy::SocialBinding;
Binding ZMBaseAccountProxy::IsUserBoundToWeChat() const {
  return WeChat(&BoundPlatformData::isFollowingOfficialAccount);
}
Binding ZMBaseAccountProxy::IsUserBoundToWeCorp() const { return WeChat(&BoundPlatformData::isFollowingWeCorpAccount); }
Binding ZMBaseAccountProxy::IsUserBoundToSCRMWeCorp() const {
  return WeChat(&BoundPlatformData::isFollowingScrmWeCorpAccount);
}
void ZMBaseAccountProxy::TryOpenWeChatBinding() {
  if (IsUserLoggedIn() && !IsUserBoundToWeChat().isBound) ZMAccountBindingManager::Instance().Bind();
}
void ZMBaseAccountProxy::TryUnbindWeChat() {
  if (IsUserBoundToWeChat().isBound) ZMAccountBindingManager::Instance().Unbind();
}
void ZMBaseAccountProxy::TryToFetchQrCodeWebUrl(const std::string& channel,
                                                engine::Callback<const std::string&> callback) {
  Account().FetchQrCodeWebUrl(channel, Bind(this, [callback](const std::string& url) { callback(url); }));
}

std::string ZMBaseAccountProxy::GetUserData() const { return engine::WriteRecord(Account().Profile()); }

}  // namespace ZM::Account
