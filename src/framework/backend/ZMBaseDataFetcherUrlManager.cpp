/*
 * Stores only the region's code in the preferences and builds its address anew at each call, so a
 * remembered region still gets the current version, language and tier. An entry stays as it is
 * until it is cleared, which the fetcher does after a failed fetch.
 */
#include "framework/backend/ZMBaseDataFetcherUrlManager.h"

#include "common/log/ZMLogger.h"
#include "engine/files/Preferences.h"
#include "framework/backend/ZMBaseDataFetcherUrl.h"

namespace ZM::Base {
namespace {

using engine::Preferences;

constexpr auto kKey = "ZMBaseCachedFirstSucceedRequestUrlRegion";
void Log(const std::string& message) { ZMLogger::Log("<color=green>ZMBaseDataFetcherUrlManager</color>", message); }

}  // namespace

std::string ZMBaseDataFetcherUrlManager::GetCNUrl() { return ZMBaseDataFetcherUrl::GetUrl("CN"); }
std::string ZMBaseDataFetcherUrlManager::GetUSUrl() { return ZMBaseDataFetcherUrl::GetUrl("US"); }

std::string ZMBaseDataFetcherUrlManager::GetCachedFirstSucceedRequestUrl() {
  if (!Preferences::Has(kKey)) return {};
  // Any stored text other than CN counts as US.
  return GetCachedRegionCode() == "CN" ? GetCNUrl() : GetUSUrl();
}
std::string ZMBaseDataFetcherUrlManager::GetCachedRegionCode() { return Preferences::Text(kKey); }

void ZMBaseDataFetcherUrlManager::CacheFirstSucceedRequestUrl(const std::string& regionCode) {
  // A later success doesn't replace the region: with CN stored, a call with US changes nothing.
  if (Preferences::Has(kKey)) return;
  Log("First succeed request url location is " + regionCode);
  Preferences::SetText(kKey, regionCode);
}

void ZMBaseDataFetcherUrlManager::ClearCachedFirstSucceedRequestUrl() {
  if (!Preferences::Has(kKey)) return;
  Log("Clear cached first succeed request url");
  Preferences::Delete(kKey);
}

}  // namespace ZM::Base
