#include "engine/run/WallClock.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(WallClockTest, FollowsTheSystemThroughASleepUnlessItIsSet) {
  World world;
  const auto minutesAhead = [] {
    return (WallClock::Now() - std::chrono::system_clock::now()) / std::chrono::minutes(1);
  };
  WallClock::FollowSystem();
  EXPECT_EQ(minutesAhead(), 0);
  world.Run(3600, 10);  // as far apart as after a sleep
  EXPECT_EQ(minutesAhead(), 0);

  WallClock::Set(WallClock::Now());
  world.Run(3600, 10);
  EXPECT_EQ(minutesAhead(), 59);
}

}  // namespace
