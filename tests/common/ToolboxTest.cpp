#include "common/collections/CommonCollections.h"
#include "common/collections/ListExtensions.h"
#include "common/collections/ObjectIdManager.h"
#include "common/collections/RandomList.h"
#include "common/math/DataStatistics.h"
#include "common/math/MathTools.h"
#include "common/text/DataHelpers.h"
#include "common/text/URLEncodedData.h"
#include "common/text/ZMBaseVersionChecker.h"
#include "common/timing/FakeProgress.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

namespace Inkleaf {
namespace {

using testing::ElementsAre;

TEST(Versions, CompareByNumber) {
  using ZM::Base::ZMBaseVersionChecker;
  struct Case {
    const char *current, *target;
    bool higher, equalOrHigher;
  };
  for (const Case& one : {Case{"1.10", "1.9", true, true},
                          {"3", "3.0.1", false, false},
                          {"3.0.1", "3", true, true},
                          {"1.0", "1.0.0", false, true},
                          {"1.02", "1.2", false, true},
                          {"1.0.0-beta", "1.0.0", false, false},
                          {"x", "x", false, true},
                          {"2..1", "2.0.0", false, false}}) {
    EXPECT_EQ(ZMBaseVersionChecker::IsVersionHigher(one.current, one.target), one.higher) << one.current;
    EXPECT_EQ(ZMBaseVersionChecker::IsVersionEqualOrHigher(one.current, one.target), one.equalOrHigher) << one.current;
  }
}

TEST(FakeProgress, IsQuickAtFirstAndNeverArrives) {
  FakeProgress progress(2, 0, 100);
  EXPECT_NEAR(progress.Advance(1), 64.6f, 0.1f);
  EXPECT_FLOAT_EQ(progress.Advance(9), 87.5f);
}

TEST(ObjectIdManager, FindsWhatWasEntered) {
  engine::World world;
  engine::SceneObject& snail = engine::SceneObject::Make("Snail");
  ObjectIdManager::Get().IdMapper["7"] = &snail;
  EXPECT_EQ(ObjectIdManager::Lookup("7"), &snail);
  EXPECT_EQ(ObjectIdManager::Lookup(""), nullptr);
  EXPECT_THROW(ObjectIdManager::Lookup("8"), std::out_of_range);
}

TEST(GUIDGenerator, GivesNoIdTwice) {
  engine::World world;
  EXPECT_NE(GUIDGenerator::GetUniqueID(), GUIDGenerator::GetUniqueID());
}

TEST(KeyWords, FollowTheirGrammar) {
  using Groups = std::vector<std::vector<std::string>>;
  const auto fruit = CommonUtils::ParseKeyWordData("苹果|apple，香蕉/banana,time3.5");
  EXPECT_EQ(fruit.groups, (Groups{{"苹果", "apple"}, {"香蕉", "banana"}}));
  EXPECT_EQ(fruit.minReadTime, 3.5f);
  EXPECT_EQ(CommonUtils::ParseKeyWordData("a, b,").groups, (Groups{{"a"}, {" b"}, {""}}));
  EXPECT_EQ(CommonUtils::ParseKeyWordData("").groups, (Groups{{""}}));
  const auto broken = CommonUtils::ParseKeyWordData("time2,time");
  EXPECT_TRUE(broken.groups.empty());
  EXPECT_EQ(broken.minReadTime, 0);
}

TEST(Chance, MovesEveryItemAndHonoursWeights) {
  engine::Random::Seed(5);
  std::set<std::vector<int>> orders;
  for (int i = 0; i < 100; ++i) orders.insert(MathTools::Shuffle(3));
  EXPECT_THAT(orders, ElementsAre(ElementsAre(1, 2, 0), ElementsAre(2, 0, 1)));

  std::map<int, int> drawn;
  for (int i = 0; i < 1000; ++i) ++drawn[MathTools::RandomWithWeight({1, 0, 3})];
  EXPECT_EQ(drawn[1], 0);
  EXPECT_NEAR(drawn[2], 750, 60);
  EXPECT_THAT(MathTools::ChooseFrom(std::vector{7, 8, 9}, 5), testing::UnorderedElementsAre(7, 8, 9));

  ZMCommon::RandomList<int> cards({1, 2, 3});
  for (int round = 0; round < 3; ++round) {
    EXPECT_EQ((std::set{cards.GetAny(), cards.GetAny(), cards.GetAny()}), (std::set{1, 2, 3}));
  }
  std::set<int> ends;
  for (int i = 0; i < 200; ++i) ends.insert(Mathf2::BetterRandomInt(2, 4));
  EXPECT_EQ(ends, (std::set{2, 3, 4}));
}

TEST(Lists, GoRoundAndAreCut) {
  std::vector<int> list{1, 2, 3};
  EXPECT_EQ(ZM::ListExtensions::NextCircularItem(list, 2), 1);
  EXPECT_EQ(ZM::ListExtensions::PreviousCircularItem(list, 0), 3);
  EXPECT_THAT(ZM::ListExtensions::GetRangeOrRemaining(list, 1, 9), ElementsAre(2, 3));
  EXPECT_EQ(ListExtensions::NextOf(list, 3), 0);
  EXPECT_EQ(Education::MathTools::Modulo(-7, 3), 2);
  EXPECT_EQ(Education::MathTools::Modulo(7, -3), -2);

  DataStatistics<float> window(5);
  for (int i = 1; i <= 6; ++i) window.Append(static_cast<float>(i));
  EXPECT_EQ(window.Average(), 4);
}

TEST(UrlText, LoadsWhatItWrites) {
  ZM::Deploy::Runtime::URLEncodedData data;
  data.Set("a", "1");
  data.Set("b", "x y&=小");
  ZM::Deploy::Runtime::URLEncodedData back;
  EXPECT_TRUE(back.Load(data.ToString()));
  EXPECT_EQ(back.ToDictionary(), data.ToDictionary());
  for (const char* broken : {"a=1&b", "=1", "", "a=1=2"}) {
    ZM::Deploy::Runtime::URLEncodedData none;
    EXPECT_FALSE(none.Load(broken)) << broken;
    EXPECT_TRUE(none.ToDictionary().empty());
  }
}

TEST(Colors, ComeFromHueAndBrightness) {
  EXPECT_EQ(HSBColorModel::FromAhsb(255, 0, 1, 0.5f), (engine::Color{1, 0, 0, 1}));
  EXPECT_EQ(HSBColorModel::FromAhsb(255, 120, 1, 0.5f), (engine::Color{0, 1, 0, 1}));
  EXPECT_EQ(HSBColorModel::FromAhsb(128, 200, 0, 0.5f).r, 127 / 255.f);
  EXPECT_THROW(HSBColorModel::FromAhsb(256, 0, 0, 0), std::out_of_range);
  EXPECT_EQ(MathTools::ToHex(0.5f), "7F");
}

}  // namespace
}  // namespace Inkleaf
