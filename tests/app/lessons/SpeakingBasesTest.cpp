#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "activities/speaking/base/GeneralRecordStringActivity.h"
#include "app/Device.h"
#include "engine/fields/RegisterClass.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"
#include "engine/tween/Tween.h"
#include "speech/recording/ReadComponent.h"
#include "speech/service/RuvoVoiceEditor.h"
#include "support/WriteFile.h"

#include <fmt/format.h>

// The least activities on the bases: two that read a text, on the two ways that there are, and one with keywords.

namespace Inkleaf {

struct TwoLines : GeneralRecordStringActivity {
  static inline double handedIn = 0;  // seconds of MP3
  int line = 0;

  void StartPractice() override {
    GeneralRecordStringActivity::StartPractice();
    Recorder().multiRecord = true;
    StartReadString("床前明月光，");
  }
  void OnRecordLogicEnd() override {
    totalScore += ShareOfHits(HitArr()) / 2;
    if (++line == 1) {
      StartReadString("疑是地上霜。");
    } else {
      GeneralRecordStringActivity::OnRecordLogicEnd();
    }
  }
  float GetScore() override { return totalScore; }
  std::vector<std::uint8_t> GetVoiceData() override {
    const auto mp3 = GeneralRecordStringActivity::GetVoiceData();
    const auto bytes = std::as_bytes(std::span(mp3));
    handedIn = bytes.empty() ? 0 : engine::AudioClip::FromBytes("voice.mp3", {bytes.begin(), bytes.end()})->Length();
    return mp3;
  }
};
ENGINE_DESCRIBE(TwoLines, (GeneralRecordStringActivity), ())

struct OneLine : PracticeActivity {
  ReadComponent& Reader() const { return *Object().GetBelow<ReadComponent>(); }
  void StartPractice() override {
    PracticeActivity::StartPractice();
    Reader().StartReadPoem("床前明月光", engine::Bind(this, &OneLine::CheckRewardAndFinish), {}, 1);
  }
  float GetScore() override { return ShareOfHits(Reader().poemHitArr); }
};
ENGINE_DESCRIBE(OneLine, (PracticeActivity), ())

struct JudgedLine : OneLine {
  int judged = 0;
  void StartPractice() override {
    PracticeActivity::StartPractice();
    Reader().StartRead(
        "床前明月光", engine::Bind(this, &JudgedLine::CheckRewardAndFinish),
        engine::Bind(this, [this](const EvaluationResult& result) { judged = result.OveralResult; }),
        [this] { return judged > 60; }, 1);
  }
  float GetScore() override { return judged > 60; }
};
ENGINE_DESCRIBE(JudgedLine, (OneLine), ())

// The example of docs/authoring/speaking.md.
class WakeUpActivity : public GeneralRecordKeyWordsActivity {
 public:
  engine::Ref<engine::SceneObject> sleepers;  // each child is named by its word

 private:
  void TryParseKeywords() override {
    for (const auto& sleeper : sleepers->Children()) keywordGroupArr.push_back({sleeper->Name()});
  }
  void OnKeyWordHit(const std::string& word) override { engine::Tween::Turn(*sleepers->Find(word), {}, 0.4); }
  void ResetVisualForRestartGame() override {
    for (const auto& sleeper : sleepers->Children()) sleeper->transform.SetLocalAngles({0, 0, 90});
  }
};
ENGINE_DESCRIBE(WakeUpActivity, (GeneralRecordKeyWordsActivity), (sleepers))

namespace {

engine::Routine ExpectPlayback(engine::ScriptLine line) {
  const auto* recorder = engine::World::Get().FindAll<VoiceRecorder>().front();
  const bool plays = recorder->Object().Need<engine::AudioSource>().IsPlaying();
  if (plays != (line.Text(0) == "on")) throw engine::ScriptError(plays ? "it plays" : "it doesn't play");
  co_return;
}

engine::Routine BeginToSay(engine::ScriptLine line) {
  auto* sdk = ZM::RuvoVoice::RuvoVoiceEditor::Listening();
  if (!sdk) throw engine::ScriptError("nobody listens");
  sdk->Say(line.Text(0), 90, 0.7f);
  co_return;
}

struct SpeakingBases : Device {
  void Offer(std::string_view json) {
    engine::RegisterClasses<TwoLines, OneLine, JudgedLine, WakeUpActivity>();
    WriteFile(folder / "templates/Reading.json", json);
    engine::Resources::AddFolder(folder);
  }
  ~SpeakingBases() override { engine::Resources::RemoveFolder(folder); }

