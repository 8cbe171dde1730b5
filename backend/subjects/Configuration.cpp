#include "Route.h"

#include <boost/json/object.hpp>

/// The application's configuration, which it requests first: its market, and a record for each module.
namespace backend {
namespace {

struct Module {
  const char* query;  // "account-api-version=1": a request with this parameter gets the record
  const char* record;
};

constexpr Module kModules[] = {
    {"updater", "updaterData"},
    {"mycenter", "myCenterData"},
    {"crosspromotion3", "crosspromotion3Data"},
    {"account", "accountData"},
    {"wechat", "wechatData"},
    {"referral2", "referralData"},
    {"gamestoredatabroadcaster", "gameStoreDataBroadcasterData"},
    {"huawei", "huaweiData"},
    {"parentslock", "parentsLockData"},
    {"customgamedata", "customGameData"},
};

void Configuration(Call& call) {
  for (const char* name : {"bundle-identifier", "bundle-version", "release-platform", "language"}) {
    if (call.request.has_param(name)) continue;
    call.Answer({{"code", 1}, {"msg", "Missing parameter"}, {"message", std::string(name) + " is missing"}});
    return;
  }
  std::string language = call.request.get_param_value("language");  // "chinesesimplified"
  std::erase_if(language, [](unsigned char c) { return !std::isalpha(c); });
  boost::json::object answer{
      {"code", 0}, {"msg", ""}, {"message", ""}, {"gameData", call.Sample("configuration/gameData", language)}};
  for (const auto& [query, record] : kModules) {
    if (!call.request.has_param(std::string(query) + "-api-version")) continue;
    auto value = call.Sample(std::string("configuration/") + record, language);
    if (!value.is_null()) answer[record] = std::move(value);
  }
  call.Answer(answer);
}

// The application asks both addresses and takes the faster answer, so both answer alike.
const Route china("GET", "/cn/", Configuration);
const Route global("GET", "/us/", Configuration);

}  // namespace
}  // namespace backend
