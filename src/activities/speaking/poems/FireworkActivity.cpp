#include "activities/speaking/poems/FireworkActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/assets/Template.h"
#include "engine/base/Utf8.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/covers/Transition.h"
#include "speech/service/RuvoVoiceManager.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Core;
using ZM::RuvoVoice::EvaluationResult;
using ZM::RuvoVoice::RuvoVoiceManager;

namespace {
std::string WordsOf(const PoemLessonModule::PoemData& line) { return TextOrWords(line.poemString, line.soundInfo); }
}  // namespace

void Firework::ShowFire(bool on) {
  if (FireEffect) FireEffect->SetActive(on);
}

Routine Firework::CorLaunch() {
  ShowFire(false);
  const float flight = ActivitySoundManager::Play(launchSound);
  Tween::MoveLocal(Object(), Axis::Y, GetTransform().LocalPosition().y + flightHeight, flight).Ease(Ease::OutExpo);
  Tween::Scale(*fireworkBody, 0.25f, flight).Ease(Ease::OutExpo);
  if (glow) Tween::Scale(text->Object(), 0.25f, flight - 0.3).Ease(Ease::OutExpo);
  co_await Seconds(flight - 0.3);
  ActivitySoundManager::Play(explosionSound);
  fireworkBody->SetActive(false);
  if (ExplosionEffect) ExplosionEffect->Play(0);
  if (!glow) co_return text->Object().SetActive(false);
  text->color = *glow;
  Tween::Scale(text->Object(), 1.5f, 0.5).Ease(Ease::OutBack);
}

void FireworkActivity::Initialize() {
  doReward = uploadData = false;
  PracticeActivity::Initialize();
  RuvoVoiceManager::Instance().Initialize();
  if (ear) ear->SetActive(false);
  if (!poemDataList.empty()) CreateFireworks(WordsOf(poemDataList.front()));
}

void FireworkActivity::StartPractice() {
  PracticeActivity::StartPractice();
  playing = Start(Play());
}

Routine FireworkActivity::Play() {
  RuvoVoiceManager& service = RuvoVoiceManager::Instance();
  if (!service.HasPermissions()) {
    co_await WaitForCallback([&](Callback<> answered) {
      service.OnSDKPermissionsUpdated.Add(this, [answered](bool) { answered(); });
      service.RequestNeededPermissions();
    });
    if (!service.HasPermissions() && !fliesUnheard) co_return FinishWithTransition();
  }

  for (std::size_t i = 0; i < poemDataList.size(); ++i) {
    const auto& line = poemDataList[i];
    if (i > 0) {
      co_await WaitForCallback([](Callback<> covered) {
        using Cover = ZM::LK::Core::Transition;
        Cover::Play(Cover::Instance(), Cover::TransitionState::StartTransition, covered);
      });
    }
    if (i > 0) CreateFireworks(WordsOf(line));
    if (i == 0) co_await Seconds(ActivitySoundManager::Play(startSound));
    co_await Seconds(ActivitySoundManager::Play(line.soundInfo));
    if (service.HasPermissions()) co_await Listen(WordsOf(line));
    for (const auto& rocket : fireworkList) {
      rocket->Launch();
      co_await Seconds(launchInteralTime);
    }
    for (const auto& watcher : watchers) watcher->Play("Congratulate1");
    co_await Seconds(5);
  }
  for (const auto& watcher : watchers) watcher->Play("WaveBye");
  co_await Seconds(ActivitySoundManager::Play(endSound));
  co_await Ref(LessonUtils::Instance())->PlayReward({});
  FinishWithTransition();
}

void FireworkActivity::CreateFireworks(const std::string& line) {
  if (templateList.empty()) throw std::runtime_error("FireworkActivity: its templateList is empty");
  for (const auto& rocket : std::exchange(fireworkList, {})) rocket->Object().Destroy();
  const int count = utf8::Count(line);
  // The rockets of a long line are smaller, and stand on the rack like the others.
  constexpr float kGapsThatFit = 4, kFoot = -1.5f;  // the lower end of a rocket of full size
  const float size = std::min(1.f, kGapsThatFit / static_cast<float>(std::max(count - 1, 1)));
  for (int i = 0; i < count; ++i) {
    const SceneObject& pattern = templateList[templateIndex++ % templateList.size()]->Object();
    SceneObject& rocket = Duplicate(pattern, leftPos->Parent());
    rocket.SetName(fmt::format("{}_{}", pattern.Name(), i));
    const float part = count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0.5f;
    rocket.transform.SetLocalPosition(
        glm::mix(leftPos->transform.LocalPosition(), rightPos->transform.LocalPosition(), part) +
        glm::vec3(0, kFoot * (1 - size), 0));
    rocket.transform.SetLocalScale(rocket.transform.LocalScale() * size);
    rocket.SetActive(true);
    fireworkList.emplace_back(&rocket.Need<Firework>())->SetData(std::string(utf8::Part(line, i, 1)));
  }
  correctArr.assign(fireworkList.size(), false);
}

/// Listens until the service has finished, all fuses burn, or the time is over. A silent child gets its fireworks too.
Routine FireworkActivity::Listen(std::string line) {
  constexpr double patience = 10;
  RuvoVoiceManager& service = RuvoVoiceManager::Instance();
  if (ear) ear->SetActive(true);
  isRecording = true;
  service.SetDefaultVeeManagerConfig();
  service.StartEvaluation(line, Bind(this, &FireworkActivity::CheckForSetOnFire),
                          Bind(this,
                               [this](const EvaluationResult& result) {
                                 CheckForSetOnFire(result);
                                 StopListening();
                               }),
                          {});
  co_await Until([&] { return !isRecording || std::ranges::count(correctArr, false) == 0; }, patience);
  StopListening();
  co_await Seconds(0.5);  // time to see the last fuse
}

void FireworkActivity::CheckForSetOnFire(const EvaluationResult& result) {
  if (!isRecording || !result.Details) return;
  for (std::size_t i = 0; i < std::min(result.Details->size(), correctArr.size()); ++i) {
    if (correctArr[i] || (*result.Details)[i].Score <= 0) continue;
    correctArr[i] = true;
    fireworkList[i]->SetOnFire();
  }
}

void FireworkActivity::StopListening() {
  if (!std::exchange(isRecording, false)) return;
  RuvoVoiceManager::Instance().CancelEvaluation();  // the recording isn't needed
  if (ear) ear->SetActive(false);
}

// Called early when a tester skips the activity.
void FireworkActivity::CheckRewardAndFinish() {
  playing.Stop();
  StopListening();
  PracticeActivity::CheckRewardAndFinish();
}

void FireworkActivity::OnDisabled() {
  if (World::IsRunning()) StopListening();
}

}  // namespace Inkleaf
