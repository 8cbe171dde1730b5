#pragma once

#include "engine/film/VideoPlayer.h"

namespace Inkleaf {

/// The intro as a film. Its object is hidden before and after.
class ZMStarterVideo : public engine::Component {
 public:
  static constexpr double VideoSkipTargetTime = 7;  // where the film's own sign begins

  engine::Ref<engine::VideoPlayer> videoPlayer;
  std::string videoClipEnglish, videoClipChinese;  // paths below assets/

  /// Ends with the film, or when that fails or the application is paused.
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
