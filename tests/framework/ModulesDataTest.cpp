/*
 * Sends backend answers through ZMModulesDataServices and checks which event carries which part of
 * them to the modules. The fixture subscribes to each event with a readable name and writes what
 * it hears into one list, so a test compares the order and the contents at once. The events do not
 * come during the parsing but when the world settles, which Send takes care of.
 */
#include "framework/TestModules.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMModulesDataServices.h"
#include "framework/events/DataEvents.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::ElementsAre;

struct ModulesDataTest : testing::Test, engine::Owner {
  ModulesDataTest() {
    Hear<OnGameDataReceivedEvent>("game");
    Hear<OnUpdaterReceiveDataEvent>("updater");
    Hear<OnMyCenterDataReceivedEvent>("my center");
    Hear<OnCPReceiveDataEvent>("promotion");
    Hear<OnCP3ReceiveDataEvent>("promotion 3");
    Hear<OnAccountReceiveDataEvent>("account");
    Hear<OnWeChatReceiveDataEvent>("wechat");
    Hear<OnReferralReceiveDataEvent>("referral");
    Hear<OnHuaweiReceiveDataEvent>("huawei");
    Hear<OnParentsLockDataEvent>("parents' lock");
    Hear<OnCustomGameReceiveDataEvent>("custom");
    Hear<OnAllDataReceivedEvent>("all");
  }
  template <class TEventType>
  void Hear(std::string name) {
    // The fold adds a space and the value for each argument of the event: one with the value {} is
    // noted as "updater {}", one without values as "game" alone.
    ZMBaseEventAggregator::GetEvent<TEventType>().Subscribe(
        this, [this, name](const auto&... record) { heard.push_back((name + ... + (" " + record))); });
  }
  std::vector<std::string> Send(const std::string& answer) {
    heard.clear();
    ZMModulesDataServices::ParseAndSendToModules(ZMBaseDataFetcherResponse::Read(answer));
    // Guards the delay: a subscriber must not be called from within the parsing.
    EXPECT_THAT(heard, testing::IsEmpty());
    world.Settle();
    return heard;
  }
  const GameInformationData& Game() { return ZMBase::Instance().RuntimeCoreData().gameInformationData; }

  // Declared before the world, so the test's assets are there when it is made and outlive it.
  TestScenes scenes{"ZMStarter"};
  engine::World world;
  std::vector<std::string> heard;
};

TEST_F(ModulesDataTest, EachModuleGetsItsRecordInOrder) {
  // The answer names the records in the reverse of the expected order, which shows that the
  // service sets the order and not the JSON. Within a record the members stay as they were sent,
  // here z before a.
  EXPECT_THAT(
      Send(R"({"customGameData": {"a": 1}, "parentsLockData": [2], "huaweiData": "h", "referralData": 3,
                       "wechatData": {}, "accountData": {"z": 1, "a": 2}, "crosspromotion3Data": true,
                       "crosspromotionData": 4, "myCenterData": {}, "updaterData": {}, "gameData": {}, "code": 0})"),
      ElementsAre("game", "updater {}", "my center {}", "promotion 4", "promotion 3 true", R"(account {"z":1,"a":2})",
                  "wechat {}", "referral 3", R"(huawei "h")", "parents' lock [2]", R"(custom {"a":1})", "all"));
  EXPECT_EQ(Game().customGameData, R"({"a":1})");
  // The latest answer is kept in an indented form, unlike the compact text that the events carry.
  EXPECT_THAT(ZMModulesDataServices::LatestBackendData(), testing::HasSubstr("\"accountData\": {\n"));

  // A null record counts as absent and a gameData that is no object is not announced. The custom
  // data from the answer before is therefore kept.
  EXPECT_THAT(Send(R"({"code": 0, "accountData": null, "customGameData": null, "gameData": "?"})"), ElementsAre("all"));
  EXPECT_EQ(Game().customGameData, R"({"a":1})");
  // Even an unreadable answer ends with the final event, so those who wait for it are not left
  // waiting.
  EXPECT_THAT(Send("rubbish"), ElementsAre("all"));
}

TEST_F(ModulesDataTest, OneModulesErrorTakesNothingFromTheOthers) {
  // The last subscriber is called first, so this one throws before the fixture's own gets the
  // record, which must be heard all the same.
  ZMBaseEventAggregator::GetEvent<OnAccountReceiveDataEvent>().Subscribe(
      this, [](const std::string&) { throw std::runtime_error("not what I expected"); });
  EXPECT_THAT(Send(R"({"accountData": {}, "wechatData": {}})"), ElementsAre("account {}", "wechat {}", "all"));
}

TEST_F(ModulesDataTest, ReadsWhatIsSaidOfTheGame) {
  Send(R"({"gameData": {"countryCode": "cn", "region": "global", "storeURL": "https://a.b", "reviewMode": true,
                        "regionsEndpoints": [{"region": "China", "url": "https://c.d"}, 5, {"url": 6}]}})");
  EXPECT_EQ(Game().countryCode, ZMBaseCountryCode::CN);
  EXPECT_EQ(Game().region, ZMBaseRegion::Global);
  EXPECT_EQ(Game().storeURL, "https://a.b");
  EXPECT_TRUE(Game().reviewMode);
  // Of the three entries the bare 5 is dropped, while the object with a number as its url still
  // counts.
  ASSERT_EQ(Game().regionsEndpoints.size(), 2u);
  EXPECT_EQ(Game().regionsEndpoints[0].url, "https://c.d");

  // Both records follow a complete one, so they show that missing or unusable values go back to
  // their defaults and do not keep what was read before.
  for (const char* other : {R"({"gameData": {}})",
                            R"({"gameData": {"countryCode": 3, "region": "Mars", "regionsEndpoints": null,
                                             "storeURL": null, "reviewMode": "yes"}})"}) {
    Send(other);
    EXPECT_EQ(Game().countryCode, ZMBaseCountryCode::Unknown);
    EXPECT_EQ(Game().region, ZMBaseRegion::Unknown);
    EXPECT_EQ(Game().storeURL, "");
    EXPECT_FALSE(Game().reviewMode);
    EXPECT_TRUE(Game().regionsEndpoints.empty());
  }
}

}  // namespace
}  // namespace ZM::Base
