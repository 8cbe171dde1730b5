#include "lesson/runner/practice/LessonModuleInjecter.h"

#include "content/lessons/RemoteContentLoader.h"
#include "engine/base/Log.h"
#include "engine/scene/Time.h"
#include "lesson/runner/activity/ActivityLoader.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/runner/practice/ExerciseRecord.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Asset;
using engine::Callback;
using engine::Include;
using engine::Routine;
using engine::SceneObject;

namespace {

// Seconds to wait for a module or a template, without the time of a download. After one of them has failed to come in
// time, the child waits only the short time for each of the others, downloads included.
constexpr double kFullPatience = 30, kShortPatience = 2;

/// A result that a routine waits for, with a time limit.
template <class T>
class Awaited : public engine::Owner {
 public:
  T value{};
  bool came = false;

  Callback<T> Receiver() {
    return engine::Bind(this, [this](const T& answer) { value = answer, came = true; });
  }
  auto Within(double patience) const {
    return engine::Until([this, patience, left = patience, last = engine::Time::UnscaledNow()]() mutable {
      const double passed = engine::Time::UnscaledNow() - std::exchange(last, engine::Time::UnscaledNow());
      if (patience < kFullPatience || !engine::RemoteContent::Get().IsDownloading()) left -= passed;
      return came || left < 0 || IsCalledOff();
    });
  }
  /// Whether the user sent the download to the background instead of waiting for it.
  bool IsCalledOff() const { return !came && RemoteContentLoader::Manager::DownloadsSentToBackground() != sentBefore; }
  double PatienceForNext(double patience) const {
    return !value && engine::Time::UnscaledNow() - began > kShortPatience ? kShortPatience : patience;
  }

 private:
  double began = engine::Time::UnscaledNow();
  int sentBefore = RemoteContentLoader::Manager::DownloadsSentToBackground();
};

/// Stands for a module that was left out, and takes its exercise id.
class LeftOutStep : public ZM::LK::Core::Activity {
 public:
  void Initialize() override {}
  void DoToggleEnable(bool) override {}
  void DoStart() override {
    PassOverQuestion();
    DoFinish();
  }
};
ENGINE_DESCRIBE(LeftOutStep, (ZM::LK::Core::Activity), ())

}  // namespace

void LessonModuleInjecter::Injecter(std::vector<std::string> moduleNameList, Callback<int> onModuleLoaded,
                                    Options options) {
  StopRoutines();
  Start(Inject(std::move(moduleNameList), std::move(onModuleLoaded), std::move(options)));
}

Routine LessonModuleInjecter::Inject(std::vector<std::string> names, Callback<int> onModuleLoaded, Options options) {
  patience = kFullPatience;
  activityList.clear();
  newSoundInfoList.clear();
  bool first = true, afterFollowRead = false, hinted = false;
  for (const std::string& name : names) {
    if (!first) co_await engine::NextFrame();  // one module per frame, so that the loading ring keeps turning
    Awaited<Asset<LessonModule>> asked;
    RemoteContentLoader::GetLessonModule<LessonModule>(name, asked.Receiver());
    co_await asked.Within(patience);
    if (asked.IsCalledOff()) co_return onModuleLoaded(-1);
    patience = asked.PatienceForNext(patience);
    const Asset<LessonModule> module = asked.value;
    if (!module) {
      engine::log::Error("The lesson module {} did not come, and is left out.", name);
      LeaveOut(nullptr);
      continue;
    }

    if (first && airPlaneTransition) {
      airPlaneTransition->currentTransitionType = module->GetFlags().videoTransitionType;
      airPlaneTransition->viewIndex = module->GetFlags().airPlaneViewIndex;
    }
    auto* followRead = dynamic_cast<FollowReadLessonModule*>(module.Get());
    if (followRead) {
      // The hint that explains following is shown once, and not directly after a film has stopped.
      const bool abrupt = options.isVideoScene && (first || afterFollowRead);
      followRead->isHintVisualOpen = !abrupt && !std::exchange(hinted, true);
    }
    if (auto* karaoke = dynamic_cast<KaraokeLessonModule*>(module.Get())) {
      karaoke->setupVideoFinishCallback = options.setupVideoFinishCallback;
    }
    co_await InjectActivity(module);
    first = false;
    afterFollowRead = followRead;
  }

  const int injected = static_cast<int>(activityList.size());
  if (!options.isVideoScene) CoverChanges();  // a film that has stopped stays in view
  for (const auto& activity : activityList) activity->SetActive(true);
  if (auto* sounds = Object().GetBelow<ZM::LK::Core::ActivitySoundManager>(Include::Inactive)) {
    sounds->soundPlayer->Object().GetAllBelow<SoundList>(Include::Inactive).at(0)->sounds = newSoundInfoList;
  }
  onModuleLoaded(injected);
}

