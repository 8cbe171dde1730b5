#pragma once

#include "engine/film/VideoPlayer.h"

namespace Inkleaf {

/// Plays the intro as a film. The object is only active meanwhile.
class ZMStarterVideo : public engine::Component {
 public:
  static constexpr double VideoSkipTargetTime = 7;  // seconds; the film's own logo begins here

  engine::Ref<engine::VideoPlayer> videoPlayer;
  std::string videoClipEnglish, videoClipChinese;  // paths below assets/

  /// Returns when the film ends or fails, or when the application is paused.
  engine::Routine Play(bool inChinese);
  bool WasInterrupted() const { return wasInterrupted; }
  void Skip();
  void Interrupt() { wasInterrupted = true; }

  void OnPause(bool paused) override;

 private:
  void OnVideoEvent(engine::VideoPlayer&, engine::VideoEvent event);

  bool wasInterrupted = false;
  int frameDropCount = 0;
};
ENGINE_DESCRIBE(ZMStarterVideo, (engine::Component), (videoPlayer, videoClipEnglish, videoClipChinese, Skip))

}  // namespace Inkleaf
