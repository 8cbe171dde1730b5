#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "framework/cache/ZMBaseCacher.h"
#include "support/WriteFile.h"

#include <gtest/gtest.h>

namespace ZM::Base::Caching {
namespace {

namespace fs = std::filesystem;
using namespace std::chrono_literals;
using engine::WallClock;
using engine::World;

const ZMBaseCacher::Bytes kPicture{1, 0, 255};
const WallClock::Moment kToday = std::chrono::sys_days(2026y / 3 / 1) + 123ms;

ZMBaseCacher& Cache() { return ZMBaseCacher::Instance(); }

TEST(Cache, GivesBackWhatWasWrittenUnderEitherSpelling) {
  World world;
  EXPECT_FALSE(Cache().ReadFromCache("ZMWeChat", "a b"));
  ASSERT_TRUE(Cache().WriteToCache("ZMWeChat", "a%20b", kPicture));
  EXPECT_TRUE(fs::exists(engine::Files::DataFolder() / "ZMBaseCacher/ZMWeChat/a b.zmc"));

  engine::Owner asker;
  std::optional<ZMBaseCacher::Bytes> read;
  ASSERT_TRUE(Cache().ReadFromCache("ZMWeChat", "a b", Bind(&asker, [&](const auto& bytes) { read = bytes; })));
  world.Run(0.1);
  EXPECT_EQ(read, kPicture);

  Cache().WriteToCache("ZMMyCenter", "icon", kPicture);
  Cache().ClearCache("ZMWeChat");
  EXPECT_FALSE(Cache().IsCached("ZMWeChat", "a b"));
  EXPECT_EQ(Cache().ReadFromCacheNonAsync("ZMMyCenter", "icon"), kPicture);
}

TEST(Cache, ToolsMayDeleteItWhileNoApplicationRuns) {
  {
    World world;
    for (const char* key : {"ZMWeChat", "ZMMyCenter", "Old"}) Cache().WriteToCache(key, "icon", kPicture);
    engine::log::SetEcho(false);
    EXPECT_FALSE(ZMBaseCacher::DeleteAllCache());
    engine::log::SetEcho(true);
    EXPECT_TRUE(Cache().IsCached("Old", "icon"));
  }
  EXPECT_TRUE(ZMBaseCacher::DeleteCacheForKey("Old"));
  EXPECT_FALSE(fs::exists(ZMBaseCacher::GetCachePath("Old")));
  EXPECT_TRUE(fs::exists(ZMBaseCacher::GetCachePath("ZMWeChat")));
  EXPECT_FALSE(ZMBaseCacher::DeleteCacheForKey(".."));
  EXPECT_TRUE(ZMBaseCacher::DeleteAllCache());
  EXPECT_FALSE(fs::exists(ZMBaseCacher::GetCacheRootPath()));
}

TEST(Cache, NoNameLeavesItsFolder) {
  World world;
  const std::pair<std::string, std::string> bad[] = {{"ZMWeChat", "..%2F..%2Fout"}, {"..", "out"}, {"a/b", "out"},
                                                     {"ZMWeChat", "out%00"},        {"", "out"},   {"ZMWeChat", ""}};
  for (const auto& [key, name] : bad) {
    EXPECT_FALSE(Cache().WriteToCache(key, name, kPicture)) << key << " " << name;
    EXPECT_FALSE(Cache().RemoveFileFromCache(key, name)) << key << " " << name;
  }
}

TEST(Cache, KeepsNoPictureWithoutItsEnd) {
  World world;
  const auto bytes = [](std::string_view text) { return ZMBaseCacher::Bytes(text.begin(), text.end()); };
  const std::string preview = "\xFF\xD8 preview \xFF\xDA \xFF\xD9";
  struct Case {
    std::string begin, end;
  };
  for (const auto& [begin, end] : {Case{"\x89PNG IDAT", "IEND\xAE\x42\x60\x82\n"},
                                   {"\xFF\xD8 \xFF\xDA scan", "\xFF\xD9\n"},
                                   {"\xFF\xD8" + preview + "\xFF\xDA scan", "\xFF\xD9"}}) {
    EXPECT_FALSE(Cache().WriteToCache("Key", "picture", bytes(begin)));
    EXPECT_TRUE(Cache().WriteToCache("Key", "picture", bytes(begin + end)));
  }
}

TEST(Cache, AStartDropsWhatWasNotUsedForTwoWeeksAndAdoptsStrays) {
  {
    World world;
    WallClock::Set(kToday);
    Cache().WriteToCache("Old", "one", kPicture);
    for (const char* name : {"read", "c%2B%2B"}) Cache().WriteToCache("Used", name, kPicture);
    WallClock::Set(kToday + 2s);
    Cache().ReadFromCache("Used", "read");
    Cache().ReadFromCache("Used", "c%2B%2B");
    world.Run(0.1);
  }
  WriteFile(ZMBaseCacher::GetCacheFilePath("Used", "stray"), kPicture);
  World world;
  WallClock::Set(kToday + std::chrono::days(14) + 1s);
  for (const char* name : {"read", "c%2B%2B", "stray"}) EXPECT_TRUE(Cache().IsCached("Used", name)) << name;
  EXPECT_FALSE(fs::exists(ZMBaseCacher::GetCachePath("Old")));
}

TEST(Cache, ABrokenRegistryLosesNoFile) {
  World world;
  WriteFile(ZMBaseCacher::GetCacheFilePath("Key", "name"), kPicture);
  engine::Preferences::SetText(ZMBaseCacherRegistry::PrefsKey, R"({"Key": {"name": "yesterday"}})");
  EXPECT_TRUE(Cache().IsCached("Key", "name"));
}

}  // namespace
}  // namespace ZM::Base::Caching
