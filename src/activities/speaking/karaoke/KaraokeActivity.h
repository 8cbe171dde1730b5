#pragma once

#include "activities/speaking/open/OpenVoiceActivity.h"
#include "activities/speaking/poems/BubbleManager.h"
#include "engine/ui/Button.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "video/player/IZMVideoController.h"

namespace Inkleaf {

class VideoScreen;

/// "卡拉OK": the child sings along with a film. Afterwards it can hear its recording with the film, or sing again. The
/// module's videoUrlKey selects the film; without a key, it is the film of the video task that contains this activity.
class KaraokeActivity : public OpenVoiceActivity, public Reads<KaraokeLessonModule> {
 public:
  SoundAsset openingSound, endingSound;
  engine::Ref<engine::SceneObject> openingVisual, endingVisual;
  engine::Ref<BubbleManager> bubbleManager;
  engine::Ref<engine::SceneObject> videoRecording;  // peeps in while the child sings
  float recordingDown = -7;                         // the height of videoRecording at other times
  engine::Ref<engine::Button> videoRetryButton;
  engine::Ref<engine::SceneObject> finishViewMoveIn, finishViewMoveOut;

  void Initialize() override;
  void DoStart() override;
  int GetStarNum() override { return 3; }
  void CheckRewardAndFinish() override;

 private:
  /// The film runs only while the child sings or listens.
  enum class Phase { Between, Singing, Choosing, Listening };

  void Read(const KaraokeLessonModule& module) override;
  bool IsInVideoManager() const { return lessonModule->videoUrlKey.empty(); }
  VideoScreen& FilmScreen() const;

  void StartPractice() override;
  void UploadActivityData() override;
  engine::Routine StartOpening();
  engine::Routine HideOpening();
  engine::Routine Sing();
  void PlayFilm(bool muted);
  void HoldFilm();
  void StopSinging();
  engine::Routine StopRecordingAndReStartKaraoke();
  void OnVideoPlayerStateChanged(VideoPlayerState state);
  void OnVideoPlayFinish();
  float StopFrame() const;
  engine::Routine OfferChoice();

  bool LeaveChoice();
  void OnPlayRecordButtonTap() override;
  void OnRetryButtonTap() override;
  void OnFinishButtonTap() override;
  engine::Routine CorFinishLogic() override;
  void OnTransitionIn() override;
  void Go(Phase next, engine::Routine routine);

  Phase phase = Phase::Between;
  bool filmOpened = false, handedIn = false;
  engine::RoutineHandle going;
};
ENGINE_DESCRIBE(KaraokeActivity, (OpenVoiceActivity),
                (openingSound, endingSound, openingVisual, endingVisual, bubbleManager, videoRecording, recordingDown,
                 videoRetryButton, finishViewMoveIn, finishViewMoveOut))

}  // namespace Inkleaf
