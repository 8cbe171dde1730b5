#include "activities/general/parts/VoiceKey.h"
#include "activities/speaking/follow/NewFollowReadString.h"
#include "app/Device.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioClip.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

// What holds for all activities in which a child speaks.

namespace {

using testing::HasSubstr;

struct Speaking : Device {
  /// Its record, a text within a text, without the backslashes.
  std::string Exercise() {
    for (auto& request : backend.Requests("/s/zmf/post")) {
      std::erase(request.body, '\\');
      if (request.body.find("exerciseId") != std::string::npos) return request.body;
    }
    return {};
  }
  /// Seconds of sound in each recording that has reached the backend.
  std::vector<double> Recordings() {
    std::vector<double> lengths;
    for (const auto& request : backend.Requests("/s/zmf/upload")) {
      const auto file = std::ranges::find(request.sections, "file", &BackendProcess::Section::name);
      const auto bytes = std::as_bytes(std::span(file->body));
      lengths.push_back(engine::AudioClip::FromBytes(file->fileName, {bytes.begin(), bytes.end()})->Length());
    }
    return lengths;
  }
};

TEST_F(Speaking, TheLastTryReachesTheBackendAsMp3WithItsStarsAndItsTime) {
  // The first try lasts twelve seconds; the second is the count-down of 2.4, a second's thought, and one syllable.
  // Parents hear only the last.
  EXPECT_EQ(Play("practice L03W00C1/SayFlower\n sign-in\n microphone on\n microphone off 11\n"
                 "microphone on\n wait 1\n say 花\n stars 3\n wait 2\n quit"),
            "");
  EXPECT_THAT(Recordings(), testing::ElementsAre(testing::DoubleNear(1.1, 0.3)));
  EXPECT_THAT(Exercise(), HasSubstr("/recordings/"));
  EXPECT_THAT(Exercise(), HasSubstr(R"("numOfStars":3)"));
  EXPECT_THAT(Exercise(), HasSubstr(R"("voiceTime":4)"));
}

TEST_F(Speaking, ATalkWithoutStarsIsHandedInToo) {
  EXPECT_EQ(Play("practice L03W02C4/WhoIsAtHome\n sign-in\n say 奶奶\n see Finished 30\n quit"), "");
  EXPECT_EQ(Recordings().size(), 1u);
  EXPECT_THAT(Exercise(), HasSubstr(R"("numOfStars":0)"));
}

TEST_F(Speaking, WithoutAMicrophoneTheResultGoesAlone) {
  EXPECT_EQ(Play(R"(expect "recordingData is null"
    answer "Don't allow"
    practice L03W00C1/SayFlower
    sign-in
    microphone unasked
    see RightButton 20
    wait 0.5
    tap RightButton
    stars 1 45
    wait 2
    quit)"),
            "");
  EXPECT_THAT(Recordings(), testing::IsEmpty());
  EXPECT_THAT(Exercise(), HasSubstr(R"("numOfStars":1)"));
}

TEST_F(Speaking, AStepThatATesterSkipsMissesNoRecording) {
  EXPECT_EQ(Play("practice L03W00C1/SayFlower\n sign-in\n until Finished skip\n wait 2\n quit"), "");
  EXPECT_THAT(Exercise(), HasSubstr(R"("voiceUrl":"")"));
}

engine::Routine VoiceKeys(engine::ScriptLine line) {
  for (const auto* key : engine::World::Get().FindAll<Inkleaf::VoiceKey>()) {
    EXPECT_EQ(key->FinalEnable(), line.Text(0) == "on") << key->Object().Path();
  }
  co_return;
}

TEST_F(Speaking, NoSoundButtonSpeaksWhileZumoThinksAlong) {
  engine::ScriptCommands::Add({"voice-keys", "on|off", "", VoiceKeys});
  EXPECT_EQ(Play(R"(practice samples/SayFood
    hear "teacher: 你要吃什么，喝什么？[nǐ yào chī shén me hē shén me]" 5
    voice-keys on
    say 苹果
    tap StopButton
    hear 你确定吗？再想一想吧_Zumoko 2
    voice-keys off
    skip
    see RetryButton 20
    wait 0.5
    tap RetryButton
    hear "teacher: 你要吃什么，喝什么？[nǐ yào chī shén me hē shén me]" 10
    voice-keys on
    quit)"),
            "");
}

engine::Routine FinishReading(engine::ScriptLine) {
  engine::World::Get().Find<Inkleaf::NewFollowReadString>()->Finish();
  co_return;
}

TEST_F(Speaking, AReadingCanBeEndedBeforeItsLastLine) {
  engine::ScriptCommands::Add({"finish-reading", "", "", FinishReading});
  EXPECT_EQ(Play("practice L03W01C2/SayEggs\n say 一个鸡蛋\n microphone on\n finish-reading\n stars 2\n "
                 "until Finished \"tap FinishView/FinishButton\"\n quit"),
            "");
}

struct WithoutMicrophone : Device, testing::WithParamInterface<std::string> {};

TEST_P(WithoutMicrophone, AChildGetsToTheEnd) {
  EXPECT_EQ(Play(fmt::format(R"(answer "Don't allow"
    practice {}
    microphone unasked
    until RightButton "tap RecordButton" "drag Sticker1 StickArea" "tap EndGameButton" "tap apple" "tap other-apple"
    wait 0.5
    tap RightButton
    wait 95
    until Finished "tap FinishView/FinishButton" "tap FinishAndRestart/FinishButton" "tap PlayRecordButton"
    quit)",
                             GetParam())),
            "");
}
// One for each way to ask and to listen.
INSTANTIATE_TEST_SUITE_P(, WithoutMicrophone,
                         testing::Values("L03W03C5/WhoIsYourFriend", "samples/SayApple", "S02W01C1/SayTwo",
                                         "samples/FoodByKeys", "samples/ReadCharacter", "samples/StickIntoWater",
                                         "L03W01C5/RedApples", "L03W03C3/Goose", "L04W01C1/Recite"),
                         [](const auto& info) { return info.param.substr(info.param.find('/') + 1); });

}  // namespace
