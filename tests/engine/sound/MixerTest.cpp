#include "engine/sound/Mixer.h"
#include "engine/sound/Speaker.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

constexpr double kFrame = 1 / 60.;

struct VoiceTest : testing::Test {
  static void SetUpTestSuite() {
    const TestFile file("voice.wav");
    WriteSound(file.path, 4, Stairs);
    stairs = AudioClip::FromBytes("stairs", ReadBytes(file.path));
  }
  static void TearDownTestSuite() { stairs.reset(); }
  static inline std::shared_ptr<const AudioClip> stairs;
};

TEST_F(VoiceTest, PlaysByTheClockUntilItsEnd) {
  Mixer mixer;
  Voice voice(mixer);
  voice.Play();
  EXPECT_FALSE(voice.IsPlaying()) << "there is no clip";

  voice.SetClip(stairs);
  voice.Play();
  EXPECT_TRUE(voice.IsPlaying()) << "in the same frame";
  voice.SetMute(true);
  mixer.Step(1);
  voice.SetMute(false);
  voice.SetVolume(0);
  mixer.Step(1);
  EXPECT_TRUE(voice.IsPlaying());
  EXPECT_DOUBLE_EQ(voice.Time(), 2) << "an unheard voice goes on";
  voice.SetPitch(2);
  mixer.Step(0.5);
  EXPECT_DOUBLE_EQ(voice.Time(), 3);
  voice.Pause();
  mixer.Step(9);
  EXPECT_TRUE(voice.IsPlaying());
  voice.Resume();
  mixer.Step(0.5);
  EXPECT_FALSE(voice.IsPlaying());

  voice.SetVolume(1);
  voice.SetLoop(true);
  EXPECT_FALSE(voice.IsPlaying()) << "an ended voice stays ended";
  voice.SetTime(1);
  voice.Play();
  EXPECT_DOUBLE_EQ(voice.Time(), 1);
  mixer.Step(6);
  EXPECT_DOUBLE_EQ(voice.Time(), 1) << "12 s on in a loop of 4 s";
  voice.SetLoop(false);
  mixer.Step(1.5);
  EXPECT_FALSE(voice.IsPlaying());
}

/// What a run sounds like, recorded.
struct HeardTest : VoiceTest {
  TestFile file{"heard.wav"};
  std::unique_ptr<Mixer> mixer = std::make_unique<Mixer>();

  HeardTest() { mixer->SetSpeaker(Speaker::IntoFile(file.path)); }

  void Run(double seconds) {
    for (int frames = static_cast<int>(seconds / kFrame + 0.5); frames > 0; --frames) {
      mixer->Present();
      mixer->Step(kFrame);
    }
  }
  std::shared_ptr<const AudioClip> Recording() {
    mixer.reset();
    return AudioClip::FromFile(file.path);
  }
};

TEST_F(HeardTest, AVoiceIsHeardWhereTheClockHasIt) {
  {
    Voice voice(*mixer);
    voice.SetClip(stairs);
    Run(1);
    voice.Play();
    Run(1);  // from 1 s to 2 s: the first step of the stairs
    voice.SetMute(true);
    Run(1);
    voice.SetMute(false);
    Run(1);  // the third
    voice.SetTime(0.5);
    voice.SetPitch(2);
    voice.SetLoop(true);
    Run(1.5);  // 0.5 to 3.5
    voice.SetVolume(0.5);
    Run(0.5);  // through the end into the next round
    voice.Stop();
    Run(0.5);
  }
  const auto heard = Recording();
  EXPECT_NEAR(heard->Length(), 6.5, 0.001);
  const struct {
    double from, to;
    float peak;
  } steps[] = {{0, 0.99, 0},     {1.05, 1.95, 0.1}, {2.05, 2.95, 0}, {3.05, 3.95, 0.3},
               {4.05, 4.2, 0.1}, {4.3, 4.7, 0.2},   {4.8, 5.2, 0.3}, {5.3, 5.45, 0.4},
               {5.55, 5.7, 0.2}, {5.8, 5.95, 0.05}, {6.05, 6.5, 0}};
  const float loud = Peak(*heard, 1.05, 1.95) / 0.1f;
  EXPECT_GT(loud, 0.5);
  for (const auto& [from, to, peak] : steps) EXPECT_NEAR(Peak(*heard, from, to) / loud, peak, 0.01) << "from " << from;
}

TEST_F(HeardTest, TheLoudestOfTooManyAreHeardAndTheirPlaceTells) {
  std::vector<std::unique_ptr<Voice>> voices;
  const auto play = [&](float volume, glm::vec2 place, float reach) {
    auto& voice = *voices.emplace_back(std::make_unique<Voice>(*mixer));
    voice.SetClip(stairs);
    voice.SetVolume(volume);
    voice.SetPosition(place);
    voice.SetReach(reach);
    voice.Play();
  };
  play(1, {5, 0}, 10);
  for (int i = 0; i < 200; ++i) play(0.001f, {}, 0);
  play(1, {50, 0}, 10);  // out of reach
  Run(0.5);
  voices.clear();
  Run(0.1);
  const auto heard = Recording();
  EXPECT_GT(Peak(*heard, 0.1, 0.4, 1), 0.03) << "the loud one is among the chosen";
  EXPECT_GT(Peak(*heard, 0.1, 0.4, 1), 1.5 * Peak(*heard, 0.1, 0.4, 0)) << "it stands on the right";
  EXPECT_LT(Peak(*heard, 0.1, 0.4, 1), 0.07);
  EXPECT_EQ(Peak(*heard, 0.55, 0.6), 0) << "a voice that is gone is silent";
}

TEST_F(HeardTest, AllElseIsQuieterUnderSpeech) {
  {
    Voice music(*mixer), word(*mixer);
    for (Voice* voice : {&music, &word}) voice->SetClip(stairs);
    music.SetTime(2);
    music.SetPitch(0.1f);  // it stays on its third step
    music.Play();
    Run(0.5);
    word.SetSpoken(true);
    word.SetVolume(0.001f);
    word.Play();
    Run(0.5);
    word.Stop();
    Run(1.5);
  }
  const auto heard = Recording();
  const float alone = Peak(*heard, 0.1, 0.45);
  EXPECT_LT(Peak(*heard, 0.55, 0.95), 0.5 * alone);
  EXPECT_NEAR(Peak(*heard, 2, 2.4), alone, 0.01);
}

}  // namespace
}  // namespace engine
