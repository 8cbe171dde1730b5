#include "account/family/ZMAccountSystemManager.h"

#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMQDS.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"

namespace ZM::Account {

using Manager = ZMAccountSystemManager;

Manager& Manager::Instance() { return ZMAccountManager::Instance().systems; }

bool Manager::IsQdsEnabled() {
  const Base::ZMBaseRuntimeCoreData& data = Base::ZMBase::Instance().RuntimeCoreData();
  const std::string& store = data.buildInformationData.platform;
  const engine::RunPlatform device = engine::Application::Platform();
  return data.accountInformationData.enabled && !data.accountInformationData.qdsClientId.empty() && store != "Google" &&
         store != "Amazon" && (device == engine::RunPlatform::Android || device == engine::RunPlatform::Editor);
}

bool Manager::IsCarrierAsked() {
  return IsQdsEnabled() && engine::Application::Platform() != engine::RunPlatform::Editor;
}

void Manager::Initialize() {
  if (IsQdsEnabled()) ZMQDS::Instance().InitializeQDSWrapper();
}

bool Manager::IsAllowedForQDS(ZMAccountData::LoginTypes loginType) {
  return loginType == ZMAccountData::PhoneNumber && IsCarrierAsked();
}

const IAccountSystem& Manager::GetAccountSystem(ZMAccountData::LoginTypes loginType) const {
  if (IsAllowedForQDS(loginType) && qds.IsUserLoggedIn()) return qds;
  return zumoko;
}

bool Manager::IsUserLoggedIn(ZMAccountData::LoginTypes loginType) const {
  return GetAccountSystem(loginType).IsUserLoggedIn();
}
std::string Manager::GetAccountToken(ZMAccountData::LoginTypes loginType) const {
  return GetAccountSystem(loginType).GetAccountToken();
}

bool Manager::SetToken(const std::string& newToken) {
  if (!zumoko.SetAccountToken(newToken)) return false;
  (void)qds.SetAccountToken(newToken);  // which keeps its current token, if it has one
  return true;
}
bool Manager::TryOwnToken() {
  const std::string own = zumoko.GetAccountToken();
  if (!IsCarrierAsked() || own.empty() || !qds.IsUserLoggedIn() || qds.GetAccountToken().ends_with(own)) return false;
  qds.ClearAccountToken();
  (void)qds.SetAccountToken(own);
  return true;
}
void Manager::ClearToken() {
  zumoko.ClearAccountToken();
  qds.ClearAccountToken();
}

bool Manager::IsOneClickLoginEligible() const { return ZMQDS::Instance().IsOneClickLoginEligible; }
bool Manager::HasOneClickLoginPhoneInfo() const { return ZMQDS::Instance().HasOneClickLoginPhoneInfo(); }
bool& Manager::IsAllowedToFetchOneClickLoginPhoneInfo() {
  return ZMQDS::Instance().IsAllowedToFetchOneClickLoginPhoneInfo;
}

void Manager::CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked) {
  const bool isInChina =
      Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.countryCode == Base::ZMBaseCountryCode::CN;
  if (!isInChina || !IsQdsEnabled()) return onOneClickLoginEligibilityChecked();
  qds.CheckOneClickLoginEligibility(std::move(onOneClickLoginEligibilityChecked));
}

}  // namespace ZM::Account
