#pragma once

#include "content/catalogue/CourseInfo.h"
#include "lesson/runner/practice/TaskPlayer.h"
#include "video/lesson/InteractionRunner.h"
#include "video/lesson/VideoScreen.h"

namespace ZM::LK::Core {
class LessonUtilsHolder;
}

namespace Inkleaf {

/// Plays the current video task from its first frame on: the film stops or loops at each of its interactions, their
/// activities run on the stage below it, and the film goes on. To leave in the middle, destroy it.
class VideoManager : public TaskPlayer, public IVideoTask {
 public:
  using Interaction = ::LK::Core::Interaction;

  engine::Ref<VideoScreen> screen;
  engine::Ref<engine::Rectangle> stopPointsParent;  // over the progress bar
  engine::Ref<engine::SceneObject> stopPointTag;
  engine::Ref<engine::Text> progressText;
  engine::Ref<ZM::LK::Core::LessonUtilsHolder> utilsHolder;

  /// The last one that was enabled; null outside a video task.
  static VideoManager* Instance();
  ZMStreamVideoController& VideoController() const { return screen->VideoController(); }
  /// The running one, or null.
  const Interaction* CurrentInteraction() const;
  /// From 0: of the one that runs, or ran last.
  std::size_t CurrentInteractionIndex() const { return running.value_or(lastEntered.value_or(0)); }

  /// A part of the film's length; from inside a loop it is moved to the loop's end.
  float CalculateRealSeekPosition(float newValue) const;
  void PauseVideo() { VideoController().PauseVideo(); }
  bool IsVideoRendererEnable() const { return screen->videoRenderer->IsEnabled(); }
  void ToggleVideoRendererEnable(bool enable) { screen->ShowPicture(enable); }
  /// For karaoke, which is notified of the film's end instead of the page, and gets the callback that ends the task.
  void SetupVideoFinishCallback(engine::Callback<engine::Callback<>> callback) {
    videoFinishCallback = std::move(callback);
  }
  void GotoFinish();
  /// For a film that is played as a scene of its own.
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
  float playedTo = -1;  // stops up to here are behind it
  bool isKaraoke = false, began = false, finishing = false;
};
ENGINE_DESCRIBE(VideoManager, (TaskPlayer), (screen, stopPointsParent, stopPointTag, progressText, utilsHolder, GoBack))

}  // namespace Inkleaf
