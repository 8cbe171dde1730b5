#include "speech/service/RuvoVoiceEditor.h"

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Records.h"
#include "engine/native/Desktop.h"
#include "engine/routine/Background.h"
#include "engine/scene/World.h"
#include "engine/sound/WavWriter.h"
#include "engine/sound/WorldMixer.h"
#include "engine/ui/InputField.h"
#include "engine/window/Keys.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "speech/service/RuvoVoiceLogger.h"

#include <cmath>
#include <numbers>

namespace ZM::RuvoVoice {

using engine::Keys;
using engine::Microphone;
using engine::World;

namespace {

constexpr double kLongestRecording = 600;
constexpr std::size_t kKeptRecordings = 32;  // more than the lines of a poem

struct Current {
  engine::Ref<RuvoVoiceEditor> editor;
  bool unplugged = false;
  std::shared_ptr<const SoundNet> net;  // loaded when the real microphone is used
  bool isNetAsked = false;
};

std::shared_ptr<const SoundNet> ReadNet() {
  const auto file = engine::Resources::File("data/ear.weights");
  if (auto net = file ? SoundNet::Read(*file) : std::nullopt) return std::make_shared<SoundNet>(std::move(*net));
  engine::log::Warning("assets/data/ear.weights is missing or damaged, so speech is judged by its length only");
  return nullptr;
}

/// Returns null until the network is loaded. The first call starts that in the background.
std::shared_ptr<const SoundNet> Net() {
  Current& current = World::Get().Part<Current>();
  if (!std::exchange(current.isNetAsked, true)) {
    engine::RunInBackground(ReadNet, [](std::shared_ptr<const SoundNet> net) {
      if (World::IsRunning()) World::Get().Part<Current>().net = std::move(net);
    });
  }
  return current.net;
}

constexpr double kShortestWord = 0.4;  // seconds; after a shorter sound, such as a knock, the child may still think
constexpr double kQuietest = 20;       // the lowest background noise; lower levels are noise of the microphone itself

/// Only testers may use the keys, so that a child can't disable speech recognition by accident.
bool MayUseKeys() { return !engine::Desktop::IsReachable() || Base::ZMBaseTestMode::Instance().IsEnabled(); }

}  // namespace

RuvoVoiceEditor::RuvoVoiceEditor() : microphone(engine::Desktop::IsReachable()) {
  Offer("initSDK", &RuvoVoiceEditor::InitSDK);
  Offer("startEvaluation", &RuvoVoiceEditor::StartEvaluation);
  Offer("stopEvaluation", &RuvoVoiceEditor::StopEvaluation);
  Offer("setOnlineMode", &RuvoVoiceEditor::SetMode);
  Offer("setOfflineMode", &RuvoVoiceEditor::SetMode);
  Offer("setParams", &RuvoVoiceEditor::SetParams);
  World::Get().AddToPhase(engine::Phase::Animations, this, [this] { Listen(); });
  microphone.SetPaused(World::Get().IsPaused());
  World::Get().onPause.Add(this, [this](bool paused) { microphone.SetPaused(paused); });
}

RuvoVoiceEditor* RuvoVoiceEditor::Listening() {
  RuvoVoiceEditor* editor = World::Get().Part<Current>().editor.Get();
  return editor && editor->ear ? editor : nullptr;
}

bool RuvoVoiceEditor::IsDeaf() {
  return Listening() && (Listening()->microphone.IsMissing() || World::Get().Part<Current>().unplugged);
}

void RuvoVoiceEditor::Unplug() { World::Get().Part<Current>().unplugged = true; }

// The plug-in's methods.

void RuvoVoiceEditor::InitSDK(const std::string& settings) {
  constexpr std::string_view key = R"("engineObject":)";
  const std::string rest = settings.substr(settings.find(key)).substr(key.size());
  engineObject = rest.substr(0, rest.find(','));
  World::Get().Part<Current>().editor = this;
  if (engine::Desktop::IsReachable()) Net();  // loads the network before the child speaks
  Tell("OnSDKInitialized", "True");
}

void RuvoVoiceEditor::SetParams(int autoCut, int front, int back, int timeout) {
  std::tie(frontTime, backTime, speechTimeout) =
      autoCut > 0 ? std::tuple(front, back, timeout) : std::tuple(-1, -1, -1);
}

void RuvoVoiceEditor::StartEvaluation(const std::string& json) {
  StopEvaluation();
  RuvoVoiceAndroidInput input;
  engine::ReadRecord(input, json);
  ear.emplace(input);
  isForKeywords = input.core_type == RuvoVoiceAndroidInput::forKeywords;
  if (engine::Desktop::IsReachable()) JudgeWith(Net());
  volumeTold = voiced = loudest = 0;
  lastVoice.reset();
  microphone.Start(kLongestRecording);
}

void RuvoVoiceEditor::StopEvaluation() {
  if (!ear) return;
  microphone.Stop();
  voice = {};
  const auto file = recordings.emplace_back(std::make_shared<engine::MemoryFile>());
  if (recordings.size() > kKeptRecordings) recordings.pop_front();
  microphone.SetStandIn(nullptr);
  Message& path = outbox.emplace_back(Message{"SetRecordFilePath", {}, true});
  EndWith(outbox.emplace_back(Message{"OnSDKEvalAsrFinalResults", {}, true}));

  engine::RunInBackground(
      [file, samples = microphone.TakeSamples()] {
        if (samples.empty()) return std::string();
        engine::WavWriter wav(*file, Microphone::kRate, 1);
        wav.Write(samples);
        wav.Finish();
        return file->Path().string();
      },
      engine::Callback<std::string>(this, [this, &path](const std::string& written) {
        path.text = written;
        path.isPending = false;
        Flush();
      }));
}

void RuvoVoiceEditor::JudgeWith(std::shared_ptr<const SoundNet> net) {
  judge = net ? VoiceJudge::For(std::move(net), ear->Expected(), isForKeywords) : nullptr;
  if (judge) judge->onScore = [this](std::size_t index, int score) { ear->HearExpected(index, score); };
}

/// Completes the final result when the last words are scored.
void RuvoVoiceEditor::EndWith(Message& result) {
  Ending& ending = endings.emplace_back(std::move(*ear), std::exchange(judge, nullptr));
  ear.reset();
  const engine::Callback<> tell(this, [this, &ending, &result] {
    ending.ear.Finish();
    result.text = ending.ear.TakeResult();
    result.isPending = false;
    std::erase_if(endings, [&ending](const Ending& one) { return &one == &ending; });
    Flush();
  });
  if (!ending.judge) return tell();
  ending.judge->onScore = [&ending](std::size_t index, int score) { ending.ear.HearExpected(index, score); };
  ending.judge->Finish(microphone.Samples(), tell);
}

void RuvoVoiceEditor::Tell(std::string method, std::string text) {
  outbox.push_back({std::move(method), std::move(text)});
  Flush();
}

void RuvoVoiceEditor::Flush() {
  for (; !outbox.empty() && !outbox.front().isPending; outbox.pop_front()) {
    Send(engineObject, outbox.front().method, outbox.front().text);
  }
}

// Called in each frame.

void RuvoVoiceEditor::Listen() {
  if (MayUseKeys()) ReadKeys();
  if (!ear) return;
  // The microphone hears the loudspeaker too, and music can sound like the expected words.
  if (judge) World::Get().Part<engine::WorldMixer>().Hush();
  const double seconds = engine::Time::UnscaledDelta();
  const std::size_t before = microphone.Samples().size();
  microphone.Step(seconds);
  if (IsSpeaking()) LendVoice(microphone.Samples().subspan(before));
  MeasureRoom(seconds);

  const int volume = testMode ? testVolume : Volume();
  WatchForPause(volume, seconds);
  if (judge && !testMode && voice.length == 0) {
    judge->Listen(microphone.Samples(), volume > SimulatedEar::voiceVolume, seconds);
  } else if (!testMode && voice.words.empty()) {
    ear->HearSound(volume, seconds);
  }
  if (microphone.Length() >= volumeTold + 0.1) {
    volumeTold = microphone.Length();
    Tell("OnSDKEvalAsrUpdateVolume", std::to_string(volume));
  }
  if (ear->HasNews()) Tell("OnSDKEvalAsrPartialResults", ear->TakeResult());
  if (!microphone.IsRecording() || IsCutOff() || (judge && judge->HasHeardEnough()) ||
      (testMode && Keys::WentDown("4")))
    StopEvaluation();
}

/// Measures the background noise. The value falls quickly in pauses between words, and rises so slowly that a voice
/// doesn't count as noise.
void RuvoVoiceEditor::MeasureRoom(double seconds) {
  const double level = std::max<double>(microphone.Level(), kQuietest);
  room = level < room ? std::max(level, room - 40 * seconds) : std::min(level, room + 3 * seconds);
}

/// Returns the volume on the SDK's scale: 0 for a silent room, and more than 30 for a voice at arm's length.
int RuvoVoiceEditor::Volume(int level) const { return std::clamp(static_cast<int>(2 * (level - room)), 0, 100); }

/// Remembers when the child spoke last. A noise that goes on isn't a voice: soon the room counts as equally loud.
void RuvoVoiceEditor::WatchForPause(int volume, double seconds) {
  if (volume > SimulatedEar::voiceVolume) {
    voiced += seconds;
    loudest = std::max(loudest, microphone.Level());
    if (voiced >= kShortestWord) lastVoice = microphone.Length();
  } else if (Volume(loudest) <= SimulatedEar::voiceVolume) {
    voiced = loudest = 0;
    lastVoice.reset();
  }
}

bool RuvoVoiceEditor::IsCutOff() const {
  const auto over = [this](int tenths, double since) {
    return tenths >= 0 && microphone.Length() - since > tenths / 10.0;
  };
  return over(speechTimeout, 0) || (lastVoice ? over(backTime, *lastVoice) : over(frontTime, 0));
}

/// Handles the testers' keys, also between recordings.
void RuvoVoiceEditor::ReadKeys() {
  if (engine::InputField::Focused()) return;  // the tester is typing into a field
  if (Keys::WentDown("Backspace")) {
    testMode = !testMode;
    RuvoVoiceLogger::Log(testMode ? "RuvoVoiceEditor.Log.语音评测开始测试模式开启！"
                                    "1正确读下个字，2错误读下个字，3重头开始读，4立刻结束，-=号调整音量，"
                                  : "RuvoVoiceEditor.Log.语音评测开始测试模式关闭！");
  }
  if (const int change = Keys::WentDown("=") - Keys::WentDown("-")) {
    testVolume = std::clamp(testVolume + 10 * change, 0, 100);
    RuvoVoiceLogger::Log(fmt::format("RuvoVoiceEditor.Log.测试音量修改为：{}", testVolume));
  }
  if (Keys::WentDown("1")) ScoreNext(100, "正确读下个字");
  if (Keys::WentDown("2")) ScoreNext(0, "错误读下个字");
  if (Keys::WentDown("3")) {
    if (testMode && ear) ear->StartOver();
    RuvoVoiceLogger::Log(fmt::format("RuvoVoiceEditor.Log.重读 score={}", testScore));
  }
  if (Keys::WentDown("4")) RuvoVoiceLogger::Log("RuvoVoiceEditor.Log.立刻结束");  // Listen handles this key
}

void RuvoVoiceEditor::ScoreNext(int score, const char* what) {
  testScore = score;
  RuvoVoiceLogger::Log(fmt::format("RuvoVoiceEditor.Log.{} score={}", what, score));
  const auto index = testMode && ear ? ear->ScoreNext(score) : std::nullopt;
  if (!index) return;
  const std::string& scored = ear->Expected()[*index];
  RuvoVoiceLogger::Log(isForKeywords ? fmt::format("RuvoVoiceEditor 测试关键词：{} - {}-{}", *index, scored, score)
                                     : fmt::format("RuvoVoiceEditor 测试读字：{}-{}", scored, score));
  if (!isForKeywords && *index + 1 == ear->Expected().size()) StopEvaluation();  // the whole text is scored
}

// Simulated voices for scripts.

double RuvoVoiceEditor::PlayIntoMicrophone(std::shared_ptr<const engine::AudioClip> clip) {
  Current& current = World::Get().Part<Current>();
  if (!std::exchange(current.isNetAsked, true)) current.net = ReadNet();
  if (!judge) JudgeWith(current.net);
  voice = {};
  const double length = clip->Length();
  microphone.SetStandIn(std::move(clip));
  return length;
}

void RuvoVoiceEditor::Say(std::string_view words, int score, float loudness) {
  Hum(engine::utf8::Count(words) * syllableTime, loudness);
  for (const char32_t character : engine::utf8::Characters(words)) voice.words += character;
  voice.score = score;
}

void RuvoVoiceEditor::Hum(double seconds, float loudness) { voice = {.loudness = loudness, .length = seconds}; }

/// Adds a tone to the samples that swells with each syllable. If it is too quiet, its words aren't recognised.
void RuvoVoiceEditor::LendVoice(std::span<float> samples) {
  using std::numbers::pi;
  const double height = 0.5 * std::pow(voice.loudness, 3);
  for (float& sample : samples) {
    const double swell = 0.4 + 0.6 * std::abs(std::sin(pi * voice.time / syllableTime));
    sample += static_cast<float>(height * swell * std::sin(2 * pi * 330 * voice.time));
    voice.time += 1.0 / Microphone::kRate;
  }
  const auto spoken = IsSpeaking() ? static_cast<std::size_t>(voice.time / syllableTime) : voice.words.size();
  for (; voice.heard < std::min(spoken, voice.words.size()); ++voice.heard) {
    if (Volume() > SimulatedEar::voiceVolume) ear->HearCharacter(voice.words[voice.heard], voice.score);
  }
}

}  // namespace ZM::RuvoVoice
