#pragma once

#include "engine/film/VideoPlayer.h"
#include "engine/ui/Image.h"
#include "video/player/IZMVideoController.h"

#include <filesystem>

namespace Inkleaf {

enum class VideoPlayType { Local, Streaming, PreDownload };
ENGINE_DESCRIBE_ENUM(VideoPlayType, Local, Streaming, PreDownload)

/// A simple player that can be placed on any page. Depending on videoPlayType it plays the local file of its
/// VideoPlayer, streams an address, or downloads the film once and plays the copy.
class ZMVideoController : public engine::Component, public IZMVideoController {
 public:
  std::string url;  // "{backend}" is replaced with the local backend's address
  VideoPlayType videoPlayType = VideoPlayType::PreDownload;
  engine::ImageFit videoAspectRatio = engine::ImageFit::Cover;
  float forwardRewindTime = 10;  // seconds
  bool initializeOnAwake = false, playOnReady = false;
  int numberOfAudioTracks = 1;  // 0 mutes the film; with several, the main track is played

  engine::Event<const std::string&> OnVideoPlaybackFinished, OnVideoPlaybackCancelled;

  /// Creates an Image with a player, in the size of its parent.
  static ZMVideoController& CrateNewVideoPlayerObject(VideoPlayType videoPlayType, engine::SceneObject* parent);

  /// Opens the film. Only the first call has an effect.
  void Initialize();
  void PlayVideo();
  void PauseVideo();
  void RewindVideo() { Move(-forwardRewindTime); }
  void FastForwardVideo() { Move(forwardRewindTime); }
  /// Jumps to the end.
  void CancelVideo();
  /// Goes back to the first picture, and pauses there.
  void ResetVideo();
  void SetAspectRatio(engine::ImageFit fit);
  void SetAspectRatioToFitInside() { SetAspectRatio(engine::ImageFit::Inside); }
  void SetAspectRatioToFitOutside() { SetAspectRatio(engine::ImageFit::Cover); }
  void SetAspectRatioToStretch() { SetAspectRatio(engine::ImageFit::Stretch); }
  void SetAspectRatioToNoScaling() { SetAspectRatio(engine::ImageFit::OwnSize); }
  // These fit the film's height, or its width, to its rectangle.
  void SetAspectRatioToFitVertically() { IsTooBroad() ? SetAspectRatioToFitOutside() : SetAspectRatioToFitInside(); }
  void SetAspectRatioToFitHorizontally() { IsTooBroad() ? SetAspectRatioToFitInside() : SetAspectRatioToFitOutside(); }

  /// Returns the last part of the address's path.
  static std::string GetFileName(const std::string& url);
  /// Returns the path of an address's local copy. It differs for different addresses with the same file name.
  static std::filesystem::path LocalCopy(const std::string& url);

  VideoPlayerState State() const override { return state; }
  void OpenVideo(const std::string& videoPath, bool autoPlay) override;
  void OpenVideoFromStreamingAssetsFolder(const std::string& videoPath, bool autoPlay) override;
  void StartVideo() override { PlayVideo(); }
  void SetUIController(IZMVideoUIController& controller) override;
  float GetCurrentVideoAspect() const override;
  float GetBufferingProgress() const override { return Player().BufferingProgress(); }
  void OnSeekToPosition(float newValue) override;
  void OnPressedUIButton(VideoButtonType videoButtonType) override;
  void OnQualitySelected(const std::string&) override {}

  void OnCreated() override;

 private:
  engine::VideoPlayer& Player() const { return Object().Need<engine::VideoPlayer>(); }
  bool IsUnderWay() const { return state == VideoPlayerState::Playing || state == VideoPlayerState::Paused; }
  void SetVideoPlayerState(VideoPlayerState newState);
  void Move(double seconds);
  bool IsTooBroad() const;
  engine::Routine Prepare();
  void HandleEvent(engine::VideoPlayer& player, engine::VideoEvent event);
  void OnVideoCompleted();

  VideoPlayerState state = VideoPlayerState::None;
  bool hasUIController = false;
};
ENGINE_DESCRIBE(ZMVideoController, (engine::Component),
                (url, videoPlayType, videoAspectRatio, forwardRewindTime, initializeOnAwake, playOnReady,
                 numberOfAudioTracks, Initialize, PlayVideo, PauseVideo, RewindVideo, FastForwardVideo, CancelVideo,
                 ResetVideo, SetAspectRatioToFitInside, SetAspectRatioToFitOutside, SetAspectRatioToStretch,
                 SetAspectRatioToNoScaling, SetAspectRatioToFitVertically, SetAspectRatioToFitHorizontally))

}  // namespace Inkleaf
