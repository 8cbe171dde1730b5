#include "account/family/ZMAccountSystemManager.h"

#include "account/ZMAccountAnalytics.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"

namespace ZM::Account {

ZMAccountSystemManager& ZMAccountSystemManager::Instance() {
  return engine::World::Get().Part<ZMAccountSystemManager>();
}

bool ZMAccountSystemManager::IsQdsEnabled() {
  const Base::ZMBaseRuntimeCoreData& data = Base::ZMBase::Instance().RuntimeCoreData();
  const std::string& platform = data.buildInformationData.platform;
  return data.accountInformationData.enabled && !data.accountInformationData.qdsClientId.empty() &&
         platform != "Google" && platform != "Amazon";
}

void ZMAccountSystemManager::CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked) {
  onOneClickLoginEligibilityChecked();
}

void ZMAccountSystemManager::ReportOneClickLoginPhoneInfo(bool hasPhoneInfo, int times,
                                                          const std::string& accessPoint) const {
  ZMAccountAnalyticsHelper::LogAccountGetOneClickInfoResult(hasPhoneInfo, 0, "", times, accessPoint);
}

}  // namespace ZM::Account
