#pragma once

#include "engine/base/Event.h"

#include <string>

namespace Inkleaf {

/// The player over a practice task, as far as the task needs it. A component on the video view or below it.
struct IVideoScreen {
  virtual ~IVideoScreen() = default;

  engine::Event<float, float> onUpdatedFrame;  // position and length, in seconds
  engine::Event<bool> onPlayingOrError;        // true for an error
  engine::Event<> onVideoPlaybackFinished;

  /// It plays as soon as it can.
  virtual void OpenVideo(const std::string& address, bool hls) = 0;
  virtual void PauseVideo() = 0;
  /// Unless the film has ended.
  virtual void ResumeVideo() = 0;
  virtual void ShowLoading(bool on) = 0;
  /// With the bars around it; else all is black.
  virtual void ShowPicture(bool on) = 0;
};

/// What plays a video task, as far as a rehearsal needs it.
struct IVideoTask {
  virtual ~IVideoTask() = default;
  engine::Event<> OnTaskFinished;
};

}  // namespace Inkleaf
