#include "content/cache/LKFileCache.h"
#include "engine/files/Files.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "support/LogLines.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>

namespace LK::Core {
namespace {

using engine::Files;
using engine::World;
using testing::AnyOf;
using testing::HasSubstr;
using testing::Not;
using Bytes = LKFileCache::Bytes;
constexpr auto kAudio = LKFileType::Audio;

LKFileCache& CacheOnDay(double day) {
  engine::WallClock::Set(std::chrono::system_clock::from_time_t(1'800'000'000 + static_cast<int>(day * 86400)));
  return LKFileCache::Instance();
}

std::optional<Bytes> Read(const char* name) {
  std::optional<Bytes> read;
  LKFileCache& cache = LKFileCache::Instance();
  cache.ReadFileFromCache(kAudio, name, Bind(&cache, [&](const std::optional<Bytes>& bytes) { read = bytes; }));
  World::Get().Settle();
  return read;
}

TEST(FileCacheTest, AFileStaysThirtyDaysAfterItsLastUse) {
  {
    World world;
    for (const char* name : {"day/used", "unused"}) CacheOnDay(0).CacheFile(kAudio, name, Bytes{1, 2});
  }
  {
    World world;
    EXPECT_TRUE(CacheOnDay(29).HasFileCache(kAudio, "unused"));
    EXPECT_EQ(Read("day/used"), (Bytes{1, 2}));
  }
  World world;
  EXPECT_TRUE(CacheOnDay(30.5).HasFileCache(kAudio, "day/used"));
  EXPECT_FALSE(LKFileCache::Instance().HasFileCache(kAudio, "unused"));
  EXPECT_FALSE(std::filesystem::exists(Files::DataFolder() / "Cache/Audio/unused.lkc"));
}

TEST(FileCacheTest, TheLogNamesNoChild) {
  LogLines log;
  for (const double day : {0, 31}) {
    World world;
    CacheOnDay(day).CacheFile(kAudio, "7_apple", Bytes{1});
    LKFileCache::Instance().ReadAudioFromCache("7_apple", {});
    world.Settle();
    LKFileCache::Instance().CacheFile(kAudio, "7_pear", Bytes{1});
  }
  for (const std::string& line : log.Take()) {
    EXPECT_THAT(line, Not(AnyOf(HasSubstr("7_"), HasSubstr(Files::DataFolder().string()))));
  }
}

TEST(FileCacheTest, ADeletedChildsRecordingsGoEvenAfterACrash) {
  {
    World world;
    for (const char* name : {"7_apple", "71_apple"}) CacheOnDay(0).CacheFile(kAudio, name, Bytes{1});
  }
  Files::Delete(LKFileCache::GetCacheRegistryPath());  // a crash leaves it as it was
  const auto apple = LKFileCache::GetCacheFilePath(kAudio, "7_apple");
  const std::filesystem::path halfWritten = apple.string() + ".aB3xYz";
  std::filesystem::copy(apple, halfWritten);
  World world;
  CacheOnDay(1).ForgetAll(kAudio, "7_");
  EXPECT_FALSE(std::filesystem::exists(apple));
  EXPECT_FALSE(std::filesystem::exists(halfWritten));
  EXPECT_TRUE(LKFileCache::Instance().HasFileCache(kAudio, "71_apple"));
}

TEST(FileCacheTest, WhatIsLostOrNoSoundIsNoLongerCached) {
  World world;
  LKFileCache& cache = LKFileCache::Instance();
  Files::Delete(*cache.CacheFile(kAudio, "lost", Bytes{1}));
  EXPECT_FALSE(Read("lost"));
  EXPECT_FALSE(cache.HasFileCache(kAudio, "lost"));

  cache.CacheFile(kAudio, "noise", Bytes{1});
  cache.ReadAudioFromCache("noise", {});
  world.Settle();
  EXPECT_FALSE(cache.HasFileCache(kAudio, "noise"));

  std::shared_ptr<engine::AudioClip> heard;
  EXPECT_FALSE(cache.HasVoiceRecordingCache("L03W00C1", "T01", "E00"));
  cache.CacheVoiceRecording("L03W00C1", "T01", "E00", Files::ReadBytes("assets/sounds/bell.ogg").value());
  cache.ReadVoiceRecordingFromCache("L03W00C1", "T01", "E00", Bind(&cache, [&](const auto& clip) { heard = clip; }));
  world.Settle();
  EXPECT_TRUE(heard && cache.HasVoiceRecordingCache("L03W00C1", "T01", "E00"));
}

TEST(FileCacheTest, NeitherANameNorTheRegistryLeadsOutOfTheCache) {
  World world;
  const auto outside = Files::DataFolder() / "mine.lkc";
  WriteFile(outside, std::string_view("mine"));
  WriteFile(LKFileCache::GetCacheRegistryPath(),
            R"({"registryKeys": [")" + outside.string() + R"("], "registryValues": [1]})");
  EXPECT_EQ(LKFileCache::Instance().CacheFile(kAudio, "../../mine", Bytes{1}), std::filesystem::path());
  EXPECT_EQ(Files::ReadText(outside), "mine");
}

}  // namespace
}  // namespace LK::Core
