#pragma once

#include "engine/base/Event.h"

#include <string>

namespace Inkleaf {

/// The interface of the video player for a practice task: a component on the video view or below it.
struct IVideoScreen {
  virtual ~IVideoScreen() = default;

  engine::Event<float, float> onUpdatedFrame;  // position and length, in seconds
  engine::Event<bool> onPlayingOrError;        // true for an error
  engine::Event<> onVideoPlaybackFinished;

  /// Starts as soon as it can.
  virtual void OpenVideo(const std::string& address, bool hls) = 0;
  virtual void PauseVideo() = 0;
  /// Does nothing if the film has ended.
  virtual void ResumeVideo() = 0;
  virtual void ShowLoading(bool on) = 0;
  /// Shows the film with its controls; otherwise the screen is black.
  virtual void ShowPicture(bool on) = 0;
};

/// The interface of the player of a video task, for scripted runs.
struct IVideoTask {
  virtual ~IVideoTask() = default;
  engine::Event<> OnTaskFinished;
};

}  // namespace Inkleaf
