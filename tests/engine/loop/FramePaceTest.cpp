#include "engine/loop/FramePace.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(FramePaceTest, GivesAsManyFramesAsAreWorthIt) {
  const struct {
    const char* what;
    FramePace::Frame frame;
    int rate;
  } cases[] = {
      {"clouds on a quick machine", {.work = 0.001, .drawn = true}, 60},
      {"without a graphics card", {.work = 0.001, .drawn = true, .byProcessor = true}, 30},
      {"clouds on a slow one", {.work = 0.008, .drawn = true}, 30},
      {"it stays so when that is a little easier", {.work = 0.0035, .drawn = true}, 30},
      {"a finger on it", {.work = 0.008, .touched = true, .drawn = true}, 60},
      {"a still page", {}, 15},
      {"clouds that nobody sees", {.drawn = true, .unattended = true}, 15},
      {"a film that nobody touches", {.drawn = true, .sounds = true, .unattended = true}, 60},
      {"that waits for a request", {.waits = true}, 60},
      {"that sounds", {.sounds = true}, 60},
  };
  FramePace pace;
  for (auto [what, frame, rate] : cases) {
    frame.seconds = 1.0 / 60;
    for (int i = 0; i < 90; ++i) pace.After(frame, 60);
    EXPECT_EQ(pace.After(frame, 60), rate) << what;
  }
}

}  // namespace
