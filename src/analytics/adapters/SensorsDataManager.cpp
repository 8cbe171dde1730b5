/*
 * Sends events, logins and profile properties to a native plug-in by method name, and caches
 * events that come too early. LogEvent chooses between the cache and LogCachedEvent, which is also
 * the way out of the cache. Start sets the plug-in only on Android, and without it Call does
 * nothing, so the other methods needn't check the platform. Stop gives the plug-in up again after
 * an opt-out.
 */
#include "analytics/adapters/SensorsDataManager.h"

#include "analytics/ZMAnalyticsEventsCacher.h"
#include "analytics/privacy/ZMAnalyticsPlayerPrefs.h"
#include "analytics/standins/AnalyticsPlugins.h"
#include "common/text/TextTools.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "framework/testmode/ZMBaseTestMode.h"

#include <algorithm>

using namespace engine;
using namespace ZM::Base;
using Inkleaf::ZMAnalyticsRuntimeUtils::DictionaryToJSONString;

namespace Inkleaf {
namespace {

// Gives an empty text if there are no parameters or logging is off, which saves building the JSON.
// The log gets the parameters by way of ForLog, whereas Call sends them as they are.
std::string With(std::string_view words, const SensorsDataManager::MaybeParameters& parameters) {
  return parameters && ZMLogger::IsEnabled()
             ? fmt::format("{}{}", words, DictionaryToJSONString(ZMAnalyticsRuntimeUtils::ForLog(*parameters)))
             : "";
}

/// Returns the distribution channel of this build from its manifest.
std::string ChannelId(std::string platform, const char* ending) {
  // Works on its own copy of the platform: "Google" with "_MAINCHANNELID" looks up
  // "GOOGLE_MAINCHANNELID". The characters are taken as unsigned because std::toupper is undefined
  // for negative values other than EOF.
  std::ranges::transform(platform, platform.begin(), [](unsigned char c) { return std::toupper(c); });
  return NativeObject::Class(AnalyticsPlugins::kUtils).Call<std::string>("GetMetaData", platform + ending);
}

}  // namespace

SensorsDataManager::SensorsDataManager()
    : IRemoteOptOutable("SensorsDataManager", ZMAnalyticsPlayerPrefs::SensorsDataOptOutKey) {}

bool SensorsDataManager::Start(const AnalyticsInformationData& settings) {
  const std::string& platform = ZMBase::Instance().RuntimeCoreData().buildInformationData.platform;
  const bool debugging = ZMBaseTestMode::Instance().IsEnabled();
  // The server is chosen once per start; toggling the test mode later has no effect on it here.
  const std::string& address = debugging ? settings.sensorsDataDebugServerURL : settings.sensorsDataProductionServerURL;
  // A name or address of blanks only counts as missing. The adapter then stays unstarted, and
  // LogEvent goes on caching.
  if (Trimmed(settings.sensorsDataAppName).empty() || Trimmed(address).empty()) {
    ZMAnalyticsLogger::LogError(Label(),
                                "App Name or Server URL not set for Sensors Data, won't finish initialization.");
    return false;
  }
  Log(fmt::format("Initializing - App Name: {}, Platform: {}, Server URL: {}, Debugging Enabled: {}",
                  settings.sensorsDataAppName, platform, AddressForLog(address), debugging));
  if (Application::Platform() == RunPlatform::Android) {
    // The member must be set before SetUserPropertiesOnce below, because Call drops everything
    // while it is empty.
    plugin = NativeObject::Class(AnalyticsPlugins::kSensorsData);
    plugin->Call("Initialize", settings.sensorsDataAppName, platform, address, settings.sensorsDataReleaseChannel,
                 debugging);
    SetUserPropertiesOnce({{"MainChannelID", ChannelId(platform, "_MAINCHANNELID")},
                           {"SubChannelID", ChannelId(platform, "_SUBCHANNELID")}});
  }
  // IsStarted is still false here, as the base class sets it only after this method returns. That
  // is why cached events go out through LogCachedEvent, which doesn't check it; LogEvent would put
  // them back into the cache.
  ZMAnalyticsEventsCacher::SendCachedEvents();
  return true;
}

void SensorsDataManager::Call(const std::string& method, const std::string& argument,
                              const MaybeParameters& parameters) const {
  if (!plugin) return;
  // Missing and empty parameters differ: without a list "Track" is called, but an empty list still
  // leads to "TrackWithProperties".
  if (!parameters) return plugin->Call(method, argument);
  plugin->Call(method + "WithProperties", argument, DictionaryToJSONString(*parameters));
}

// Returns whether a new event must be cached. This includes the time while cached events are being sent, so that all
// keep their order.
bool SensorsDataManager::MustWait() const { return !IsStarted() || !ZMAnalyticsEventsCacher::CachedEvents().empty(); }

void SensorsDataManager::LogEvent(const std::string& eventName, const MaybeParameters& parameters) {
  // Dropped rather than cached, because Initialize never starts an opted-out adapter and so
  // nothing would empty the cache.
  if (IsOptedOut()) return;
  if (!MustWait()) return LogCachedEvent(eventName, parameters);
  Log("Adding Event To Cache: " + eventName + With(" with parameters ", parameters));
  ZMAnalyticsEventsCacher::AddEventToCache({eventName, parameters});
}

void SensorsDataManager::LogCachedEvent(const std::string& eventName, const MaybeParameters& parameters) {
  Log("Logging Event: " + eventName + With(" with parameters: ", parameters));
  Call("Track", eventName, parameters);
}

void SensorsDataManager::StartTimedEvent(const std::string& eventName) {
  if (IsOptedOut()) return;
  // Only LogEvent caches. A timed event that comes too early is logged and then lost.
  if (MustWait()) return Log("Doesn't Support Cache StartTimedEvent: " + eventName);
  Call("StartTimeTrackingEvent", eventName);
}

void SensorsDataManager::StopTimedEvent(const std::string& eventName, const MaybeParameters& parameters) {
  if (IsOptedOut()) return;
  if (MustWait()) {
    return Log("Doesn't Support Cache StopTimedEvent: " + eventName + With(" with parameters ", parameters));
  }
  Call("StopTimeTrackingEvent", eventName, parameters);
}

void SensorsDataManager::Login(const std::string& userId, const MaybeParameters& parameters) {
  // Needs no check of the start: before it there is no plug-in, and Call drops the login.
  Call("Login", userId, parameters);
}
void SensorsDataManager::Logout() {
  if (plugin) plugin->Call("Logout");
}
void SensorsDataManager::SetUserPropertiesOnce(const AnalyticsParameters& parameters) {
  Call("SetProfileOnce", DictionaryToJSONString(parameters));
}
void SensorsDataManager::SetUserProperties(const AnalyticsParameters& parameters) {
  Call("SetProfile", DictionaryToJSONString(parameters));
}
void SensorsDataManager::SetDynamicSuperProperties(const AnalyticsParameters& parameters) {
  Call("SetDynamicSuperProperties", DictionaryToJSONString(parameters));
}
std::string SensorsDataManager::GetDistinctId() const {
  // Empty without a plug-in, thus before the start, after Stop and on other platforms than
  // Android.
  return plugin ? plugin->Call<std::string>("GetDistinctId") : "";
}
std::string SensorsDataManager::GetAnonymousId() const {
  return plugin ? plugin->Call<std::string>("GetAnonymousId") : "";
}

void SensorsDataManager::HandleOnBackendDataReceived() {
  if (IsStarted()) BackendData.FetchData(GetDistinctId());
}

void SensorsDataManager::OptOut(OptOutRequestData& request) {
  // Filled by position, in the order distinctId, isLoginId, bundleId. The id must be read before
  // Stop, which removes the plug-in that supplies it.
  request.sensorsdata = {GetDistinctId(), ZM::Base::Account::ZMBaseAccountProxyManager::Instance().IsUserLoggedIn(),
                         Application::BundleIdentifier()};
}

void SensorsDataManager::Stop() {
  // The member is emptied before DisableSDK runs on the old object, so later calls find no
  // plug-in, and a second Stop does nothing.
  if (plugin) std::exchange(plugin, std::nullopt)->Call("DisableSDK");
}

}  // namespace Inkleaf
