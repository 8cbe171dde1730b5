#include "content/settings/ZMGameStoreDataBroadcaster.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

/// What listeners hear in a run in which this record comes, twice.
std::string Heard(const std::string& record, const std::string& version = "1") {
  engine::World world;
  ZM::Base::ZMBase::Instance().RuntimeCoreData().gameStoreDataBroadcasterInformationData.gameStoreDataAPIVersion =
      version;
  ZMGameStoreDataBroadcaster module;
  module.Initialize();
  std::string heard;
  ZMGameStoreDataBroadcaster::OnStoreDataReceived().Add(
      &module, [&heard](const LKGameStoreData* data) { heard += data ? data->faqUrl + "." : "none"; });
  for (int i = 0; i < 2; ++i) {
    ZM::Base::ZMBaseEventAggregator::GetEvent<ZM::Base::OnGameStoreDataBroadcasterReceiveDataEvent>().Publish(record);
  }
  const auto kept = ZMGameStoreDataBroadcaster::GetCachedGameStoreData();
  return heard + " / " + (kept ? kept->faqUrl : "nothing");
}

TEST(GameStoreData, TheLastGoodRecordIsKeptUntilAnotherKindIsAskedFor) {
  EXPECT_EQ(Heard("?"), "none / nothing");
  EXPECT_EQ(Heard(R"({"cmsDataVersion": "3", "gameStoreData": {"faqUrl": "help", "later": 1}})"), "help. / help");
  EXPECT_EQ(Heard("[]"), "none / help");
  EXPECT_EQ(Heard("[]", "2"), "none / nothing");
}

}  // namespace
}  // namespace Inkleaf
