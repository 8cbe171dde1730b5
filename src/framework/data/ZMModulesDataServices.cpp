#include "framework/data/ZMModulesDataServices.h"

#include "engine/fields/Enum.h"
#include "engine/fields/RecordText.h"
#include "engine/fields/Records.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/tasks/ZMBaseThreadManager.h"

#include <boost/json.hpp>

namespace ZM::Base {
namespace {

namespace json = boost::json;

struct LatestData {
  std::string text;
};
std::string& Latest() { return engine::World::Get().Part<LatestData>().text; }

template <class TEventType>
void Publish(const std::string& record) {
  ZMBaseEventAggregator::GetEvent<TEventType>().Publish(record);
}

/// The parts of the answer, in the order in which their events are published.
constexpr struct {
  std::string_view key;
  void (*publish)(const std::string& record);
} kModules[] = {
    {"updaterData", Publish<OnUpdaterReceiveDataEvent>},
    {"myCenterData", Publish<OnMyCenterDataReceivedEvent>},
    {"crosspromotionData", Publish<OnCPReceiveDataEvent>},
    {"crosspromotion3Data", Publish<OnCP3ReceiveDataEvent>},
    {"accountData", Publish<OnAccountReceiveDataEvent>},
    {"wechatData", Publish<OnWeChatReceiveDataEvent>},
    {"referralData", Publish<OnReferralReceiveDataEvent>},
    {"huaweiData", Publish<OnHuaweiReceiveDataEvent>},
    {"parentsLockData", Publish<OnParentsLockDataEvent>},
    {"gameStoreDataBroadcasterData", Publish<OnGameStoreDataBroadcasterReceiveDataEvent>},
};

std::string Text(const json::object& from, std::string_view key) {
  const json::value* value = from.if_contains(key);
  return value && value->is_string() ? std::string(value->get_string()) : std::string();
}

GameInformationData ReadGameData(const json::object& from) {
  GameInformationData game;
  game.countryCode = CountryCodeFromName(Text(from, "countryCode")).value_or(ZMBaseCountryCode::Unknown);
  game.region = engine::EnumFromName<ZMBaseRegion>(Text(from, "region"), engine::Letters::AnyCase)
                    .value_or(ZMBaseRegion::Unknown);
  if (const json::value* endpoints = from.if_contains("regionsEndpoints"); endpoints && endpoints->is_array()) {
    for (const json::value& one : endpoints->get_array()) {
      if (const json::object* endpoint = one.if_object()) {
        game.regionsEndpoints.push_back({.region = Text(*endpoint, "region"), .url = Text(*endpoint, "url")});
      }
    }
  }
  game.storeURL = Text(from, "storeURL");
  const json::value* reviewMode = from.if_contains("reviewMode");
  game.reviewMode = reviewMode && reviewMode->is_bool() && reviewMode->get_bool();
  return game;
}

/// Each event is published by a separate action, so that an error of one listener doesn't affect the others.
void Split(const json::value* parsed) {
  const auto queue = [](auto action) { ZMBaseThreadManager::QueueOnMainThread(std::move(action)); };
  const json::object* fields = parsed ? parsed->if_object() : nullptr;
  if (!fields) return;
  queue([text = engine::WriteJson(*parsed, engine::JsonLayout::Indented)]() mutable { Latest() = std::move(text); });

  const auto find = [&](std::string_view key) {
    const json::value* value = fields->if_contains(key);
    return value && !value->is_null() ? value : nullptr;
  };
  if (const json::value* game = find("gameData"); game && game->is_object()) {
    queue([fresh = ReadGameData(game->get_object())] {
      GameInformationData& known = ZMBase::Instance().RuntimeCoreData().gameInformationData;
      std::string customGameData = std::move(known.customGameData);
      known = fresh;
      engine::Preferences::SetText(ZMModulesDataServices::LastGameDataKey, engine::WriteRecord(fresh));
      known.customGameData = std::move(customGameData);
      ZMBaseEventAggregator::GetEvent<OnGameDataReceivedEvent>().Publish();
    });
  }
  for (const auto& [key, publish] : kModules) {
    if (const json::value* record = find(key)) queue([publish, text = engine::WriteJson(*record)] { publish(text); });
  }
  if (const json::value* custom = find("customGameData")) {
    queue([text = engine::WriteJson(*custom)] {
      ZMBase::Instance().RuntimeCoreData().gameInformationData.customGameData = text;
      Publish<OnCustomGameReceiveDataEvent>(text);
    });
  }
}

}  // namespace

const std::string& ZMModulesDataServices::LatestBackendData() { return Latest(); }

void ZMModulesDataServices::ParseAndSendToModules(const ZMBaseDataFetcherResponse& answer) {
  ZMBaseThreadManager::RunAsync([document = answer.document] {
    engine::Guarded(nullptr, [&] { Split(document.get()); });
    ZMBaseThreadManager::QueueOnMainThread([] { ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Publish(); });
  });
}

}  // namespace ZM::Base

ENGINE_RECORD(ZM::Base::GameInformationData)
