#include "common/log/ZMLogger.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/utilities/ZMBaseBoolConverter.h"
#include "framework/utilities/ZMBaseCloneHelper.h"
#include "framework/utilities/ZMBaseCryptoHelper.h"
#include "framework/utilities/ZMBaseUIS.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::Contains;
using testing::HasSubstr;

TEST(RegionalAddresses, ComeFromTheBackendsData) {
  engine::World world;
  GameInformationData& game = ZMBase::Instance().RuntimeCoreData().gameInformationData;
  ZMLogger::Enable<GameInformationData>();  // test mode has silenced it
  LogLines log;
  game.region = ZMBaseRegion::China;
  EXPECT_EQ(ZMBaseUIS::GetRegionBasedUrl(), std::nullopt);
  EXPECT_THAT(log.Take(), Contains(HasSubstr("No regionsEndpoints data!!")));

  game.regionsEndpoints = {{"china", "wrong"}, {"China", "right"}};
  EXPECT_EQ(ZMBaseUIS::GetRegionBasedUrl(), "right");
  EXPECT_EQ(ZMBaseUIS::GetForcedRegionUrl(ZMBaseRegion::Global), "");
  game.region = ZMBaseRegion::Unknown;
  EXPECT_EQ(ZMBaseUIS::GetRegionBasedUrl(), "");
  EXPECT_EQ(ZMBaseUIS::GetUrlBasedOnAccountType(), "");  // nobody is signed in
}

TEST(CloneHelper, SharesNothingWithTheSource) {
  ZMBaseRuntimeCoreData data;
  data.gameInformationData.regionsEndpoints = {{"China", "https://china.example"}};
  const auto copy = ZMBaseCloneHelper::CloneByXmlSerialization(data);
  data.gameInformationData.regionsEndpoints.clear();
  EXPECT_EQ(copy.gameInformationData.regionsEndpoints.at(0).url, "https://china.example");
}

TEST(CryptoHelper, WritesWhatOthersCompute) {
  EXPECT_EQ(ZMBaseCryptoHelper::MD5Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(ZMBaseCryptoHelper::HMACSHA1Text("The quick brown fox jumps over the lazy dog", "key"),
            "de7c9b85b8b78aa6bc8a7a36f70a90701c9db4d9");
}

TEST(BoolConverter, TakesWordsLettersAndDigits) {
  EXPECT_TRUE(ZMBaseBoolConverter::ToBoolean("TRUE"));
  EXPECT_FALSE(ZMBaseBoolConverter::ToBoolean(""));
  EXPECT_THROW(ZMBaseBoolConverter::ToBoolean("yes"), std::invalid_argument);
}

}  // namespace
}  // namespace ZM::Base
