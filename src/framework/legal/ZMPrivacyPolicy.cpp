/*
 * Holds the policy in use for the running application and keeps the user's answer in the
 * preferences. The policy starts with built-in values and is replaced as a whole when the fetcher
 * delivers one. ZMPrivacyPolicy compares its version with the agreed one, while
 * ZMPrivacyPolicyDataHelper reads and writes status, agreement and tracking as separate integers.
 * Writes go through Store, which saves at once.
 */
#include "framework/legal/ZMPrivacyPolicy.h"

#include "common/log/ZMLogger.h"
#include "engine/base/Utf8.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"

namespace ZM::Base {
namespace {

using engine::Preferences;

// Answers on users' devices are stored under these names, so a renamed key loses them.
constexpr auto kStatus = "StatusOfPrivacyPolicyKey", kAgreed = "HasAgreedPrivacyPolicyKey",
               kTracked = "HasTrackedPrivacyPolicyEventsKey", kVersion = "AgreedPrivacyPolicyVersionKey";

// The region is neither "China" nor "Global", so code that tests for China treats the built-in
// policy as not Chinese. The version stays 0 and urlChina empty.
struct PolicyInUse {
  ZMPrivacyPolicyData data;
  PolicyInUse() {
    const ZMBaseServers& servers = ZMBaseServers::Get();
    data.region = "Unknown";
    data.url = data.urlGlobal = servers.Address(servers.privacyPage) + ZMPrivacyPolicy::GetURLParameters();
  }
};
ZMPrivacyPolicyData& InUse() { return engine::World::Get().Part<PolicyInUse>().data; }

// The log line appears only if saving succeeded; a failed save isn't reported to the caller.
void Store(const char* key, int value, std::string_view said) {
  Preferences::SetInteger(key, value);
  if (Preferences::Save()) ZMLogger::Log("<color=#1E90FF>ZMPrivacyPolicy</color>", said);
}

}  // namespace

const ZMPrivacyPolicyData& ZMPrivacyPolicy::PrivacyPolicyData() { return InUse(); }
// Replaces version and region too, not just the addresses, so later version checks use the new
// number.
void ZMPrivacyPolicy::UpdatePrivacyPolicyURL(ZMPrivacyPolicyData data) { InUse() = std::move(data); }
std::string ZMPrivacyPolicy::GetURL() { return InUse().url; }
std::string ZMPrivacyPolicy::GetURLGlobal() { return InUse().urlGlobal; }

// The bundle "com.example.app" on "Android" gives
// "?bundle-identifier=com.example.app&platform=android". Only the platform is lowered.
std::string ZMPrivacyPolicy::GetURLParameters() {
  const BuildInformationData& build = ZMBase::Instance().RuntimeCoreData().buildInformationData;
  return "?bundle-identifier=" + build.bundleIdentifier + "&platform=" + engine::utf8::Lowered(build.platform);
}

// A higher agreed version also counts as the latest. While the built-in version 0 is in use, an
// agreement to version 2 passes.
bool ZMPrivacyPolicy::CheckIfAgreedPrivacyPolicyIsLatestVersion() {
  return Preferences::Integer(kVersion) >= InUse().version;
}
void ZMPrivacyPolicy::CacheAgreedPrivacyPolicyVersion() {
  Store(kVersion, InUse().version, fmt::format("Cache Agreed Privacy Policy Version: {}", InUse().version));
}

std::string ZMPrivacyPolicyDataHelper::TermsLinkURL() {
  return ZMBaseServers::Get().Address(ZMBaseServers::Get().termsPage);
}

// The stored number is cast without a range check, so the order of the enum's values must not
// change.
ZMBaseLegalAgreementStatus ZMPrivacyPolicyDataHelper::GetStatusOfPrivacyPolicy() {
  return static_cast<ZMBaseLegalAgreementStatus>(Preferences::Integer(kStatus));
}
void ZMPrivacyPolicyDataHelper::CacheStatusOfPrivacyPolicy(ZMBaseLegalAgreementStatus status) {
  Store(kStatus, static_cast<int>(status), "Cache Status Of Privacy Policy!");
}

bool ZMPrivacyPolicyDataHelper::HasAgreedPrivacyPolicy() { return Preferences::Integer(kAgreed) == 1; }
void ZMPrivacyPolicyDataHelper::CacheHasAgreedPrivacyPolicyData(bool agree) {
  Store(kAgreed, agree, "Cache Has Agreed Privacy Policy data!");
}

bool ZMPrivacyPolicyDataHelper::HasTrackedPrivacyPolicyEvents() { return Preferences::Integer(kTracked) == 1; }
void ZMPrivacyPolicyDataHelper::CacheHasTrackedPrivacyPolicyEventsData() {
  Store(kTracked, 1, "Cache Has Tracked Privacy Policy Events data!");
}

// Without the agreed flag, the next popup begins with the first step and not with the update step,
// even though the version is still stored.
void ZMPrivacyPolicyDataHelper::RemovePrivacyPolicyPopupPlayerPrefs() {
  for (const char* key : {kAgreed, kTracked, kStatus}) Preferences::Delete(key);
  (void)Preferences::Save();
}

// Uses the country code in the game's data, not the policy's region, which the legal check goes
// by. The two can differ.
bool ZMPrivacyPolicyDataHelper::IsChinaCountryCode() {
  return ZMBase::Instance().RuntimeCoreData().gameInformationData.countryCode == ZMBaseCountryCode::CN;
}
bool ZMPrivacyPolicyDataHelper::CanTrackEvent() {
  return IsChinaCountryCode() && HasAgreedPrivacyPolicy() && !HasTrackedPrivacyPolicyEvents();
}

void ZMPrivacyPolicyConsoleCommand::ClearPrivacyPolicyPopupData() {
  ZMPrivacyPolicyDataHelper::RemovePrivacyPolicyPopupPlayerPrefs();
  ZMBasePopupsProxyManager::Instance().ShowPopup({.message = "The app will close to reset Privacy Policy Popup.",
                                                  .rightButton = "OK",
                                                  .icon = "Zumo_Jolly",
                                                  .isScalable = true,
                                                  .onClosed = +[](bool byButton) {
                                                    // If the message closes in another way, the data is
                                                    // gone but the application keeps running.
                                                    if (byButton) engine::Application::Quit();
                                                  }});
}

}  // namespace ZM::Base
