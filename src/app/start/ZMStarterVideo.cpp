#include "app/start/ZMStarterVideo.h"

#include "app/start/ZMStarterLogHelper.h"
#include "engine/run/Screen.h"
#include "engine/ui/Rectangle.h"

#include <fmt/format.h>

namespace Inkleaf {

using namespace ZMStarterLogHelper;
using engine::VideoEvent;

engine::Routine ZMStarterVideo::Play(bool inChinese) {
  if (engine::Screen::IsPortrait()) {
    const glm::vec2 screen = engine::Screen::Size();
    const float margin = (1 - screen.x / screen.y * 1.45f) / 2;
    engine::Rectangle::Of(*videoPlayer).SetAnchor({{0, margin}, {1, 1 - margin}});
  }
  Object().SetActive(true);
  videoPlayer->onEvent.Add(this, &ZMStarterVideo::OnVideoEvent);
  videoPlayer->Open(inChinese ? videoClipChinese : videoClipEnglish, true);
  co_await engine::Until([this] { return wasInterrupted || videoPlayer->IsFinished(); });
  Log(wasInterrupted ? "Falling back to static logo."
                     : fmt::format("Completed video playback with {} frame drops.", frameDropCount));
  videoPlayer->Close();
  Object().SetActive(false);
}

void ZMStarterVideo::OnVideoEvent(engine::VideoPlayer&, VideoEvent event) {
  if (event == VideoEvent::FrameDropped) ++frameDropCount;
  if (event != VideoEvent::Error) return;
  LogError("VideoPlayer has reported an error: " + videoPlayer->ErrorText());
  Interrupt();
}

void ZMStarterVideo::Skip() {
  const double time = videoPlayer->PlaybackTime();
  if (!videoPlayer->IsPlaying() || time <= 0 || time >= VideoSkipTargetTime) return;
  Log("Skipping video.");
  videoPlayer->Seek(VideoSkipTargetTime);
}

void ZMStarterVideo::OnPause(bool paused) {
  if (paused && videoPlayer->IsPlaying()) Interrupt();
}

}  // namespace Inkleaf
