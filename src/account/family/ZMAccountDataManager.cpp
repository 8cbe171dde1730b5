#include "account/family/ZMAccountDataManager.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "common/text/StrictRecord.h"
#include "common/text/TextTools.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountDataManager";
constexpr const char* kSessionPrefsKey = "ZMAccountDataSessionInfo";

void WarnOfMissingText(bool isEnabled, const std::string& text, const char* panel) {
  if (!isEnabled || !Inkleaf::Trimmed(text).empty()) return;
  ZMAccountLogger::Log(kTag, fmt::format("{} Oversea Button Text is set EMPTY in CMS", panel));
}

}  // namespace

ZMAccountDataManager& ZMAccountDataManager::Instance() { return engine::World::Get().Part<ZMAccountDataManager>(); }

void ZMAccountDataManager::Initialize() {
  if (std::exchange(isInitialized, true)) return;
  ZMAccountLogger::Log(kTag, "Initializing");
  isFirstSession = engine::Preferences::Integer(kSessionPrefsKey) == 0;
  engine::Preferences::SetInteger(kSessionPrefsKey, 1);
  Base::ZMBaseEventAggregator::GetEvent<Base::OnAccountReceiveDataEvent>().Subscribe(
      this, &ZMAccountDataManager::OnDataReceived);
}

void ZMAccountDataManager::ResetFirstSession() { engine::Preferences::SetInteger(kSessionPrefsKey, 0); }

ZMAccountData::LoginTypes ZMAccountDataManager::AccountFlowType() const {
  switch (data.loginType) {
    case ZMAccountData::Email: return ZMAccountData::Email;
    case ZMAccountData::PhoneNumber: return ZMAccountData::PhoneNumber;
    default: return ZMAccountData::None;
  }
}

void ZMAccountDataManager::TryToReFetchData() {
  SetStatus(DataStatusType::Pending);
  Base::ZMBaseEventAggregator::GetEvent<Base::OnDataReFetchRequestedEvent>().Publish();
}

void ZMAccountDataManager::OnDataReceived(const std::string& json) {
  ZMAccountLogger::Log(kTag, "Data received:\n" + json);
  if (Inkleaf::Trimmed(json).empty()) return Reject(json, "Empty Account Data");
  ZMAccountLogger::Log(kTag, "Processing data.");
  auto read = Inkleaf::ReadStrictly<ZMAccountData>(json);
  if (!read) return Reject(json, "Invalid Account Data");
  data = *std::move(read);
  WarnOfMissingText(data.uiConfig.emailOverseaButtonEnabled, data.uiConfig.emailOverseaButtonText, "Email");
  WarnOfMissingText(data.uiConfig.mobileNumberOverseaButtonEnabled, data.uiConfig.mobileNumberOverseaButtonText,
                    "Mobile Number");
  if (Inkleaf::Trimmed(data.urlTermsOfService).empty()) {
    ZMAccountLogger::Log(kTag, "Error! Data has missing Terms Of Service url.");
    return Reject(json, "Invalid Account Data");
  }
  if (data.loginType == ZMAccountData::None) ZMAccountLogger::Log(kTag, "LoginType is set to None in ZMAccountData.");
  SetStatus(DataStatusType::Received);
}

void ZMAccountDataManager::Reject(const std::string& json, const char* reason) {
  ZMAccountLogger::Log(kTag, fmt::format("Data is corrupted: {}", reason));
  std::string quoted;
  for (const char one : json) quoted += one == '"' ? std::string("\\\"") : std::string(1, one);
  ZMAccountAnalyticsHelper::ReportEvent(
      "Account_ZMBackendError",
      {{"ErrorMessage", "Corrupted account data."}, {"CorruptReasonMessage", reason}, {"CorruptAccountData", quoted}});
  SetStatus(DataStatusType::Corrupted);
}

void ZMAccountDataManager::SetStatus(DataStatusType now) {
  status = now;
  OnDataStatusChanged(now);
}

}  // namespace ZM::Account
