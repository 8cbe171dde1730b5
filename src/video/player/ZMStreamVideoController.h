#pragma once

#include "engine/film/VideoPlayer.h"
#include "video/player/HLSFileParser.h"
#include "video/player/IZMVideoController.h"

namespace ZM::Base {
class ZMWebRequest;
struct ZMWebRequestResponseData;
}  // namespace ZM::Base

namespace Inkleaf {

/// The application's player, beside the engine's VideoPlayer: it knows a state, the qualities of a stream, and how to
/// play a part over and over.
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
  const std::optional<HLSData>& HlsData() const { return hlsData; }
  const std::string& HLSError() const { return hlsError; }
  bool IsPlayingSubLoop() const { return subLoop.has_value(); }

  void OpenVideo(const std::string& videoPath, bool autoPlay) override;
  /// In automatic quality; the others are told when their list has come.
  void OpenVideoHLS(const std::string& videoPath, bool autoPlay);
  void OpenVideoFromStreamingAssetsFolder(const std::string& videoPath, bool autoPlay) override {
    OpenVideo(videoPath, autoPlay);
  }
  void StartVideo() override;
  void StopVideo() { MediaPlayer().Close(); }

  // These don't change the state: a film that waits for an answer still counts as playing.
  void PauseVideo() { MediaPlayer().Pause(); }
  /// Continues from that second, or for 0 and less from the current position. Ends a loop.
  void ResumeVideo(float resumePosition = -1);
  void StartLoopVideo(float startPosition, float endPosition) { subLoop = {startPosition, endPosition}; }
  void TryKillLoopRoutine() { subLoop.reset(); }
  void RewindVideo() { MediaPlayer().Rewind(); }

  void BackwardVideo() { SeekToPositionByTime(GetCurrentVideoTimeInSeconds() - 10); }
  void ForwardVideo() { SeekToPositionByTime(GetCurrentVideoTimeInSeconds() + 10); }
  void OnSeekToPosition(float newValue) override { SeekToPositionByTime(newValue * GetFullVideoLengthInSeconds()); }
  void SeekToPositionByTime(float newValue);
  void ToggleSound(bool muted) { MediaPlayer().mute = muted; }
  void OnPressedUIButton(VideoButtonType videoButtonType) override;
  /// It plays on from the same moment, and the last picture stays until the next is there.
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
