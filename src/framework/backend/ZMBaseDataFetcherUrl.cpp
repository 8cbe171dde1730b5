/*
 * Builds the address of a backend request from the server table, the build, the language and the
 * modules' records. GetUrl looks up the base address by region and tier and appends the query,
 * which GetBuildInformationUrl puts together with the help of GetModulesUrl and GetUrlParams. The
 * query is lowered and escaped once, when it is complete, so those two helpers return raw text.
 */
#include "framework/backend/ZMBaseDataFetcherUrl.h"

#include "engine/fields/Enum.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/testmode/ZMBaseTestMode.h"

#include <cctype>

namespace ZM::Base {
namespace {

/// Converts to lower case, and escapes characters that aren't allowed in an address. The separators of a query stay.
std::string LowerAndEscape(std::string_view query) {
  constexpr std::string_view kStays = "-_.~!*'();:@&=+$,/?";
  std::string escaped;
  for (const char c : query) {
    const auto byte = static_cast<unsigned char>(c);
    // The percent sign isn't among those that stay, so text that is already escaped is escaped
    // again: %20 becomes %2520. Each byte of a UTF-8 letter is written on its own, so é becomes
    // %C3%A9.
    if (byte < 128 && (std::isalnum(byte) || kStays.find(c) != std::string_view::npos)) {
      escaped += static_cast<char>(std::tolower(byte));
    } else {
      escaped += fmt::format("%{:02X}", byte);
    }
  }
  return escaped;
}

}  // namespace

std::string ZMBaseDataFetcherUrl::GetUrl(const std::string& region) {
  const ZMBaseServers& servers = ZMBaseServers::Get();
  const auto tiers = servers.configuration.find(region);
  // A region or a tier that the table lacks gives an empty address.
  if (tiers == servers.configuration.end()) return {};
  const auto base = tiers->second.find(engine::EnumName(ZMBaseTestMode::Instance().TierType()));
  return base == tiers->second.end() ? std::string() : servers.Address(base->second) + GetBuildInformationUrl();
}

std::string ZMBaseDataFetcherUrl::GetBuildInformationUrl() {
  const BuildInformationData& build = ZMBase::Instance().RuntimeCoreData().buildInformationData;
  // No & is written before the modules' part, because each piece from GetUrlParams begins with
  // one.
  return LowerAndEscape(fmt::format("bundle-identifier={}&bundle-version={}&release-platform={}&language={}{}",
                                    build.bundleIdentifier, engine::Application::Version(), build.platform,
                                    engine::EnumName(ZMBaseLanguageManager::Instance().language), GetModulesUrl()));
}

std::string ZMBaseDataFetcherUrl::GetModulesUrl() {
  const ZMBaseRuntimeCoreData& data = ZMBase::Instance().RuntimeCoreData();
  const struct {
    std::string_view key;
    const ModuleInformationData& record;
  } modules[] = {
      {"mycenter", data.myCenterInformationData},
      {"crosspromotion3", data.crossPromotion3InformationData},
      {"account", data.accountInformationData},
      {"updater", data.updaterInformationData},
      {"wechat", data.weChatInformationData},
      {"referral2", data.referral2InformationData},
      {"huawei", data.huaweiInformationData},
      {"gamestoredatabroadcaster", data.gameStoreDataBroadcasterInformationData},
  };
  std::string url;
  for (const auto& [key, record] : modules) {
    if (record.enabled) url += GetUrlParams(key, record);
  }
  // These two are appended without a look at an enabled flag.
  return url + GetUrlParams("parentslock", data.parentsLockInformationData) +
         GetUrlParams("customgamedata", data.customGameDataInformationData);
}

std::string ZMBaseDataFetcherUrl::GetUrlParams(std::string_view key, const InformationData& record) {
  std::string url = fmt::format("&{}-api-version={}", key, record.apiVersion);
  // The first argument is introduced by the parameter's name and later ones by a semicolon.
  // Without arguments the arg parameter is left out entirely.
  std::string separator = fmt::format("&{}-arg=", key);
  for (const DataFetchingArgument& argument : record.dataFetchingArguments) {
    url += separator + argument.key + "," + argument.value;
    separator = ";";
  }
  return url;
}

}  // namespace ZM::Base
