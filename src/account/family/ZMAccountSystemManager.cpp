#include "account/family/ZMAccountSystemManager.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "account/outside/ZMQDS.h"
#include "common/timing/Later.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "QDSAccountSystem";
constexpr int kFetchMaskPhoneRequestMaxTime = 3;
constexpr double kFetchMaskPhoneRequestBaseTimeOut = 2, kOneClickLoginInitializationTimeOut = 2;  // real seconds

ZMQDS& Carrier() { return ZMQDS::Instance(); }

}  // namespace

ZMAccountSystemManager& ZMAccountSystemManager::Instance() {
  return engine::World::Get().Part<ZMAccountSystemManager>();
}

bool ZMAccountSystemManager::IsQdsEnabled() {
  const Base::ZMBaseRuntimeCoreData& data = Base::ZMBase::Instance().RuntimeCoreData();
  const std::string& store = data.buildInformationData.platform;
  const engine::RunPlatform device = engine::Application::Platform();
  return data.accountInformationData.enabled && !data.accountInformationData.qdsClientId.empty() && store != "Google" &&
         store != "Amazon" && (device == engine::RunPlatform::Android || device == engine::RunPlatform::Editor);
}

bool ZMAccountSystemManager::IsCarrierAsked() {
  return IsQdsEnabled() && engine::Application::Platform() != engine::RunPlatform::Editor;
}

void ZMAccountSystemManager::Initialize() {
  if (IsQdsEnabled()) Carrier().InitializeQDSWrapper();
}

bool ZMAccountSystemManager::IsOneClickLoginEligible() const { return Carrier().IsOneClickLoginEligible; }
bool ZMAccountSystemManager::HasOneClickLoginPhoneInfo() const { return Carrier().HasOneClickLoginPhoneInfo(); }
bool& ZMAccountSystemManager::IsAllowedToFetchOneClickLoginPhoneInfo() {
  return Carrier().IsAllowedToFetchOneClickLoginPhoneInfo;
}

void ZMAccountSystemManager::CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked) {
  const bool isInChina =
      Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.countryCode == Base::ZMBaseCountryCode::CN;
  if (!isInChina || !IsQdsEnabled()) return onOneClickLoginEligibilityChecked();
  if (Carrier().IsUserLoggedIn()) {
    ZMAccountLogger::Log(kTag, "The user is logged in, and sent event onOneClickLoginEligibilityChecked directly");
    Carrier().IsAllowedToFetchOneClickLoginPhoneInfo = true;
    return onOneClickLoginEligibilityChecked();
  }
  eligibilityCallback = std::move(onOneClickLoginEligibilityChecked);
  fetchRequestTime = 0;
  const engine::Callback<> ask(this, &ZMAccountSystemManager::SendGetMaskPhoneInfoRequest);
  Carrier().OnOneClickLoginEligibilityChecked.RemoveAllOf(this);
  Carrier().OnOneClickLoginEligibilityChecked.Add(this, &ZMAccountSystemManager::HandleEligibilityChecked);
  if (Carrier().IsOneClickLoginInitialized) return ask();
  Carrier().OnOneClickLoginInitialized.Add(ask);
  waiting = Base::ZMBaseInvokeHelper::InvokeRealTime(ask, kOneClickLoginInitializationTimeOut);
}

void ZMAccountSystemManager::SendGetMaskPhoneInfoRequest() {
  Carrier().OnOneClickLoginInitialized.RemoveAllOf(this);
  waiting.Stop();
  Carrier().SendGetMaskPhoneInfoRequest();
}

void ZMAccountSystemManager::HandleEligibilityChecked() {
  ++fetchRequestTime;
  ZMAccountLogger::Log(kTag, fmt::format("ZMQDS_OnOneClickLoginEligibilityChecked time = {}", fetchRequestTime));
  ReportOneClickLoginRequest(HasOneClickLoginPhoneInfo(), "Appstart");
  if (fetchRequestTime < kFetchMaskPhoneRequestMaxTime && !IsOneClickLoginEligible()) {
    waiting = Base::ZMBaseInvokeHelper::InvokeRealTime(Bind(this, [] { Carrier().SendGetMaskPhoneInfoRequest(); }),
                                                       fetchRequestTime * kFetchMaskPhoneRequestBaseTimeOut);
    return;
  }
  ReportOneClickLoginResult(HasOneClickLoginPhoneInfo(), fetchRequestTime, "Appstart");
  Carrier().OnOneClickLoginEligibilityChecked.RemoveAllOf(this);
  std::exchange(eligibilityCallback, {})();
}

void ZMAccountSystemManager::ReportOneClickLoginRequest(bool hasPhoneInfo, const std::string& accessPoint) const {
  ZMAccountAnalyticsHelper::LogAccountGetOneClickInfoQDSRequest(
      hasPhoneInfo, Carrier().FetchOneClickLoginPhoneInfoErrorCode, Carrier().FetchOneClickLoginPhoneInfoErrorMessage,
      accessPoint);
}

void ZMAccountSystemManager::ReportOneClickLoginResult(bool hasPhoneInfo, int times,
                                                       const std::string& accessPoint) const {
  ZMAccountAnalyticsHelper::LogAccountGetOneClickInfoResult(
      hasPhoneInfo, Carrier().FetchOneClickLoginPhoneInfoErrorCode, Carrier().FetchOneClickLoginPhoneInfoErrorMessage,
      times, accessPoint);
}

void ZMAccountSystemManager::SetToken(const std::string& token) {
  if (IsCarrierAsked() && !Carrier().IsUserLoggedIn()) Carrier().SetToken(token);
}
void ZMAccountSystemManager::ClearToken() {
  if (IsCarrierAsked()) Carrier().ClearToken();
}

}  // namespace ZM::Account
