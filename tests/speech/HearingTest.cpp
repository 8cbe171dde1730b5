#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Microphone.h"
#include "speech/hearing/SyllableSounds.h"
#include "speech/hearing/VoiceJudge.h"
#include "speech/recording/VoiceRecorder.h"
#include "support/ShippedAssets.h"

#include <gtest/gtest.h>

#include <fstream>

using namespace ZM::RuvoVoice;

namespace {

/// A spoken line as a microphone would bring it.
std::vector<float> Recorded(const std::string& line) {
  const engine::Asset<engine::AudioClip> clip = engine::Resources::Load<engine::AudioClip>(line);
  engine::Microphone microphone(false);
  microphone.SetStandIn(clip.Share());
  microphone.Start(clip->Length() - engine::SpokenLine::kBreath + 0.5);
  while (microphone.IsRecording()) microphone.Step(0.1);
  return microphone.TakeSamples();
}

// The network has learnt from these very voices, so this shows that it is wired up, not how good it is.
TEST(Hearing, KnowsTheCoursesLinesFromOtherWords) {
  const engine::World world;
  const ShippedAssets assets;
  engine::Resources::AddFolder("content/L03W00");
  const auto net = SoundNet::Read("assets/data/ear.weights");
  ASSERT_TRUE(net);
  SpeechMatcher flower;
  flower.Hear(*net, Recorded("teacher: 花[huā]"));
  EXPECT_GT(flower.Find(SoundsOfPinyin("huā")), 50);
  EXPECT_LT(flower.Find(SoundsOfPinyin("yú")), 50);
  EXPECT_LT(flower.Find(SoundsOfPinyin("píng guǒ")), 50);
  SpeechMatcher hello;
  hello.Hear(*net, Recorded("teacher: 你好[nǐ hǎo]"));
  EXPECT_GT(hello.Find(SoundsOfPinyin("nǐ hǎo")), 50);
  EXPECT_LT(hello.Find(SoundsOfPinyin("niǎo")), 50);
  EXPECT_EQ(SoundsOfText("花，鸟"), (std::vector<std::string>{"hua", "", "niau"}));
  EXPECT_EQ(SoundsOfText("龘"), std::nullopt);

  SpeechMatcher tone;
  std::vector<float> sine(16000);
  for (std::size_t i = 0; i < sine.size(); ++i) sine[i] = 0.3f * std::sin(static_cast<float>(i) * 0.13f);
  tone.Hear(*net, sine);
  EXPECT_LT(tone.Find(SoundsOfPinyin("huā")), 50);
  engine::Resources::RemoveFolder("content/L03W00");
}

struct Said {
  std::size_t keyword;
  double left;  // seconds until the voice ends
};

/// Returns the keywords that are recognised while these lines are spoken.
std::vector<Said> Judge(const std::vector<std::string>& keywords, const std::vector<std::string>& lines) {
  engine::World world;
  const ShippedAssets assets;
  std::vector<float> voice(800);
  for (const std::string& line : lines) {
    const std::vector<float> next = Recorded(line);
    voice.insert(voice.end(), next.begin(), next.end());
  }
  const auto judge =
      VoiceJudge::For(std::make_shared<SoundNet>(*SoundNet::Read("assets/data/ear.weights")), keywords, true);
  constexpr std::size_t frame = 533;
  std::size_t now = frame;
  std::vector<Said> said;
  judge->onScore = [&](std::size_t keyword, int) { said.push_back({keyword, (voice.size() - now) / 16000.}); };
  for (; now <= voice.size(); now += frame) {
    const auto recent = std::span(voice).subspan(now - frame, frame);
    judge->Listen(std::span(voice).first(now), std::ranges::max(recent) > 0.02f, 1 / 30.);
    world.Run(1 / 30.);
  }
  return said;
}

TEST(Hearing, AChildMayPauseWithinAWord) {
  const auto said =
      Judge({"鸟", "苹果", Inkleaf::VoiceRecorder::placeholderKeyword}, {"teacher: 苹[píng]", "teacher: 果[guǒ]"});
  ASSERT_EQ(said.size(), 1);
  EXPECT_EQ(said[0].keyword, 1);
}

TEST(Hearing, AChildMayFinishSpeakingAfterAWordThatOnlyBeganLikeTheKeyword) {
  const auto said = Judge({"一"}, {"fenno: 月亮！[yuè liang]", "teacher: 一二三[yī èr sān]"});
  ASSERT_EQ(said.size(), 1);
  EXPECT_LT(said[0].left, 0.3);
}

TEST(Hearing, DamagedWeightsAreRefused) {
  const std::string whole = engine::Files::ReadText("assets/data/ear.weights").value();
  const std::filesystem::path file = engine::Files::DataFolder() / "cut.weights";
  std::ofstream(file) << whole.substr(0, whole.size() / 2);
  EXPECT_FALSE(SoundNet::Read(file));
  EXPECT_FALSE(SoundNet::Read("assets/data/none.weights"));
}

}  // namespace
