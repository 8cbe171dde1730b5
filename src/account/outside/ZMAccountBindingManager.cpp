#include "account/outside/ZMAccountBindingManager.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "engine/scene/World.h"
#include "framework/events/BindingEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace ZM::Account {
namespace {

template <class Event>
Event& The() {
  return Base::ZMBaseEventAggregator::GetEvent<Event>();
}
std::string Token() { return ZMAccountManager::Instance().GetAccountToken(); }

}  // namespace

ZMAccountBindingManager& ZMAccountBindingManager::Instance() {
  return engine::World::Get().Part<ZMAccountBindingManager>();
}

void ZMAccountBindingManager::Initialize() {
  The<Base::OnAccountBindingEnabled>().Subscribe(this, &ZMAccountBindingManager::HandleEnabled);
}

void ZMAccountBindingManager::HandleEnabled(const std::string& sdkName,
                                            const std::map<std::string, std::string>& texts) {
  ActiveSocialSDK = sdkName;
  IsBinding = false;
  localizedTexts = texts;
  if (!std::exchange(IsAccountBindingEnabled, true)) {
    using Name = const std::string&;
    The<Base::OnAccountBindingComplete>().Subscribe(this, [this](Name, bool success, const std::string& message) {
      if (!success) return OnAccountBindingRequestComplete(false, message);
      FinishAfterRefresh(engine::Bind(this, [this, message](bool isSignedIn) {
        IsBinding = isSignedIn;
        OnAccountBindingRequestComplete(isSignedIn, isSignedIn ? message : "");
      }));
    });
    The<Base::OnAccountUnBindingComplete>().Subscribe(this, [this](Name, bool success) {
      if (!success) return OnAccountUnbindingRequestComplete(false);
      FinishAfterRefresh(engine::Bind(this, [this](bool isSignedIn) {
        IsBinding = false;
        OnAccountUnbindingRequestComplete(isSignedIn);
      }));
    });
    The<Base::OnAccountBindingStatusUpdated>().Subscribe(this, [this](Name, bool isBinding) {
      // A false may be older than the link, or mean that there was no answer.
      ZMAccountManager& account = ZMAccountManager::Instance();
      const bool isKnown = ZMAccountHelper::IsLinked(account.Profile().boundPlatformDatas, ActiveSocialSDK);
      IsBinding = isBinding || isKnown;
      if (isBinding && !isKnown) account.RefreshAccountData();  // it was linked with a QR code on another phone
      OnAccountBindingStatusUpdated(IsBinding);
      ZMAccountBindingAnalyticsEvents::SendAccountBindingStatusEvent(IsBinding);
    });
    The<Base::OnAccountBindingCanceled>().Subscribe(this, [this](Name) { OnAccountBindingCanceled(); });
    The<Base::OnAccountBindingSDKNotInstalled>().Subscribe(this, [this](Name) { OnSocialAppNotInstalled(); });
    The<Base::OnAccountBindingQRCodeDataLoaded>().Subscribe(
        this, [this](Name, std::int64_t expiry, const std::vector<std::uint8_t>& picture) {
          OnQRCodeDataLoaded(expiry, picture);
        });
    The<Base::OnAccountBindingScanQRCodeTimeLimitationDataLoaded>().Subscribe(
        this, [this](Name, int times, int interval) { OnScanQRCodeTimeLimitationDataLoaded(times, interval); });
    The<Base::OnAccountBindingQRCodeDataRequestFailed>().Subscribe(this, [this](Name) { OnQRCodeDataRequestFailed(); });
    ZMAccountManager& account = ZMAccountManager::Instance();
    // The backend has linked the accounts, even if the family's record can't be fetched now.
    const auto finish = [this, &account] { std::exchange(afterRefresh, {})(account.IsUserLoggedIn()); };
    account.OnAccountDataRefreshSucceeded.Add(this, [finish](bool) { finish(); });
    account.OnAccountDataRefreshFailed.Add(this, [finish](int) { finish(); });
    account.OnLoginComplete.Add(this, &ZMAccountBindingManager::TryRequestAccountBindingStatus);
    account.OnRegistrationComplete.Add(this, &ZMAccountBindingManager::TryRequestAccountBindingStatus);
    account.OnLogOut.Add(this, [this] { IsBinding = false; });
  }
  TryRequestAccountBindingStatus();
}

void ZMAccountBindingManager::FinishAfterRefresh(engine::Callback<bool> finish) {
  ZMAccountManager& account = ZMAccountManager::Instance();
  if (!account.IsUserLoggedIn()) return finish(false);  // the family has signed out meanwhile
  afterRefresh = std::move(finish);
  account.RefreshAccountData();
}

void ZMAccountBindingManager::TryRequestAccountBindingStatus() {
  if (!ZMAccountManager::Instance().IsUserLoggedIn()) return;
  The<Base::OnAccountBindingStatusRequested>().Publish(ActiveSocialSDK, Token());
}
void ZMAccountBindingManager::RequestQRCodeFromSDK() {
  The<Base::OnAccountBindingQRCodeDataRequested>().Publish(ActiveSocialSDK, Token());
}
void ZMAccountBindingManager::Bind() { The<Base::OnAccountBindingRequested>().Publish(ActiveSocialSDK, Token()); }
void ZMAccountBindingManager::Unbind() { The<Base::OnAccountUnBindingRequested>().Publish(ActiveSocialSDK, Token()); }
void ZMAccountBindingManager::OpenSocialApp() { The<Base::OnAccountOpenSocialAppRequested>().Publish(ActiveSocialSDK); }

std::string ZMAccountBindingManager::GetLocalizedMessage(const std::string& messageKey) const {
  if (!IsAccountBindingEnabled) return {};
  // The module's texts are Chinese; the account's own language files contain the other languages.
  std::string translated = ZMAccountMessages::GetLocalizedMessage(messageKey);
  if (translated != messageKey) return translated;
  const auto found = localizedTexts.find(messageKey);
  return found == localizedTexts.end() ? messageKey : found->second;
}

}  // namespace ZM::Account
