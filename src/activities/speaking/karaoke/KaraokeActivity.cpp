#include "activities/speaking/karaoke/KaraokeActivity.h"

#include "analytics/LKAnalytics.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/base/Random.h"
#include "engine/tween/Tween.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "video/lesson/VideoManager.h"

namespace Inkleaf {

using namespace engine;
using ZM::LK::Core::ActivitySoundManager;

namespace {
constexpr float kRecordingUp = -4.61f;  // the height of videoRecording while the child sings
constexpr int kMostBubbles = 20;
}  // namespace

void KaraokeActivity::Read(const KaraokeLessonModule& module) {
  if (!IsInVideoManager()) return;
  if (!module.setupVideoFinishCallback) throw std::runtime_error("expected a videoUrlKey outside a video task");
  module.setupVideoFinishCallback(Bind(this, [this](const Callback<>&) { OnVideoPlayFinish(); }));
}

VideoScreen& KaraokeActivity::FilmScreen() const {
  if (IsInVideoManager()) return *Ref(VideoManager::Instance())->screen;
  return *Ref(dynamic_cast<VideoScreen*>(Ref(PracticeManager::Instance())->VideoController()));
}

void KaraokeActivity::Initialize() {
  defaultRecordTime = 300;
  OpenVoiceActivity::Initialize();
  videoRetryButton->onClick.Add(this, [this] {
    if (phase == Phase::Singing) Go(Phase::Between, StopRecordingAndReStartKaraoke());
  });
}

void KaraokeActivity::DoStart() {
  UploadActivityData();  // the exercise counts as done when it starts
  LKAnalytics::ActionExerciseStart(CurrentExerciseId());
  OpenVoiceActivity::DoStart();
}

void KaraokeActivity::UploadActivityData() {
  if (!std::exchange(handedIn, true)) return OpenVoiceActivity::UploadActivityData();
  const auto& data = ::LK::Core::LKDataManager::Instance();
  if (!data.currentCourseInfo || !data.currentCourseTaskInfo) return;  // played outside of any course
  ::LK::Core::LKProgressDataManager::AmendCourseExerciseData(GetUpLoadData(data.CurrentQuestionIndex()));
}

void KaraokeActivity::Go(Phase next, Routine routine) {
  phase = next;
  going.Stop();
  going = Start(std::move(routine));
}

// The song.

void KaraokeActivity::StartPractice() {
  OpenVoiceActivity::StartPractice();
  VideoScreen& screen = FilmScreen();
  screen.ToggleControls(false);
  screen.VideoController().OnVideoPlayerStateChanged.Add(this, &KaraokeActivity::OnVideoPlayerStateChanged);
  if (!IsInVideoManager()) screen.onVideoPlaybackFinished.Add(this, &KaraokeActivity::OnVideoPlayFinish);
  Go(Phase::Between, StartOpening());
}

Routine KaraokeActivity::StartOpening() {
  co_await Seconds(ActivitySoundManager::Play(openingSound));
  co_await Sing();
}

/// Hides the opening when the film is visible, however long it takes to load.
Routine KaraokeActivity::HideOpening() {
  co_await Until([this] {
    const bool shown = IsInVideoManager() ? VideoManager::Instance()->IsVideoRendererEnable()
                                          : PracticeManager::Instance()->IsVideoRendererEnable();
    return shown || phase != Phase::Singing;
  });
  openingVisual->SetActive(false);
}

Routine KaraokeActivity::Sing() {
  phase = Phase::Singing;
  videoRetryButton->Object().SetActive(true);
  Tween::KillAll(*videoRecording);
  Tween::Move(*videoRecording, Axis::Y, kRecordingUp, 0.5);
  PlayFilm(false);
  if (openingVisual->IsActive()) Start(HideOpening());
  OnRecordButtonTap();

  co_await Seconds(2);
  for (int count = 0; count < kMostBubbles; ++count) {
    co_await Seconds(2);
    bubbleManager->CreateBubbleByScore(Random::Int(70, 100), 10, Random::Int(0, 4));
  }
}

/// Plays the film from its beginning.
void KaraokeActivity::PlayFilm(bool muted) {
  ZMStreamVideoController& player = FilmScreen().VideoController();
  const Callback<> over = Bind(this, &KaraokeActivity::OnVideoPlayFinish);
  const bool broken = player.State() == VideoPlayerState::Error;
  const bool again = std::exchange(filmOpened, true);
  player.ToggleSound(muted);
  if (!IsInVideoManager()) {
    PracticeManager& task = *Ref(PracticeManager::Instance());
    if (!again || broken || !task.IsVideoRendererEnable()) return task.PlayVideo(lessonModule->videoUrlKey, over, true);
  }
  if (broken) return void(CallAfter(0, over));
  if (again) player.RewindVideo();
  player.OnPressedUIButton(VideoButtonType::Play);
}

void KaraokeActivity::HoldFilm() {
  FilmScreen().PauseVideo();
  FilmScreen().VideoController().ToggleSound(true);
}

void KaraokeActivity::OnVideoPlayerStateChanged(VideoPlayerState state) {
  if (state == VideoPlayerState::Error) OnVideoPlayFinish();  // the child must get the buttons in any case
  if (phase != Phase::Singing && phase != Phase::Listening) FilmScreen().PauseVideo();
}

void KaraokeActivity::StopSinging() {
  StopRecord();
  HoldFilm();
  Tween::KillAll(*videoRecording);
  Tween::Move(*videoRecording, Axis::Y, recordingDown, 0.5);
}

Routine KaraokeActivity::StopRecordingAndReStartKaraoke() {
  StopSinging();
  bubbleManager->BreakAllBubble();
  co_await Seconds(2);
  co_await Sing();
}

void KaraokeActivity::OnVideoPlayFinish() {
  if (phase == Phase::Singing) {
    Go(Phase::Between, OfferChoice());
  } else if (phase == Phase::Listening) {
    phase = Phase::Choosing;
  } else {
    return;
  }
  if (StopFrame() >= 0) FilmScreen().VideoController().SeekToPositionByTime(StopFrame());
  HoldFilm();
}

/// Returns the time in seconds at which the film is stopped after the song; negative for its last picture. The default
/// depends on the semester, because its songs have their own opening.
float KaraokeActivity::StopFrame() const {
  if (lessonModule->finishStopTime >= 0) return lessonModule->finishStopTime;
  const auto semester = ::LK::Core::LKDataManager::Instance().currentSemesterInfo;
  const int index = semester ? semester->index : 0;
  return index == 3 ? 0.1f : index == 2 ? -1 : 1;
}

Routine KaraokeActivity::OfferChoice() {
  StopSinging();
  co_await bubbleManager->CorPlayRewardBubble();
  bubbleManager->BreakAllBubble();
  co_await Seconds(1);
  videoRetryButton->Object().SetActive(false);
  Tween::Move(*finishView, finishViewMoveIn->transform.Position(), 0.3);
  phase = Phase::Choosing;
}

// Hear it, sing again, or go on.

void KaraokeActivity::OnPlayRecordButtonTap() {
  if (phase != Phase::Choosing && phase != Phase::Listening) return;
  phase = Phase::Listening;
  PlayRecording(true);
  LKAnalytics::LogPlayRecord("KLOK");
  PlayFilm(true);
}

/// Returns false if the buttons aren't active.
bool KaraokeActivity::LeaveChoice() {
  if (phase != Phase::Choosing && phase != Phase::Listening) return false;
  phase = Phase::Between;
  StopPlayRecording();
  HoldFilm();
  Tween::KillAll(*finishView);
  Tween::Move(*finishView, finishViewMoveOut->transform.Position(), 0.3);
  return true;
}

void KaraokeActivity::OnRetryButtonTap() {
  if (LeaveChoice()) Go(Phase::Singing, Sing());
}

void KaraokeActivity::OnFinishButtonTap() {
  if (LeaveChoice()) OpenVoiceActivity::OnFinishButtonTap();
}

Routine KaraokeActivity::CorFinishLogic() {
  endingVisual->SetActive(true);
  co_await Seconds(ActivitySoundManager::Play(endingSound));
  CheckRewardAndFinish();
}

void KaraokeActivity::CheckRewardAndFinish() {
  phase = Phase::Between;
  going.Stop();
  StopSinging();
  videoRetryButton->Object().SetActive(false);
  OpenVoiceActivity::CheckRewardAndFinish();
}

/// Restores the player for the next step.
void KaraokeActivity::OnTransitionIn() {
  VideoScreen& screen = FilmScreen();
  screen.VideoController().OnVideoPlayerStateChanged.RemoveAllOf(this);
  screen.VideoController().ToggleSound(false);
  screen.ToggleControls(true);
  if (!IsInVideoManager()) PracticeManager::Instance()->ToggleVideoView(false);
  OpenVoiceActivity::OnTransitionIn();
}

}  // namespace Inkleaf
