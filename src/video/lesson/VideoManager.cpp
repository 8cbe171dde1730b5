#include "video/lesson/VideoManager.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKCustomGameData.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/RemoteContentLoader.h"
#include "engine/fields/Enum.h"
#include "engine/stage/Afterimage.h"
#include "engine/web/WebRequest.h"
#include "lesson/loading/Loader.h"
#include "lesson/runner/practice/ExerciseRecord.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/stage/LessonUtilsHolder.h"

namespace Inkleaf {

using engine::Bind;
using engine::SceneObject;
using ::LK::Core::LKDataManager;
using namespace ZM::LK::Core;

namespace {

constexpr double kTemplatePatience = 30;  // seconds; the loading popup blocks the back key meanwhile
constexpr std::string_view kKaraokeName = "卡拉OK", kSeriesName = "墨叶奇遇";

struct Current {
  engine::Ref<VideoManager> manager;
};

}  // namespace

VideoManager* VideoManager::Instance() { return engine::World::Get().Part<Current>().manager.Get(); }
void VideoManager::OnEnabled() { engine::World::Get().Part<Current>().manager = this; }

// The film.

void VideoManager::OnStarted() {
  LKAnalytics::LogTaskStart();
  const auto task = LKDataManager::Instance().currentCourseTaskInfo;
  if (!task || !task->asVideo()) throw std::runtime_error("the current task is no video task");
  interactions = task->asVideo()->interactions;
  for (Interaction& one : interactions) {
    if (one.EndTime <= one.StartTime) one.isLoopVideo = false;  // or the film would begin again after it
  }
  isKaraoke = task->taskName == kKaraokeName;

  utils = Object().GetBelow<LessonUtils>();
  utils->Initialize();
  utilsHolder->SetUtils(utils.Get());
  RewardSystem::Instance().ResetContinuousCorrect();
  RewardSystem::Instance().HideRewardBar();
  SkipStack::Instance().Register(*this);

  VideoController().OnVideoPlayerStateChanged.Add(this, &VideoManager::OnVideoPlayerStateChanged);
  VideoController().OnVideoPlaybackSeekPosition.Add(this, &VideoManager::OnSeek);
  screen->onUpdatedFrame.Add(this, &VideoManager::PlayerOnUpdatedFrame);
  screen->onVideoPlaybackFinished.Add(this, &VideoManager::OnVideoPlaybackFinished);
  OpenVideo(*task);
  if (isKaraoke && !interactions.empty()) StartInteraction(0);
}

void VideoManager::OpenVideo(const ::LK::Core::CourseTaskInfo& task) {
  const auto* film =
      task.taskName == kSeriesName ? nullptr : ::LK::Core::LKCustomGameData::Current().GetVideoData(task);
  videoUrl = film ? film->Address() : task.asVideo()->url;
  LKLogger::Log("Play Video from:" + engine::AddressForLog(videoUrl));
  if (!isKaraoke) LKAnalytics::LogStartPlayVideo();
  screen->ShowPicture(false);
  screen->ShowLoading(true);
  if (videoUrl.empty()) return VideoController().SetVideoPlayerState(VideoPlayerState::Error);
  screen->OpenVideo(videoUrl, film && film->IsStreamed(), !isKaraoke);
}

void VideoManager::OnVideoPlayerStateChanged(VideoPlayerState state) {
  using enum VideoPlayerState;
  LKLogger::Log(fmt::format("OnVideoPlayerStateChanged: {}", engine::EnumName(state)));
  if (state == MetaDataReady) AddStopPointTags();
  if (state != Playing && state != Error) return;
  screen->ShowLoading(false);
  if (!std::exchange(began, true) && !isKaraoke) LKAnalytics::LogVideoBeginPlaying(videoUrl, state == Error);
}

void VideoManager::AddStopPointTags() {
  const float length = VideoController().GetFullVideoLengthInSeconds();
  ZMLogger::Log(fmt::format("Video clip length is : {}", length));
  // the event is repeated when another quality is selected
  for (const auto& tag : std::exchange(tags, {})) tag->Destroy();
  const auto add = [&](std::size_t number, float seconds) {
    SceneObject& tag = Duplicate(*stopPointTag);
    tag.SetName(fmt::format("Stop{}", number));
    tag.SetActive(true);
    tag.NeedBelow<engine::Text>().SetText(std::to_string(number));
    engine::Rectangle::Of(tag).SetOffset({stopPointsParent->Size().x * seconds / length + 5, 0});
    tags.emplace_back(&tag);
  };
  for (std::size_t i = 0; i < interactions.size(); ++i) {
    add(i + 1, interactions[i].StartTime);
    if (interactions[i].isLoopVideo) add(i + 1, interactions[i].EndTime);
  }
}

void VideoManager::PlayerOnUpdatedFrame(float current, float total) {
  const auto clock = ZMStreamUIVideoController::GetTimeString;
  progressText->SetText(clock(current) + "/" + clock(total));
  if (screen->uiController->IsVideoBarBeingDragged()) return;
  // The first picture is ready before the film moves. So show it once the film has started, also at position 0.
  if (!IsVideoRendererEnable() && (current > 0 || (began && !isKaraoke))) screen->ShowPicture(true);
  if (running || finishing || !began) return;

  const float from = std::exchange(playedTo, std::max(playedTo, current));
  for (std::size_t i = 0; i < interactions.size(); ++i) {
    const float stop = interactions[i].StartTime;
    if (i != lastEntered && from < stop && stop <= current) return StartInteraction(i);
  }
}

void VideoManager::OnSeek(float milliseconds) {
  playedTo = std::max(milliseconds / 1000, 0.f) - 0.05f;  // a little earlier, so that seeking to a stop triggers it
  lastEntered.reset();
  RewardSystem::Instance().ResetContinuousCorrect();
}

float VideoManager::CalculateRealSeekPosition(float newValue) const {
  const float length = VideoController().GetFullVideoLengthInSeconds(), seconds = newValue * length;
  for (const Interaction& one : interactions) {
    if (one.isLoopVideo && one.StartTime < seconds && seconds < one.EndTime) return one.EndTime / length;
  }
  return newValue;
}

void VideoManager::ForwardVideo() {
  float to = VideoController().GetCurrentVideoTimeInSeconds() + ZMStreamVideoController::kJump;
  for (const Interaction& one : interactions) {
    if (one.StartTime > playedTo) to = std::min(to, one.StartTime);  // perhaps reached, but not asked yet
  }
  VideoController().SeekToPositionByTime(to);
}

void VideoManager::OnPause(bool paused) {
  // The controls are hidden during an activity, so the loop must continue by itself.
  const Interaction* interaction = CurrentInteraction();
  if (paused || !interaction) return;
  if (isKaraoke) {
    screen->ResumeVideo();
  } else if (interaction->isLoopVideo) {
    VideoController().MediaPlayer().Play();
  }
}

// The interactions.

const VideoManager::Interaction* VideoManager::CurrentInteraction() const {
  return running ? &interactions.at(*running) : nullptr;
}

void VideoManager::StartInteraction(std::size_t index) {
  running = lastEntered = index;
  const Interaction& interaction = interactions.at(index);
  LKLogger::Log(
      fmt::format("Video stop and start interaction...\r\ncurrent={},total={},_videoProgress={:.1f},FrameRate={}",
                  VideoController().GetCurrentVideoTimeInSeconds(), VideoController().GetFullVideoLengthInSeconds(),
                  interaction.StartTime, VideoController().GetCurrentVideoFrameRate()));
  int questionsBefore = 0;
  for (std::size_t i = 0; i < index; ++i) questionsBefore += interactions[i].UploadDataNum;
  LKDataManager::Instance().SetCurrentQuestionIndex(questionsBefore);

  if (interaction.isLoopVideo) {
    VideoController().StartLoopVideo(interaction.StartTime, interaction.EndTime);
  } else {
    PauseVideo();
  }
  screen->ToggleControls(false);
  ShowLoadingPopup("VideoManager");
  CallAfter(kTemplatePatience, Bind(this, [this] { OnTemplateLoaded(nullptr); }));
  LoadTemplate(interaction.Template, "film/Interaction");
}

void VideoManager::OnTemplateLoaded(SceneObject* loaded) {
  CancelCalls();
  if (!loaded) return GiveUp("its template did not come");
  if (!running || runner) return loaded->Destroy();  // the interaction was skipped while its template was loaded
  runner = loaded->Get<InteractionRunner>();
  if (!runner) {
    loaded->Destroy();
    return GiveUp("its template has no InteractionRunner");
  }
  loaded->SetParent(&Object(), false);
  Begin(CurrentInteraction()->lessonModuleNameList,
        {.isVideoScene = true, .setupVideoFinishCallback = Bind(this, &VideoManager::SetupVideoFinishCallback)});
}

void VideoManager::StartRunner() { runner->StartRun(Bind(this, &VideoManager::FinishInteraction)); }

void VideoManager::GiveUp(const std::string& reason) {
  if (!running) return;
  engine::log::Error("Stop {} of the film is left out: {}", *running + 1, reason);
  for (int i = 0; i < CurrentInteraction()->UploadDataNum; ++i) PassOverQuestion();
  FinishInteraction();
}

void VideoManager::FinishInteraction() {
  if (!running) return;
  const Interaction& interaction = *CurrentInteraction();
  ClearInteraction();
  if (isKaraoke) return GotoFinish();

  ZMStreamVideoController& player = VideoController();
  playedTo =
      interaction.isLoopVideo ? interaction.EndTime : interaction.StartTime + 1 / player.GetCurrentVideoFrameRate();
  LKLogger::Log(fmt::format("InteractionFinish:{}", playedTo));
  screen->ToggleControls(true);
  if (player.State() == VideoPlayerState::Error) return;
  if (playedTo >= player.GetFullVideoLengthInSeconds()) return GotoFinish();
  player.ResumeVideo(playedTo);
  // the state may be "paused" if the application was in the background
  player.SetVideoPlayerState(VideoPlayerState::Playing);
  playedTo -= 0.001f;  // so that a stop directly at the end of a loop isn't skipped
}

void VideoManager::ClearInteraction() {
  if (!std::exchange(running, std::nullopt)) return;
  CancelCalls();
  if (runner) std::exchange(runner, nullptr)->Object().Destroy();
  CloseLoadingPopup();
  RemoteContentLoader::ClearCache();
  RewardSystem::Instance().HideRewardBar();
  utils->backgroundLoader->ChangeBackgroundImmediately(LessonBackgroundType::Empty, {},
                                                       CustomBackground::DecoType::None);
  Start(engine::Afterimage::FadeOut());
}

void VideoManager::SkipToNextInteraction() {
  if (isKaraoke) return OnVideoPlaybackFinished();
  const float now = running ? CurrentInteraction()->StartTime : VideoController().GetCurrentVideoTimeInSeconds();
  std::optional<std::size_t> next;
  for (std::size_t i = 0; i < interactions.size(); ++i) {
    const float stop = interactions[i].StartTime;
    if (stop > now && (!next || stop < interactions[*next].StartTime)) next = i;
  }
  if (!next) return GotoFinish();
  ClearInteraction();
  // the film shows the picture to which the activities refer
  VideoController().ResumeVideo(interactions[*next].StartTime);
  StartInteraction(*next);
}

// The end.

void VideoManager::OnVideoPlaybackFinished() {
  if (isKaraoke && running) return videoFinishCallback(Bind(this, &VideoManager::GotoFinish));
  const float length = VideoController().GetFullVideoLengthInSeconds();
  PlayerOnUpdatedFrame(length, length);  // there may be a stop at the last picture
  if (!running) GotoFinish();
}

void VideoManager::GotoFinish() {
  if (std::exchange(finishing, true)) return;
  SkipStack::Instance().Unregister(*this);
  ClearInteraction();
  PauseVideo();
  screen->ToggleControls(false);
  utilsHolder->ChangeBackground(Bind(this, [this] { OnTaskFinished(); }));
}

void VideoManager::GoBack() { Loader::LoadScene("Tasks", LoadingScreenType::Normal); }

void VideoManager::OnDestroyed() {
  if (!engine::World::IsRunning()) return;
  LKAnalytics::LogTaskEnd();
  SkipStack::Instance().Unregister(*this);
  CloseLoadingPopup();
  if (running) RewardSystem::Instance().HideRewardBar();
}

}  // namespace Inkleaf
