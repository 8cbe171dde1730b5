#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace Inkleaf {

enum class VideoPlayerState {
  None = -1,
  Preparing,
  Error,
  Ready,
  Playing,
  Paused,
  Cancelled,
  Finished,
  MetaDataReady,
  Buffering
};
ENGINE_DESCRIBE_ENUM(VideoPlayerState, None, Preparing, Error, Ready, Playing, Paused, Cancelled, Finished,
                     MetaDataReady, Buffering)

enum class VideoButtonType { Unassigned, Play, Rewind, Pause, Forward, Cancel, VideoArea };
ENGINE_DESCRIBE_ENUM(VideoButtonType, Unassigned, Play, Rewind, Pause, Forward, Cancel, VideoArea)

/// The interface of a player's controls.
struct IZMVideoUIController {
  virtual ~IZMVideoUIController() = default;
  virtual bool HavePlayButton() const = 0;
};

/// The interface of a player for its controls.
struct IZMVideoController {
  virtual ~IZMVideoController() = default;
  virtual VideoPlayerState State() const = 0;

  engine::Event<VideoPlayerState> OnVideoPlayerStateChanged;
  engine::Event<float> OnVideoPlaybackSeekPosition;  // in milliseconds; may be outside the film
  engine::Event<const std::string&> OnVideoPlaybackStarted;
  engine::Event<float, float> OnUpdatedFrame;  // position and length, in seconds
  engine::Event<float> OnPredownloadProgress;
  engine::Event<const std::vector<std::string>&> OnVideoQualitiesChanged;

  virtual void OpenVideo(const std::string& videoPath, bool autoPlay) = 0;
  virtual void OpenVideoFromStreamingAssetsFolder(const std::string& videoPath, bool autoPlay) = 0;
  virtual void StartVideo() = 0;
  virtual void SetUIController(IZMVideoUIController&) {}
  virtual float GetCurrentVideoAspect() const = 0;
  virtual float GetBufferingProgress() const = 0;
  /// Takes a fraction of the film's length.
  virtual void OnSeekToPosition(float newValue) = 0;
  virtual void OnPressedUIButton(VideoButtonType videoButtonType) = 0;
  virtual void OnQualitySelected(const std::string& quality) = 0;
};

}  // namespace Inkleaf
