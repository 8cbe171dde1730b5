#include "lesson/runner/practice/PracticeManager.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKCustomGameData.h"
#include "content/catalogue/LKDataManager.h"
#include "engine/scene/World.h"
#include "engine/web/WebRequest.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using engine::Bind;
using engine::SceneObject;
using ::LK::Core::LKDataManager;

namespace {

constexpr double kErrorSeconds = 3;  // the screen shows the error for this long

struct Current {
  engine::Ref<PracticeManager> manager;
};

const ::LK::Core::PracticeTaskInfo* CurrentPractice() {
  const auto& task = LKDataManager::Instance().currentCourseTaskInfo;
  return task ? task->asPractice() : nullptr;
}

}  // namespace

PracticeManager* PracticeManager::Instance() { return engine::World::Get().Part<Current>().manager.Get(); }

// The task.

void PracticeManager::OnCreated() { RewardSystem::Instance().ShowRewardBar(); }
void PracticeManager::OnEnabled() { engine::World::Get().Part<Current>().manager = this; }

void PracticeManager::OnStarted() {
  LKAnalytics::LogTaskStart();
  SkipStack::Instance().Register(*this);
  utils = Object().GetBelow<ZM::LK::Core::LessonUtils>();
  utils->Initialize();
  SetUpVideo();
  LoadPractice();
}

void PracticeManager::LoadPractice() {
  const auto* task = CurrentPractice();
  if (!task) return;
  ShowLoadingPopup("PracticeManager");
  auto* there = Object().GetBelow<PracticeRunner>();
  if (there) {
    OnTemplateLoaded(&there->Object());
  } else {
    LoadTemplate(task->Template, "lessons/PracticeRunner");
  }
}

void PracticeManager::OnTemplateLoaded(SceneObject* loaded) {
  if (!loaded) return GiveUp("its runner did not come");
  loaded->SetParent(&Object(), false);
  loaded->transform.SetLocalPosition({});
  runner = loaded->Get<PracticeRunner>();
  if (!runner || !CurrentPractice()) return GiveUp(loaded->Name() + " has no PracticeRunner");

  LKDataManager::Instance().SetCurrentQuestionIndex(0);
  RewardSystem::Instance().ResetContinuousCorrect();
  Begin(CurrentPractice()->lessonModulNameList);
}

void PracticeManager::StartRunner() {
  if (clouds) clouds->Restart();
  runner->StartPractice(Bind(this, &PracticeManager::GotoFinish), Bind(this, [this] { OnTaskCanceled(); }));
}

void PracticeManager::GiveUp(const std::string& reason) {
  engine::log::Error("The task can't be played: {}", reason);
  OnCalledOff();
}

void PracticeManager::OnCalledOff() {
  CloseLoadingPopup();
  OnTaskCanceled();
}

void PracticeManager::GotoFinish() {
  using namespace ZM::LK::Core;
  SkipStack::Instance().Unregister(*this);
  RewardSystem::Instance().HideRewardBar();
  utils->backgroundLoader->ChangeBackgroundImmediately(LessonBackgroundType::Empty, {},
                                                       CustomBackground::DecoType::None);
  OnTaskFinished();
}

void PracticeManager::Skip(SkippableType type) { type == SkippableType::Sub ? OnVideoFinished() : GotoFinish(); }

void PracticeManager::OnDestroyed() {
  if (!engine::World::IsRunning()) return;
  LKAnalytics::LogTaskEnd();
  SkipStack::Instance().Unregister(*this);
  if (Instance() && Instance() != this) return;  // the next task has taken over
  CloseLoadingPopup();
  RewardSystem::Instance().HideRewardBar();
}

// Films.

IVideoScreen* PracticeManager::VideoController() const {
  return videoView ? videoView->GetBelow<IVideoScreen>(engine::Include::Inactive) : nullptr;
}

void PracticeManager::SetUpVideo() {
  UpdateProgressText(0, 0);
  ToggleVideoView(false);
  IVideoScreen* screen = VideoController();
  if (!screen) return;
  screen->onUpdatedFrame.Add(this, &PracticeManager::OnVideoFrame);
  screen->onPlayingOrError.Add(this, &PracticeManager::OnVideoBegan);
  screen->onVideoPlaybackFinished.Add(this, &PracticeManager::OnVideoFinished);
}

void PracticeManager::PlayVideo(const std::string& videoUrlKey, engine::Callback<> playFinishCallback, bool autoPlay) {
  CancelCalls();  // those of the previous film
  onVideoPlayBackFinishedCallback = std::move(playFinishCallback);
  LKLogger::Log("Play Video from key:" + videoUrlKey);
  const auto* film = ::LK::Core::LKCustomGameData::Current().GetVideoData(videoUrlKey);
  IVideoScreen* screen = VideoController();
  if (!film || !screen) {
    engine::log::Error("The film {} is left out: there is no {}.", videoUrlKey, film ? "player" : "such film");
    CallAfter(0, Bind(this, &PracticeManager::OnVideoFinished));
    return;
  }

  LKAnalytics::LogStartPlayVideo();
  autoPlayWhenUnlockScreen = autoPlay;
  videoBegan = filmBroken = false;
  RewardSystem::Instance().HideRewardBar();
  ToggleVideoView(true);
  ToggleVideoRendererEnable(false);
  screen->ShowLoading(true);
  videoUrl = film->Address();
  LKLogger::Log("VideoUrl: " + videoUrl.substr(0, videoUrl.find('?')));
  screen->OpenVideo(videoUrl, film->IsStreamed());
}

void PracticeManager::OnVideoBegan(bool error) {
  VideoController()->ShowLoading(false);
  if (!std::exchange(videoBegan, true)) LKAnalytics::LogVideoBeginPlaying(videoUrl, error);
  filmBroken = error;
  if (!error) return;
  engine::log::Warning("The film {} has broken off, and the task goes on.", engine::AddressForLog(videoUrl));
  CallAfter(kErrorSeconds, Bind(this, &PracticeManager::OnVideoFinished));
}

void PracticeManager::OnVideoFrame(float current, float total) {
  UpdateProgressText(current, total);
  if (current > 0.2f && !pictureShown) ToggleVideoRendererEnable(true);  // until then it may show the previous film
}

void PracticeManager::OnVideoFinished() { std::exchange(onVideoPlayBackFinishedCallback, {})(); }

void PracticeManager::OnPause(bool paused) {
  if (!paused && autoPlayWhenUnlockScreen && VideoController() && videoView->IsActive())
    VideoController()->ResumeVideo();
}

void PracticeManager::PauseVideo() {
  if (IVideoScreen* screen = VideoController()) screen->PauseVideo();
}

void PracticeManager::ToggleVideoView(bool on) {
  if (videoView) videoView->SetActive(on);
}

void PracticeManager::ToggleVideoRendererEnable(bool enable) {
  pictureShown = enable;
  if (IVideoScreen* screen = VideoController()) screen->ShowPicture(enable);
}

void PracticeManager::UpdateProgressText(float current, float total) {
  if (!progressText) return;
  const int at = static_cast<int>(current), of = static_cast<int>(total);
  progressText->SetText(fmt::format("{:02}:{:02}/{:02}:{:02}", at / 60, at % 60, of / 60, of % 60));
}

}  // namespace Inkleaf