  const std::filesystem::path folder = engine::Files::DataFolder() / "reading";
};

TEST_F(SpeakingBases, TheExampleOfThePagePlays) {
  const std::string page = engine::Files::ReadText("docs/authoring/speaking.md").value_or("");
  const std::size_t first = page.find(R"({ "use": "speaking/Activity")");
  ASSERT_NE(first, std::string::npos);
  Offer(page.substr(first, page.find("\n\n", first) - first));
  // The page's lines are spoken because they stand here too.
  EXPECT_EQ(
      Play(fmt::format(
          "practice Reading\n hear \"{}\" 5\n text Question/Text 谁在这里？\n say 鸟\n wait 0.3\n tap StopButton\n"
          "hear \"{}\" 8\n say 鱼\n hear \"{}\"\n stars 3\n solve well Finished\n quit",
          "teacher: 谁在这里？[shéi zài zhè lǐ]", "teacher: 鸟，鱼。[niǎo yú]", "fenno: 你们好！[nǐ men hǎo]")),
      "");
}

TEST_F(SpeakingBases, LinesAreReadOneAfterAnotherAndTheLastIsHandedIn) {
  Offer(R"({ "TwoLines": {}, "children": [
    { "name": "Visual", "scale": 1.39, "children": [ { "use": "speaking/Record", "name": "RecordManager" } ] } ] })");
  // After two characters that were left out, none counts.
  EXPECT_EQ(Play("practice Reading\n hum 2\n wait 1\n say 疑霜\n wait 0.5\n tap StopButton\n stars 2\n quit"), "");
  EXPECT_NEAR(TwoLines::handedIn, 2.2, 0.6);
  EXPECT_EQ(Play("practice Reading\n wait 8\n say 床前明月光\n say 疑是地上霜\n stars 3 2\n quit"), "") << "late";
  const char* slowly =
      "say 床\n wait 8\n say 啊\n wait 8\n say 前\n wait 8\n say 明\n wait 8\n say 月\n wait 9\n say 光\n";
  EXPECT_EQ(Play(fmt::format("practice Reading\n {} say 疑是地上霜\n stars 3 2\n quit", slowly)), "");
  EXPECT_EQ(Play("practice Reading\n say 春眠不觉晓\n stars 1 25\n quit"), "") << "wrong, then not a word";
  EXPECT_EQ(TwoLines::handedIn, 0) << "nobody wants to hear silence";
}

TEST_F(SpeakingBases, AChildMayThinkAndTapTheMicrophoneWhileItSpeaks) {
  engine::ScriptCommands::Add({"begin-to-say", "TEXT", "", BeginToSay});
  EXPECT_EQ(Play("practice L04W01C1/SecondLine\n microphone on\n wait 9\n begin-to-say 疑是地上霜\n wait 0.3\n"
                 "tap StopButton\n wait 0.8\n tap StopButton\n stars 3 5\n quit"),
            "");
}

TEST_F(SpeakingBases, TheSmallMicrophoneGivesASecondTry) {
  Offer(R"({ "OneLine": {}, "children": [ { "name": "Visual", "scale": 1.39, "ReadComponent": {},
    "children": [ { "use": "speaking/Microphone", "name": "Microphone", "MicrophoneController": {} } ] } ] })");
  EXPECT_EQ(Play("practice Reading\n say 床前\n hear Fenno_Nagetive 10\n say 床前明月光\n stars 3 2\n quit"), "");
}

