#include "devtools/rehearsal/Rehearsal.h"
#include "engine/assets/Resources.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "speech/service/RuvoVoiceEditor.h"
#include "speech/service/VoiceActivityStaticVariables.h"
#include "support/BackendProcess.h"
#include "support/LongestFrame.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <malloc.h>

using namespace engine;

namespace Inkleaf {
namespace {

/// A device of its own that has played the task once, so all is downloaded.
struct Device {
  Device() {
    Files::SetDataFolder(folder.Path());
    Resources::AddShipped();
    RegisterAllClasses();
    Application::SetBackend(backend.Address());
    PlayWhole();
  }
  ~Device() { world.Quit(); }

  static PracticeActivity* Running() {
    return dynamic_cast<PracticeActivity*>(SkipStack::Instance().Find(SkippableType::Sub));
  }
  static void Begin() { Rehearsal::Instance().Play(std::vector<std::string>(10, "samples/Three"), false); }
  void PlayWhole() {
    for (Begin(); !Rehearsal::Instance().finished->IsActive(); world.Run(0.1, 0.1)) {
      if (Running()) Running()->Skip(SkippableType::Sub);
    }
    world.Run(1);
  }

  TemporaryFolder folder;
  BackendProcess backend;
  World world;
};

/// Until the child may answer the first question.
void StartTaskOfTenModules(benchmark::State& state) {
  Device device;
  for (auto _ : state) {
    for (Device::Begin(); !Device::Running();) device.world.Run(1.0 / 60);
    state.PauseTiming();
    Rehearsal::Instance().Leave();
    device.world.Run(0.1);
    Resources::UnloadUnused();
    state.ResumeTiming();
  }
}
BENCHMARK(StartTaskOfTenModules)->Unit(benchmark::kMillisecond)->UseRealTime();

void TwentyTasksInARow(benchmark::State& state) {
  Device device;
  const auto kilobytes = [] { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / 1024; };
  for (auto _ : state) {
    for (int task = 1; task <= 20; ++task) {
      device.PlayWhole();
      if (task == 1 || task % 10 == 0) state.counters[fmt::format("kB after {:2}", task)] = kilobytes();
    }
  }
}
BENCHMARK(TwentyTasksInARow)->Unit(benchmark::kMillisecond)->Iterations(1);

/// A child talks for nearly a minute, the longest recording, and names the last cards at its very end. No frame may
/// take 20 ms.
void FromTheLastWordToTheStars(benchmark::State& state) {
  using ZM::RuvoVoice::RuvoVoiceEditor;
  Device device;
  LongestFrame longest;
  for (auto _ : state) {
    Rehearsal::Instance().Play({"samples/SayFood"}, false);
    const auto maySpeak = [] {
      return RuvoVoiceEditor::Listening() && VoiceActivityStaticVariables::Get().countDownFinished;
    };
    while (!maySpeak()) device.world.Step();
    const auto say = [&device](std::string_view words, double seconds) {
      RuvoVoiceEditor::Listening()->Say(words, 90, 0.7f);
      device.world.Run(seconds);
    };
    // With a breath after each sentence: a sound that never pauses counts as the room. And with a right word now and
    // then: half a minute without any ends the recording.
    for (int sentence = 0; sentence < 12; ++sentence)
      say(sentence % 4 ? "啊啊啊啊啊啊啊啊啊啊" : "苹果啊啊啊啊啊啊啊啊", 4.4);
    say("鸡蛋牛奶", 2);
    const RewardSystem& rewards = RewardSystem::Instance();
    for (const int before = rewards.RewardCount(); rewards.RewardCount() == before;) {
      longest.Play([&] { device.world.Step(); });
    }
    if (rewards.LastReward()->starNum != 3) state.SkipWithError("the last word was not heard");
  }
  state.counters["longest frame, ms"] = longest.Milliseconds();
}
BENCHMARK(FromTheLastWordToTheStars)->Unit(benchmark::kMillisecond)->Iterations(3);

}  // namespace
}  // namespace Inkleaf