Routine LessonModuleInjecter::InjectActivity(Asset<LessonModule> module) {
  // The activity is created below a temporary object. If it comes too late, that object is gone, and the activity is
  // destroyed.
  SceneObject& waitingRoom = SceneObject::Make("Coming", &Object());
  Awaited<SceneObject*> made;
  const Callback<SceneObject*> receive = made.Receiver();
  LessonModule::CreateActivity(module, waitingRoom, engine::Bind(&made, [receive](SceneObject* activity) {
                                 if (activity) activity->SetActive(false);
                                 receive(activity);
                               }));
  co_await made.Within(patience);
  patience = made.PatienceForNext(patience);
  if (SceneObject* activity = made.value) {
    activity->SetParent(&ActivityParent());
    activity->SetName(module->ActivityName());
    activityList.emplace_back(activity);
    for (auto* loader : activity->GetAllBelow<ZM::LK::Core::ActivityLoader>(Include::Inactive)) loader->LoadActivity();
    AddSounds(module->Sounds());
    if (const auto* own = activity->Get<SoundList>()) AddSounds(own->sounds);
  } else {
    engine::log::Error("未找到{}的Template", module->ActivityName());
    LeaveOut(module.Get());
  }
  waitingRoom.Destroy();
}

void LessonModuleInjecter::LeaveOut(const LessonModule* module) {
  const bool hasResult = !module || module->GetFlags().doReward || module->GetFlags().uploadData;
  if (hasResult) SceneObject::Make("LeftOut", &ActivityParent()).Add<LeftOutStep>();
}

void LessonModuleInjecter::AddSounds(const std::vector<SoundAsset>& more) {
  for (const SoundAsset& sound : more) CommonUtils::AddNoRepeat(newSoundInfoList, sound);
}

void LessonModuleInjecter::CoverChanges() {
  using ZM::LK::Core::Activity;
  const auto lastPracticeOf = [](const SceneObject& step) -> PracticeActivity* {
    const auto practices = step.GetAllBelow<PracticeActivity>(Include::Inactive);
    return practices.empty() ? nullptr : practices.back();
  };
  if (std::ranges::none_of(activityList, [&](const auto& step) { return lastPracticeOf(*step); })) return;
  for (std::size_t i = 0; i < activityList.size(); ++i) {
    PracticeActivity* practice = lastPracticeOf(*activityList[i]);
    const bool isLast = i + 1 == activityList.size();
    if (!practice && !isLast) continue;  // it is a cover itself, or the next one begins in front of its picture
    const bool opensAgain = isLast || lastPracticeOf(*activityList[i + 1]);
    if (practice && activityList[i]->GetAllBelow<Activity>(Include::Inactive).back() == practice) {
      practice->FinishWithTransitionIn = opensAgain;
      practice->FinishWithZumoHead = isLast;
    } else if (isLast) {
      engine::Resources::Load<engine::Template>(std::string(LessonModule::activityTemplateFolderPath) + "ZumoHeadEnd")
          ->Make(&ActivityParent());
    } else if (opensAgain) {
      SceneObject& change = SceneObject::Make("Change", &ActivityParent());
      change.SetSiblingIndex(activityList[i]->SiblingIndex() + 1);
      change.Add<ZM::LK::Core::TransitionActivity>().currentTransitionState =
          ZM::LK::Core::Transition::TransitionState::TransitionIn;
    }
  }
}

SceneObject& LessonModuleInjecter::ActivityParent() const {
  for (const char* path : {"Activities/ActivityInejctNode", "Activities"}) {
    if (SceneObject* found = Object().Find(path)) return *found;
  }
  throw engine::MissingReference("a runner needs a child \"Activities\"");
}

}  // namespace Inkleaf
