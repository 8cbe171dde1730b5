#include "video/player/ZMVideoController.h"

#include "engine/base/Digest.h"
#include "engine/files/Files.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Rectangle.h"
#include "engine/web/WebClient.h"
#include "framework/data/ZMBaseServers.h"
#include "video/player/ZMVideoPlayerLogger.h"

#include <algorithm>

namespace Inkleaf {

using engine::VideoEvent;
using engine::VideoPlayer;
using enum VideoPlayerState;

ZMVideoController& ZMVideoController::CrateNewVideoPlayerObject(VideoPlayType videoPlayType,
                                                                engine::SceneObject* parent) {
  engine::SceneObject& made = engine::SceneObject::Make("ZMVideoPLayer", parent);
  engine::Rectangle::Of(made).SetAnchor(engine::Anchor::Stretch());
  made.Add<engine::Image>();
  made.Add<VideoPlayer>();
  return made.Add<ZMVideoController>([&](ZMVideoController& player) { player.videoPlayType = videoPlayType; });
}

void ZMVideoController::OnCreated() {
  Player().onEvent.Add(this, &ZMVideoController::HandleEvent);
  Player().onPicture.Add(this, [this](VideoPlayer& player) {
    OnUpdatedFrame(static_cast<float>(player.PlaybackTime()), static_cast<float>(player.Duration()));
  });
  if (initializeOnAwake) Initialize();
}

// Opening.

void ZMVideoController::Initialize() {
  if (state != None) {
    return ZMVideoPlayerLogger::Log("ZMVideoPlayerController on " + Object().Name() + " is already initialized!");
  }
  SetAspectRatio(videoAspectRatio);
  if (numberOfAudioTracks < 1) Player().mute = true;
  Start(Prepare());
}

void ZMVideoController::OpenVideo(const std::string& videoPath, bool autoPlay) {
  (videoPlayType == VideoPlayType::Local ? Player().path : url) = videoPath;
  playOnReady = autoPlay;
  StopRoutines();
  Start(Prepare());
}

void ZMVideoController::OpenVideoFromStreamingAssetsFolder(const std::string& videoPath, bool autoPlay) {
  videoPlayType = VideoPlayType::Local;
  OpenVideo(videoPath, autoPlay);
}

std::string ZMVideoController::GetFileName(const std::string& url) {
  const std::string path = url.substr(0, url.find_first_of("?#"));
  return path.substr(path.find_last_of('/') + 1);
}

std::filesystem::path ZMVideoController::LocalCopy(const std::string& url) {
  return engine::Files::DataFolder() / "films" / (engine::Digest::Of(url).substr(0, 16) + "-" + GetFileName(url));
}

engine::Routine ZMVideoController::Prepare() {
  SetVideoPlayerState(Preparing);
  const std::string address = ZM::Base::ZMBaseServers::Get().Address(url);
  std::string path = videoPlayType == VideoPlayType::Local ? Player().path : address;
  if (videoPlayType == VideoPlayType::PreDownload) {
    const std::filesystem::path copy = LocalCopy(address);
    if (!std::filesystem::exists(copy)) {
      // The file is renamed when the download is complete. Otherwise an interrupted download would be played from then
      // on.
      engine::WebRequest request = engine::WebRequest::Get(address);
      request.file = copy.string() + ".part";
      std::filesystem::create_directories(copy.parent_path());
      const auto transfer = engine::WebTransfer::Lease(engine::WebClient::Get().Send(request));
      OnPredownloadProgress(0);
      for (; !transfer->IsDone(); co_await engine::NextFrame()) OnPredownloadProgress(transfer->DownloadProgress());
      std::error_code error;
      if (transfer->Error().empty()) std::filesystem::rename(request.file, copy, error);
      if (error || !transfer->Error().empty()) {
        ZMVideoPlayerLogger::Log(error ? error.message() : transfer->Error());
        SetVideoPlayerState(Error);
        co_return;
      }
      OnPredownloadProgress(1);
    }
    path = copy;
  }
  Player().Open(path, false);
}

// Playing.

void ZMVideoController::HandleEvent(VideoPlayer& player, VideoEvent event) {
  const std::string address = player.path;  // a copy, because a listener may open another film
  switch (event) {
    case VideoEvent::ReadyToPlay:
      SetVideoPlayerState(Ready);
      if (playOnReady) PlayVideo();
      break;
    case VideoEvent::Started:
      SetVideoPlayerState(Playing);
      OnVideoPlaybackStarted(address);
      break;
    case VideoEvent::FinishedPlaying: OnVideoCompleted(); break;
    case VideoEvent::Error: SetVideoPlayerState(Error); break;
    default: break;
  }
}

void ZMVideoController::SetVideoPlayerState(VideoPlayerState newState) {
  if (std::exchange(state, newState) != newState) OnVideoPlayerStateChanged(newState);
}

void ZMVideoController::PlayVideo() {
  if (state != Paused && state != Ready) return;
  SetVideoPlayerState(Playing);
  Player().Play();
}

void ZMVideoController::PauseVideo() {
  if (state != Playing) return;
  SetVideoPlayerState(Paused);
  Player().Pause();
}

void ZMVideoController::Move(double seconds) {
  if (IsUnderWay()) Player().Seek(std::clamp(Player().PlaybackTime() + seconds, 0.0, Player().Duration()));
}

void ZMVideoController::OnSeekToPosition(float newValue) {
  if (IsUnderWay()) Player().Seek(newValue * Player().Duration());
}

void ZMVideoController::CancelVideo() {
  Player().Seek(Player().Duration());
  Player().Pause();
  OnVideoCompleted();
}

void ZMVideoController::OnVideoCompleted() {
  SetVideoPlayerState(Finished);
  OnVideoPlaybackFinished(Player().path);
}

void ZMVideoController::ResetVideo() {
  Player().Stop();
  SetVideoPlayerState(Ready);
}

void ZMVideoController::OnPressedUIButton(VideoButtonType videoButtonType) {
  switch (videoButtonType) {
    case VideoButtonType::Play: return PlayVideo();
    case VideoButtonType::Rewind: return RewindVideo();
    case VideoButtonType::Pause: return PauseVideo();
    case VideoButtonType::Forward: return FastForwardVideo();
    case VideoButtonType::Cancel: return CancelVideo();
    default: break;
  }
}

// Layout.

void ZMVideoController::SetAspectRatio(engine::ImageFit fit) {
  videoAspectRatio = fit;
  if (auto* image = dynamic_cast<engine::Image*>(Player().display.Get())) image->fit = fit;
  if (auto* image = Object().Get<engine::Image>()) image->fit = fit;
}

float ZMVideoController::GetCurrentVideoAspect() const {
  const glm::vec2 size(Player().Size());
  return size.y > 0 ? size.x / size.y : 1;
}

bool ZMVideoController::IsTooBroad() const {
  const glm::vec2 place = engine::Rectangle::Of(*this).Size();
  return GetCurrentVideoAspect() * place.y > place.x;
}

void ZMVideoController::SetUIController(IZMVideoUIController& controller) {
  if (std::exchange(hasUIController, true) || controller.HavePlayButton() || playOnReady) return;
  ZMVideoPlayerLogger::Log(
      "There is no play button assigned and the video is not going to be played automatically. Be sure that you want "
      "to "
      "playing the video from some other class!");
}

}  // namespace Inkleaf
