#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/WorldMixer.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <thread>

namespace engine {
namespace {

struct AudioSourceTest : testing::Test {
  World world;
  std::filesystem::path assets = testing::TempDir() + "sounds-of-" + std::to_string(getpid());

  AudioSourceTest() {
    RegisterAllClasses();
    std::filesystem::create_directories(assets / "sounds");
    WriteSound(assets / "sounds/stairs.ogg", 2, Stairs);
    Resources::AddFolder(assets);
  }
  ~AudioSourceTest() override {
    Resources::RemoveFolder(assets);
    std::filesystem::remove_all(assets);
  }
  static AudioSource& Make(std::string_view json) { return Template::Parse(json, "bird")->Make().Need<AudioSource>(); }
};

TEST_F(AudioSourceTest, PlaysInStepWithTheFrames) {
  AudioSource& bird = Make(R"({ "AudioSource": { "clip": "stairs", "playOnStart": true } })");
  EXPECT_TRUE(bird.IsPlaying());
  EXPECT_DOUBLE_EQ(bird.Length(), 2);
  bird.mute = true;
  world.Run(1);
  Time::SetScale(0.1f);
  world.Run(0.5);
  EXPECT_NEAR(bird.PlaybackTime(), 1.5, 1e-4) << "slow motion slows no sound";
  EXPECT_TRUE(bird.IsPlaying());
  world.Run(0.51);
  EXPECT_FALSE(bird.IsPlaying());

  bird.loop = true;
  bird.Play();
  world.Run(3);
  EXPECT_TRUE(bird.IsPlaying());
  bird.clip = nullptr;
  EXPECT_FALSE(bird.IsPlaying());
}

TEST_F(AudioSourceTest, KeepsUpWithWhatIsHeardThroughALongFrame) {
  constexpr const char* kSlow = R"({ "AudioSource": { "clip": "stairs", "playOnStart": true, "pitch": 0.001 } })";
  world.SetLive(true);
  AudioSource& early = Make(kSlow);
  world.Frame(0.01);
  AudioSource* late = nullptr;
  early.CallAfter(0, Bind(&early, [&] {
                    std::this_thread::sleep_for(std::chrono::milliseconds(50));
                    late = &Make(kSlow);
                  }));
  world.Frame(0.01);
  EXPECT_GE(early.PlaybackTime(), 0.05 * 0.001);
  EXPECT_NEAR(late->PlaybackTime(), 0, 1e-9) << "it is heard only from the end of that frame";
}

TEST_F(AudioSourceTest, IsHeardOnlyWhileItsObjectIsActive) {
  const TestFile file("scene.wav");
  auto& mixer = world.Part<WorldMixer>();
  mixer.SetSpeaker(Speaker::IntoFile(file.path));
  AudioSource& bird = Make(R"({ "active": false, "AudioSource": { "clip": "stairs", "reach": 10 } })");
  bird.Play();
  EXPECT_FALSE(bird.IsPlaying());
  bird.Object().SetActive(true);
  bird.Play();
  world.Run(0.5);
  bird.Object().transform.SetPosition({20, 0, 0});
  world.Run(0.5);
  bird.reach = 0;
  world.Run(0.5);
  bird.volume = 0.25f;
  bird.SetPlaybackTime(1);
  world.Run(0.5);
  bird.Object().SetActive(false);
  EXPECT_FALSE(bird.IsPlaying());
  world.Run(0.5);
  mixer.SetSpeaker(nullptr);

  const auto heard = AudioClip::FromFile(file.path);
  EXPECT_GT(Peak(*heard, 0.1, 0.45), 0.05);
  EXPECT_EQ(Peak(*heard, 0.6, 1), 0) << "far away";
  EXPECT_GT(Peak(*heard, 1.1, 1.45), 0.1) << "its second step";
  EXPECT_NEAR(Peak(*heard, 1.6, 1.95) / Peak(*heard, 1.1, 1.45), 0.25, 0.03) << "the same, turned down";
  EXPECT_EQ(Peak(*heard, 2.1, 2.5), 0);
}

TEST_F(AudioSourceTest, ARecordingIsAsLoudAfterALineAsAlone) {
  const std::string line = "teacher: 你好[nǐ hǎo]";
  std::filesystem::create_directories(assets / "sounds/said");
  WriteSound(assets / ("sounds/" + SpokenLine::FileOf(line) + ".ogg"), 1, Stairs);
  const TestFile file("recording.wav");
  auto& mixer = world.Part<WorldMixer>();
  mixer.SetSpeaker(Speaker::IntoFile(file.path));
  AudioSource& child = Make(R"({ "AudioSource": {} })");
  child.clip = AudioClip::FromFile(assets / "sounds/stairs.ogg");
  AudioSource& teacher = Make(R"({ "AudioSource": { "clip": ")" + line + R"(" } })");
  child.Play();
  world.Run(0.5);
  child.Stop();
  teacher.Play();
  world.Run(0.5);
  teacher.Stop();
  child.Play();
  world.Run(0.5);
  mixer.SetSpeaker(nullptr);

  const auto heard = AudioClip::FromFile(file.path);
  EXPECT_GT(Peak(*heard, 0.1, 0.3), 0.05);
  EXPECT_NEAR(Peak(*heard, 1.1, 1.3) / Peak(*heard, 0.1, 0.3), 1, 0.05);
}

}  // namespace
}  // namespace engine
