#include "engine/sound/Microphone.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Microphone, RecordsItsStandInByTheClock) {
  const TestFile spoken("spoken.wav"), saved("saved.wav");
  WriteSound(spoken.path, 1.5, [](double second) { return second < 1 ? 0 : Stairs(second + 4); }, 44100, 2);

  Microphone microphone(false);
  microphone.SetStandIn(AudioClip::FromFile(spoken.path));
  microphone.Start(1.7);
  for (int frame = 0; frame < 30; ++frame) microphone.Step(1 / 60.);
  EXPECT_EQ(microphone.Level(), 0);
  for (int frame = 0; frame < 40; ++frame) microphone.Step(1 / 60.);
  EXPECT_GT(microphone.Level(), 70);
  EXPECT_TRUE(microphone.IsRecording());
  microphone.Step(1);
  EXPECT_FALSE(microphone.IsRecording()) << "its time is up";
  EXPECT_DOUBLE_EQ(microphone.Length(), 1.7);

  microphone.Save(saved.path);
  const auto clip = AudioClip::FromFile(saved.path);
  EXPECT_EQ(clip->Rate(), Microphone::kRate);
  EXPECT_DOUBLE_EQ(clip->Length(), 1.7);
  EXPECT_LT(Peak(*clip, 0, 0.99), 0.01);
  EXPECT_NEAR(Peak(*clip, 1.1, 1.4), 0.6, 0.05);
  EXPECT_EQ(Peak(*clip, 1.51, 1.7), 0);
}

}  // namespace
}  // namespace engine
