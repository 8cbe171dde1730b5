#pragma once

#include "engine/animation/TweenAnimation.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/IVideoScreen.h"
#include "lesson/runner/practice/TaskPlayer.h"

namespace Inkleaf {

/// Plays the current practice task on the stage below it, and shows the films of its steps. If there is already a
/// PracticeRunner below it, that one is used instead of the task's own. Destroy the manager to leave the task early.
class PracticeManager : public TaskPlayer {
 public:
  engine::Ref<engine::SceneObject> videoView;  // contains an IVideoScreen; hidden until a film plays
  engine::Ref<engine::Text> progressText;
  engine::Ref<engine::TweenAnimation> clouds;  // lie over the stage, and open when the task begins

  engine::Event<> OnTaskFinished;
  /// The user gave up unsent results or cancelled a download, or none of the content could be loaded.
  engine::Event<> OnTaskCanceled;

  /// Returns the manager that was enabled last; null outside a practice task.
  static PracticeManager* Instance();
  /// Returns null until the runner is loaded.
  PracticeRunner* Runner() const { return runner.Get(); }
  void GotoFinish();

  /// Calls back at the end of the film, or, with a line in the log, if there is no such film or it is interrupted.
  void PlayVideo(const std::string& videoUrlKey, engine::Callback<> playFinishCallback, bool autoPlayWhenUnlockScreen);
  /// Whether the last film has ended with an error.
  bool IsFilmBroken() const { return filmBroken; }
  void PauseVideo();
  void ToggleVideoView(bool on);
  void ToggleVideoRendererEnable(bool enable);
  bool IsVideoRendererEnable() const { return pictureShown; }
  void ToggleAutoPlayWhenUnlockScreen(bool flag) { autoPlayWhenUnlockScreen = flag; }
  /// Shows the film's position and length, such as "01:15/02:05".
  void UpdateProgressText(float current, float total);
  IVideoScreen* VideoController() const;

  void Skip(SkippableType type) override;

  void OnCreated() override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnPause(bool paused) override;
  void OnDestroyed() override;

 private:
  void LoadPractice();
  void OnTemplateLoaded(engine::SceneObject* loaded) override;
  void StartRunner() override;
  void GiveUp(const std::string& reason) override;
  void OnCalledOff() override;

  void SetUpVideo();
  void OnVideoFrame(float current, float total);
  void OnVideoBegan(bool error);
  void OnVideoFinished();

  engine::Callback<> onVideoPlayBackFinishedCallback;
  std::string videoUrl;
  bool autoPlayWhenUnlockScreen = false;
  bool pictureShown = false;
  bool videoBegan = false, filmBroken = false;
};
ENGINE_DESCRIBE(PracticeManager, (TaskPlayer), (videoView, progressText, clouds))

}  // namespace Inkleaf
