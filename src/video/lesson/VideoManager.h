#pragma once

#include "content/catalogue/CourseInfo.h"
#include "lesson/runner/practice/TaskPlayer.h"
#include "video/lesson/InteractionRunner.h"
#include "video/lesson/VideoScreen.h"

namespace ZM::LK::Core {
class LessonUtilsHolder;
}

namespace Inkleaf {

/// Plays the current video task when its object starts. At each interaction the film pauses or loops while the
/// interaction's activities are played, and then continues. Destroy the object to cancel the task.
class VideoManager : public TaskPlayer, public IVideoTask {
 public:
  using Interaction = ::LK::Core::Interaction;

  engine::Ref<VideoScreen> screen;
  engine::Ref<engine::Rectangle> stopPointsParent;  // the parent of the stop marks, over the progress bar
  engine::Ref<engine::SceneObject> stopPointTag;
  engine::Ref<engine::Text> progressText;
  engine::Ref<ZM::LK::Core::LessonUtilsHolder> utilsHolder;

  /// Returns the instance that was enabled last; null outside a video task.
  static VideoManager* Instance();
  ZMStreamVideoController& VideoController() const { return screen->VideoController(); }
  /// Returns the running interaction, or null.
  const Interaction* CurrentInteraction() const;
  /// Returns the index of the running interaction, or of the last one.
  std::size_t CurrentInteractionIndex() const { return running.value_or(lastEntered.value_or(0)); }

  /// Takes and returns a fraction of the film's length. A position inside a loop is moved to the loop's end.
  float CalculateRealSeekPosition(float newValue) const;
  /// Jumps ahead, but not over a question.
  void ForwardVideo();
  void PauseVideo() { VideoController().PauseVideo(); }
  bool IsVideoRendererEnable() const { return screen->videoRenderer->IsEnabled(); }
  void ToggleVideoRendererEnable(bool enable) { screen->ShowPicture(enable); }
  /// For karaoke. At the end of the film this callback is called instead of ending the task. Its argument ends the
  /// task.
  void SetupVideoFinishCallback(engine::Callback<engine::Callback<>> callback) {
    videoFinishCallback = std::move(callback);
  }
  void GotoFinish();
  /// Returns to the tasks if the film is played in a separate scene.
  void GoBack();

  void Skip(SkippableType type) override { type == SkippableType::Main ? GotoFinish() : SkipToNextInteraction(); }

  void OnEnabled() override;
  void OnStarted() override;
  void OnPause(bool paused) override;
  void OnDestroyed() override;

 private:
  void OpenVideo(const ::LK::Core::CourseTaskInfo& task);
  void OnVideoPlayerStateChanged(VideoPlayerState state);
  void AddStopPointTags();
  void PlayerOnUpdatedFrame(float current, float total);
  void OnSeek(float milliseconds);
  void OnVideoPlaybackFinished();
  void SkipToNextInteraction();

  void StartInteraction(std::size_t index);
  void OnTemplateLoaded(engine::SceneObject* loaded) override;
  void StartRunner() override;
  void GiveUp(const std::string& reason) override;
  void OnCalledOff() override { FinishInteraction(); }
  void FinishInteraction();
  void ClearInteraction();

  std::vector<Interaction> interactions;
  std::optional<std::size_t> running, lastEntered;
  std::vector<engine::Ref<engine::SceneObject>> tags;
  engine::Callback<engine::Callback<>> videoFinishCallback;
  std::string videoUrl;
  float playedTo = -1;  // seconds; stops up to this position are done
  bool isKaraoke = false, began = false, finishing = false;
};
ENGINE_DESCRIBE(VideoManager, (TaskPlayer), (screen, stopPointsParent, stopPointTag, progressText, utilsHolder, GoBack))

}  // namespace Inkleaf
