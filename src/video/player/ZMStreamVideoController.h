#pragma once

#include "engine/film/VideoPlayer.h"
#include "video/player/HLSFileParser.h"
#include "video/player/IZMVideoController.h"

namespace ZM::Base {
class ZMWebRequest;
struct ZMWebRequestResponseData;
}  // namespace ZM::Base

namespace Inkleaf {

/// The application's player, on the same object as the engine's VideoPlayer. It adds a state, the selection of a
/// stream's quality, and loops of a part of the film.
class ZMStreamVideoController : public engine::Component, public IZMVideoController {
 public:
  engine::Event<const std::string&> OnVideoPlaybackFinished;

  engine::VideoPlayer& MediaPlayer() const;
  VideoPlayerState State() const override { return state; }
  void SetVideoPlayerState(VideoPlayerState newState);
  float GetFullVideoLengthInSeconds() const { return static_cast<float>(MediaPlayer().Duration()); }
  float GetCurrentVideoTimeInSeconds() const { return static_cast<float>(MediaPlayer().PlaybackTime()); }
  float GetCurrentVideoFrameRate() const;
  float GetCurrentVideoAspect() const override;
  float GetBufferingProgress() const override { return MediaPlayer().BufferingProgress(); }
  const std::string& HLSError() const { return hlsError; }
  bool IsPlayingSubLoop() const { return subLoop.has_value(); }

  void OpenVideo(const std::string& videoPath, bool autoPlay) override;
  /// Starts in automatic quality. OnVideoQualitiesChanged is raised when the list of qualities is loaded.
  void OpenVideoHLS(const std::string& videoPath, bool autoPlay);
  void OpenVideoFromStreamingAssetsFolder(const std::string& videoPath, bool autoPlay) override {
    OpenVideo(videoPath, autoPlay);
  }
  void StartVideo() override;
  void StopVideo() { MediaPlayer().Close(); }

  // These don't change the state: a film that waits for an answer still counts as playing.
  void PauseVideo() { MediaPlayer().Pause(); }
  /// Continues from this second, or from the current position if the value isn't positive. Ends a loop.
  void ResumeVideo(float resumePosition = -1);
  void StartLoopVideo(float startPosition, float endPosition) { subLoop = {startPosition, endPosition}; }
  void TryKillLoopRoutine() { subLoop.reset(); }
  void RewindVideo() { MediaPlayer().Rewind(); }

  static constexpr float kJump = 10;  // seconds
  void BackwardVideo() { SeekToPositionByTime(GetCurrentVideoTimeInSeconds() - kJump); }
  void ForwardVideo() { SeekToPositionByTime(GetCurrentVideoTimeInSeconds() + kJump); }
  void OnSeekToPosition(float newValue) override { SeekToPositionByTime(newValue * GetFullVideoLengthInSeconds()); }
  void SeekToPositionByTime(float newValue);
  void ToggleSound(bool muted) { MediaPlayer().mute = muted; }
  void OnPressedUIButton(VideoButtonType videoButtonType) override;
  /// Continues from the same position. The last picture stays visible until the next one is loaded.
  void OnQualitySelected(const std::string& quality) override;

  void OnCreated() override;
  void OnFixedStep() override;
  void OnLateFrame() override;
  void OnPause(bool paused) override;
  void OnDestroyed() override { TryKillHLSDataRequest(); }

 private:
  struct Segment {
    float start, end;
  };

  void Open(const std::string& videoPath, bool autoPlay, engine::VideoPlayer::Format format);
  void HandleMediaPlayerAction(engine::VideoPlayer& player, engine::VideoEvent event);
  void OnHLSDataFetched(const ZM::Base::ZMWebRequestResponseData& response);
  void TryKillHLSDataRequest();

  VideoPlayerState state = VideoPlayerState::None;
  std::shared_ptr<ZM::Base::ZMWebRequest> hlsDataRequest;
  std::optional<HLSData> hlsData;
  std::string hlsError;
  std::optional<Segment> subLoop;
};
ENGINE_DESCRIBE(ZMStreamVideoController, (engine::Component), (StartVideo, StopVideo, PauseVideo, RewindVideo))

}  // namespace Inkleaf
