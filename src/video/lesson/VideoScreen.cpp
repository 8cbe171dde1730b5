#include "video/lesson/VideoScreen.h"

namespace Inkleaf {

using engine::Rectangle;
using enum VideoPlayerState;

void VideoMainPageBackgroundController::Refresh() {
  Fit();
  Show(true);
}

void VideoMainPageBackgroundController::Fit() {
  const glm::vec2 room = Rectangle::Of(*this).Size();
  const glm::vec2 bar = (room - videoSize * std::min(room.x / videoSize.x, room.y / videoSize.y)) / 2.f;
  left->SetWidth(bar.x), right->SetWidth(bar.x);
  up->SetHeight(bar.y), down->SetHeight(bar.y);
}

void VideoMainPageBackgroundController::Show(bool on) {
  for (const auto& bar : {left, right, up, down}) bar->Object().SetActive(on);
}

void VideoLoadingAnimator::Toggle(bool show) {
  using engine::Tween;
  Object().SetActive(show);
  if (tween) {
    if (show) {
      tween->Resume();
    } else {
      tween->Pause();
    }
  } else if (show) {
    tween = Tween::MoveOffset(*loadingAnimation, {0, -10}, 0.8)
                .Ease(engine::Ease::InOutQuad)
                .Loops(Tween::Endless, engine::Loop::BackAndForth);
  }
}

void VideoScreen::OnCreated() {
  ZMStreamVideoController& player = VideoController();
  player.OnUpdatedFrame.Add(this, [this](float current, float total) { onUpdatedFrame(current, total); });
  player.OnVideoPlaybackFinished.Add(this, [this](const std::string&) { onVideoPlaybackFinished(); });
  player.OnVideoPlayerStateChanged.Add(this, [this](VideoPlayerState state) {
    if (state == Ready) ShowLoading(false);  // the film may have been paused while it was loaded
    if (state == Playing || state == Error) onPlayingOrError(state == Error);
  });
}

void VideoScreen::OnLateFrame() {
  if (!controls->touchable && uiController->IsVisible()) uiController->Hide();
  if (const glm::vec2 size = controls->Size(); size != backdrop->Size()) backdrop->SetSize({size.x, size.y});
}

void VideoScreen::OpenVideo(const std::string& address, bool hls, bool autoPlay) {
  ZMStreamVideoController& player = VideoController();
  player.SetVideoPlayerState(None);  // so that the event is also raised if two films fail in a row
  hls ? player.OpenVideoHLS(address, autoPlay) : player.OpenVideo(address, autoPlay);
}

void VideoScreen::ResumeVideo() {
  ZMStreamVideoController& player = VideoController();
  if (player.State() != Finished && player.State() != Error) player.OnPressedUIButton(VideoButtonType::Play);
}

void VideoScreen::ToggleControls(bool on) {
  controls->touchable = on;
  if (!on) uiController->Hide();
}

void VideoScreen::ShowPicture(bool on) {
  videoRenderer->SetEnabled(on);
  if (on) {
    backgroundController->Refresh();
  } else {
    backgroundController->Hide();
  }
}

}  // namespace Inkleaf