TEST_F(SpeakingBases, AJudgedTextMayBeReadToTheScroll) {
  Offer(R"({ "JudgedLine": {}, "children": [ { "name": "Visual", "scale": 1.39, "children": [
    { "use": "speaking/Record", "name": "Reader", "RecordManager": null, "RecordingComponent": null,
      "ReadComponent": { "microphone": "Reader" }, "MicrophoneController": { "recordView": "Reader" } } ] } ] })");
  EXPECT_EQ(Play("practice Reading\n say 床前\n hear Fenno_Nagetive 10\n say 床前明月光\n stars 3 2\n quit"), "");
}

TEST_F(SpeakingBases, AFilmsQuestionCanBeFilledByHand) {
  Offer(R"({ "use": "activities/VideoVoice", "ModuleVideoVoiceDataInjecter": null, "VideoVoiceActivity": {
    "data": { "QuestionText": "这是什么？", "RewardSound": "star" }, "scoreStandard": { "keywords": ["苹果"] }, "Trigger": "Then" },
    "children": [ { "name": "Then", "PlayVOBehaviour": { "vos": ["ding-dong"] } } ] })");
  EXPECT_EQ(Play("practice Reading\n say 苹果\n hear star 5\n hear ding-dong 2\n stars 3 5\n quit"), "");
}

TEST_F(SpeakingBases, KeywordsAreHeardWithTheScrollOrWithNothingToSee) {
  const auto offer = [this](std::string_view recorder) {
    Offer(fmt::format(R"({{ "GeneralVoiceActivity": {{ "taskList": [
      {{ "scoreStandard": {{ "keywords": ["红", "苹果"] }}, "scoreCallback2": "GeneralVideoVoiceOnlyKeywords" }} ] }},
      "children": [ {{ "name": "Visual", "scale": 1.39, "children": [ {} ] }} ] }})",
                      recorder));
  };
  offer(R"({ "name": "RecordComponent", "RecordComponent": {} })");
  EXPECT_EQ(Play("practice Reading\n hear Fenno_Nagetive 10\n say 红苹果\n stars 3 2\n quit"), "");
  offer(R"({ "use": "speaking/Record", "name": "RecordComponent", "RecordManager": null, "RecordingComponent": null,
    "RecordComponent": { "microphone": "RecordComponent" }, "MicrophoneModule": { "recordView": "RecordComponent" } })");
  EXPECT_EQ(Play("practice Reading\n say 红\n see StopButton 0\n say 苹果\n stars 3 2\n gone StopButton 1\n quit"), "");
}

TEST_F(SpeakingBases, ARecordingIsPlayedFromTheFirstWord) {
  engine::ScriptCommands::Add({"playback", "on|off", "", ExpectPlayback});
  EXPECT_EQ(
      Play("practice samples/FoodByKeys\n see RecordButton 20\n wait 4\n tap RecordButton\n wait 20\n say 苹果\n"
           "tap StopButton\n wait 1\n tap PlayRecordButton\n wait 0.5\n playback on\n wait 5\n playback off\n quit"),
      "");
}

TEST_F(SpeakingBases, ALoadersRuleGivesTheStarsOfAnAnswerByKeys) {
  Offer(R"({ "OpenVoiceActivityLoader": { "holder": { "activityTemplate": "speaking/OpenVoiceActivity" },
    "question": "家里有谁？", "scoreStandard": { "keywords": ["爸爸", "妈妈", "我"] },
    "scoreCallback2": "GeneralOpenVoiceOnlyKeywords" } })");
  // A new recording is a new answer.
  EXPECT_EQ(Play(R"(practice Reading
    see RecordButton
    wait 2
    text Question/Text 家里有谁？
    tap RecordButton
    say 还有我
    tap StopButton
    tap RetryButton
    say 爸爸妈妈
    tap StopButton
    tap FinishView/FinishButton
    stars 2
    quit)"),
            "");
}

}  // namespace
}  // namespace Inkleaf
