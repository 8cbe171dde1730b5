#include "engine/assets/Resources.h"
#include "engine/files/Files.h"
#include "engine/native/NativeClasses.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/WavWriter.h"
#include "engine/sound/WorldMixer.h"
#include "engine/window/WindowEvents.h"
#include "speech/recording/ReadingText.h"
#include "speech/service/RuvoVoiceAndroid.h"
#include "speech/service/RuvoVoiceEditor.h"
#include "speech/service/RuvoVoiceManager.h"
#include "support/ShippedAssets.h"
#include "support/TestSounds.h"

#include <gmock/gmock.h>

#include <random>

using namespace engine;
using namespace ZM::RuvoVoice;
using testing::ElementsAre;
using State = RuvoVoiceManager::State;

namespace {

struct SpeechService : testing::Test, Owner {
  const ShippedAssets assets;

  void ListenFor(const std::vector<std::string>& keywords) {
    service.StartKeywordsEvaluation(
        keywords, Bind(this, [this](const std::string& word, int) { heard.push_back(word); }),
        Bind(this, [this] { heard.push_back("end"); }), {}, Bind(this, [this](const std::string& at) { path = at; }));
  }

  World world;
  RuvoVoiceManager& service = RuvoVoiceManager::Instance();
  std::vector<std::string> heard;
  std::string path;
};

TEST_F(SpeechService, AnEvaluationThatBeginsBeforeTheSdkIsReadyIsHeardAndRecorded) {
  service.Initialize();
  ListenFor({"你好", "再见"});
  RuvoVoiceEditor::Listening()->Say("老师你好", 90, 0.7f);
  world.Run(2);
  service.StopEvaluation();
  world.Run(0.1);
  EXPECT_THAT(heard, ElementsAre("你好", "end"));
  EXPECT_EQ(service.Status(), State::Ready);
  EXPECT_NEAR(AudioClip::FromFile(path)->Length(), 2, 0.05);
  EXPECT_FALSE(path.starts_with(Files::DataFolder().string())) << "a child's voice needs no disk, not even a full one";
}

TEST_F(SpeechService, TheLateResultOfAStoppedEvaluationDoesNotEndTheNext) {
  service.Initialize();
  ListenFor({"一"});
  service.StopEvaluation();
  ListenFor({"二"});
  world.Run(1);
  EXPECT_EQ(service.Status(), State::Evaluating);
  service.CancelEvaluation();
  world.Run(1);
  EXPECT_THAT(heard, ElementsAre());
}

TEST_F(SpeechService, ATesterTakesOverByKeyboardBeforeOrWhileItListens) {
  const auto press = [this](const char* key) {
    WindowEvents::Instance().Add({.kind = WindowEvent::Kind::KeyDown, .key = key});
    world.Run(0.1);
    WindowEvents::Instance().Add({.kind = WindowEvent::Kind::KeyUp, .key = key});
    world.Run(0.1);
  };
  service.Initialize();
  world.Run(0.1);
  press("Backspace");
  ListenFor({"你好", "再见"});
  press("1");
  press("2");
  press("4");
  EXPECT_THAT(heard, ElementsAre("你好", "再见", "end"));
  ListenFor({"你好"});
  press("Backspace");
  press("1");
  EXPECT_EQ(heard.size(), 3u) << "by voice again";
}

TEST_F(SpeechService, NothingIsRecordedInTheBackground) {
  service.Initialize();
  ListenFor({"你好"});
  world.Run(1);
  world.RaisePause(true);
  world.Run(5);
  world.RaisePause(false);
  RuvoVoiceEditor::Listening()->Say("你好", 90, 0.7f);
  world.Run(1);
  service.StopEvaluation();
  world.Run(0.1);
  EXPECT_THAT(heard, ElementsAre("你好", "end"));
  EXPECT_NEAR(AudioClip::FromFile(path)->Length(), 2, 0.05);
}

TEST_F(SpeechService, AVoiceIsCreditedWithWhatItHadTimeToSay) {
  service.Initialize();
  ListenFor({"花", "我要吃红苹果", "这是非常难的关键词为了避免没有填写关键词的情况"});
  const auto hum = [this](double seconds, float loudness) {
    heard.clear();
    RuvoVoiceEditor::Listening()->Hum(seconds, loudness);
    world.Run(seconds + 1);
    return heard;
  };
  EXPECT_THAT(hum(2, 0.2f), ElementsAre());
  EXPECT_THAT(hum(0.3, 0.7f), ElementsAre("花"));
  EXPECT_THAT(hum(5, 0.7f), ElementsAre("花", "我要吃红苹果"));
}

TEST_F(SpeechService, MusicIsQuieterWhileAVoiceIsJudged) {
  const TestFile file("music.wav");
  const auto song = Resources::Load<AudioClip>("fair").Share();
  WorldMixer& mixer = world.Part<WorldMixer>();
  mixer.SetSpeaker(Speaker::IntoFile(file.path));
  Voice music(mixer);
  music.SetClip(song);
  music.Play();
  world.Run(2);
  service.Initialize();
  ListenFor({"花"});
  RuvoVoiceEditor::Listening()->PlayIntoMicrophone(song);
  music.SetTime(0);
  world.Run(2);
  mixer.SetSpeaker(nullptr);

  const auto played = AudioClip::FromFile(file.path);
  const float before = Peak(*played, 0.1, 1.9);
  EXPECT_GT(before, 0.01);
  EXPECT_LT(Peak(*played, 2.1, 3.9), 0.5 * before) << "the microphone hears it too";
}

TEST_F(SpeechService, OnlyAPauseAfterWordsEndsAnEvaluation) {
  service.Initialize();
  service.SetVeeManagerConfig(1, -1, 20, -1);
  std::vector<float> noise(16000 * 6);
  std::ranges::generate(
      noise, [dice = std::minstd_rand()]() mutable { return std::uniform_real_distribution(-0.02f, 0.02f)(dice); });
  const MemoryFile vacuumCleaner;
  WavWriter wav(vacuumCleaner, 16000, 1);
  wav.Write(noise);
  wav.Finish();

  const auto endsAfter = [this](const std::function<void(RuvoVoiceEditor&)>& sound) {
    ListenFor({"你好"});
    sound(*RuvoVoiceEditor::Listening());
    world.Run(5);
    const bool ended = !RuvoVoiceEditor::Listening();
    service.CancelEvaluation();
    return ended;
  };
  EXPECT_TRUE(endsAfter([](RuvoVoiceEditor& sdk) { sdk.Hum(0.8, 0.7f); }));
  EXPECT_FALSE(endsAfter([](RuvoVoiceEditor& sdk) { sdk.Hum(0.2, 0.7f); })) << "a knock";
  EXPECT_FALSE(endsAfter([&](RuvoVoiceEditor& sdk) {
    sdk.PlayIntoMicrophone(AudioClip::FromFile(vacuumCleaner.Path()));
  })) << "a noise that goes on";
}

struct BrokenPlugIn : NativeStandIn {
  static inline std::vector<std::string> calls;
  BrokenPlugIn() {
    Offer("initSDK", &BrokenPlugIn::Init);
    Offer("setParams", &BrokenPlugIn::SetParams);
  }
  void Init(const std::string&) { Send("RuvoVoiceSDK", "OnSDKInitialized", "False"); }
  void SetParams(int a, int b, int c, int d) { calls.push_back(fmt::format("{} {} {} {}", a, b, c, d)); }
};

TEST_F(SpeechService, GivesUpAfterThreeAttempts) {
  NativeClasses::Add<BrokenPlugIn>(RuvoVoiceAndroid::plugInClass);
  service.Initialize();
  world.Run(1);
  service.Initialize();
  EXPECT_EQ(service.Status(), State::Failed);
  service.SetVeeManagerConfig(0, 91, 90, 300);
  EXPECT_THAT(BrokenPlugIn::calls, ElementsAre("-1 -1 -1 -1", "-1 -1 -1 -1", "-1 -1 -1 -1", "-1 -1 90 -1"));
}

TEST(SpeechResults, AreReadFromTheVendorsTexts) {
  engine::World world;
  const auto text = EvaluationResultParser::GetKeywordResult(
      R"({"code":0,"data":{"fluency":{"overall":87.9},"words":[{"word":"你","score":50.9,"is_oov":0}]}})");
  EXPECT_EQ(text.OveralResult, 87);
  EXPECT_EQ(text.Details->at(0).Score, 50);
  for (const auto& [platform, word] :
       {std::pair{engine::RunPlatform::Android, "nihao"}, {engine::RunPlatform::IOS, "ni hao"}}) {
    engine::Application::SetPlatform(platform);
    const auto words =
        EvaluationResultParser::GetSentenceResult(R"({"data":{"multirec":[{"rec":"ni hao","total_score":70}]}})");
    EXPECT_EQ(words.Details->at(0).ChineseCharacter, word);
  }
  EXPECT_FALSE(EvaluationResultParser::GetSentenceResult("<html>").Details);
}

TEST(SpeechKeywords, TheFirstWithLettersOrBracketsDecidesTheSpelling) {
  const std::tuple<std::vector<std::string>, bool, bool> cases[] = {{{"你好"}, false, false},
                                                                    {{"ǐ"}, true, false},
                                                                    {{"你好", "ni3(hao)"}, false, true},
                                                                    {{"ni", "好(hao3)"}, true, false}};
  for (const auto& [keywords, isPinyin, polyPhone] : cases) {
    const auto spelling = RuvoVoiceManager::DetectKeywords(keywords);
    EXPECT_EQ(std::pair(spelling.isPinyin, spelling.polyPhone), std::pair(isPinyin, polyPhone)) << keywords.back();
  }
}

TEST(SpeechReadingText, SignsGoWithTheCharacterBeforeThem) {
  const auto text = Inkleaf::GetReadTextDict("“床前，明");
  EXPECT_EQ(text.readText, "床前明");
  EXPECT_EQ(text.Colored({true, true, false}, "c"), "<color=c>“床</color><color=c>前，</color>明");
}

}  // namespace
