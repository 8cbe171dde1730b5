/*
 * Covers small helpers of the framework, each in a test of its own: addresses by region, the
 * shared list of installed applications, cloning, hashes and the parsing of truth values. Those
 * that need the framework or its managers create a world first, while the others are plain calls
 * compared with fixed results.
 */
#include "common/log/ZMLogger.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/platform/ZMBaseAppGroupManager.h"
#include "framework/utilities/ZMBaseBoolConverter.h"
#include "framework/utilities/ZMBaseCloneHelper.h"
#include "framework/utilities/ZMBaseCryptoHelper.h"
#include "framework/utilities/ZMBaseUIS.h"
#include "support/LogLines.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::Contains;
using testing::HasSubstr;

TEST(RegionalAddresses, ComeFromTheBackendsData) {
  engine::World world;
  // A reference to the live data, so the assignments below change what ZMBaseUIS sees.
  GameInformationData& game = ZMBase::Instance().RuntimeCoreData().gameInformationData;
  ZMLogger::Enable<GameInformationData>();  // test mode has silenced it
  LogLines log;
  game.region = ZMBaseRegion::China;
  // Without any endpoints the result is nullopt and a line is logged. With a list that merely
  // lacks the region it is an empty string.
  EXPECT_EQ(ZMBaseUIS::GetRegionBasedUrl(), std::nullopt);
  EXPECT_THAT(log.Take(), Contains(HasSubstr("No regionsEndpoints data!!")));

  // The lower-case entry comes first to show that names are matched with regard to case.
  game.regionsEndpoints = {{"china", "wrong"}, {"China", "right"}};
  EXPECT_EQ(ZMBaseUIS::GetRegionBasedUrl(), "right");
  EXPECT_EQ(ZMBaseUIS::GetForcedRegionUrl(ZMBaseRegion::Global), "");
  game.region = ZMBaseRegion::Unknown;
  EXPECT_EQ(ZMBaseUIS::GetRegionBasedUrl(), "");
  EXPECT_EQ(ZMBaseUIS::GetUrlBasedOnAccountType(), "");  // nobody is signed in
}

TEST(AppGroup, KeepsTheApplicationsThatAreStillThere) {
  engine::World world;
  const auto folder = engine::Files::DataFolder() / "group";
  // One path doesn't exist and the other always does, so only "there" may survive.
  WriteFile(folder / ZMBaseAppGroupManager::JSONFileName,
            R"({"appDatas": [{"bundleID": "gone", "dataPath": "/no/such"}, {"bundleID": "there", "dataPath": "/"}]})");
  ZMBaseAppGroupManager& group = ZMBaseAppGroupManager::Instance();
  group.sharedFolderPath = folder;
  group.Initialize();
  EXPECT_TRUE(group.GetInstalledAppsList().empty()) << "Android knows no groups";
  engine::Application::SetPlatform(engine::RunPlatform::IOS);
  std::filesystem::create_directories(engine::Files::DataFolder());
  // The second round starts from what the first one left and shows that the application doesn't
  // list itself twice.
  for (int start = 0; start < 2; ++start) {
    group.Initialize();
    EXPECT_THAT(group.GetInstalledAppsList(), testing::ElementsAre("there", engine::Application::BundleIdentifier()));
  }
  // The platform is set by a static call, so it is put back for the tests that follow.
  engine::Application::SetPlatform(engine::RunPlatform::Android);
}

TEST(CloneHelper, SharesNothingWithTheSource) {
  ZMBaseRuntimeCoreData data;
  data.gameInformationData.regionsEndpoints = {{"China", "https://china.example"}};
  const auto copy = ZMBaseCloneHelper::CloneByXmlSerialization(data);
  // Emptying the source's list would show in the copy if the two shared it.
  data.gameInformationData.regionsEndpoints.clear();
  EXPECT_EQ(copy.gameInformationData.regionsEndpoints.at(0).url, "https://china.example");
}

TEST(CryptoHelper, WritesWhatOthersCompute) {
  EXPECT_EQ(ZMBaseCryptoHelper::MD5Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
  // The message comes first and the key second; both hashes are written as lower-case hex digits.
  EXPECT_EQ(ZMBaseCryptoHelper::HMACSHA1Text("The quick brown fox jumps over the lazy dog", "key"),
            "de7c9b85b8b78aa6bc8a7a36f70a90701c9db4d9");
}

TEST(BoolConverter, TakesWordsLettersAndDigits) {
  EXPECT_TRUE(ZMBaseBoolConverter::ToBoolean("TRUE"));
  EXPECT_FALSE(ZMBaseBoolConverter::ToBoolean(""));
  // Unknown words throw, whereas empty text counts as false.
  EXPECT_THROW(ZMBaseBoolConverter::ToBoolean("yes"), std::invalid_argument);
}

}  // namespace
}  // namespace ZM::Base
