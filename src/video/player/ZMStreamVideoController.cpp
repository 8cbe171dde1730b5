#include "video/player/ZMStreamVideoController.h"

#include "analytics/LKAnalytics.h"
#include "framework/web/ZMWebRequest.h"
#include "video/player/ZMVideoPlayerAnalytics.h"
#include "video/player/ZMVideoPlayerLogger.h"

namespace Inkleaf {

using engine::VideoEvent;
using engine::VideoPlayer;
using ZM::Base::ZMWebRequest;
using enum VideoPlayerState;

VideoPlayer& ZMStreamVideoController::MediaPlayer() const { return Object().Need<VideoPlayer>(); }

void ZMStreamVideoController::OnCreated() {
  MediaPlayer().onEvent.Add(this, &ZMStreamVideoController::HandleMediaPlayerAction);
}

void ZMStreamVideoController::SetVideoPlayerState(VideoPlayerState newState) {
  if (std::exchange(state, newState) != newState) OnVideoPlayerStateChanged(newState);
}

float ZMStreamVideoController::GetCurrentVideoFrameRate() const {
  const auto rate = static_cast<float>(MediaPlayer().FrameRate());
  return rate > 0 ? rate : hlsData ? hlsData->FrameRate : 25;
}

float ZMStreamVideoController::GetCurrentVideoAspect() const {
  const glm::vec2 size(MediaPlayer().Size());
  return size.y > 0 ? size.x / size.y : 0;
}

// Opening.

void ZMStreamVideoController::Open(const std::string& videoPath, bool autoPlay, VideoPlayer::Format format) {
  MediaPlayer().Open(videoPath, autoPlay, format);
  TryKillHLSDataRequest();
  subLoop.reset();
  if (std::exchange(hlsData, std::nullopt)) OnVideoQualitiesChanged({});  // these qualities belong to the previous film
  if (autoPlay) ZMVideoPlayerAnalytics::LogVideoStartLoading(videoPath, format == VideoPlayer::Format::Hls);
}

void ZMStreamVideoController::OpenVideo(const std::string& videoPath, bool autoPlay) {
  Open(videoPath, autoPlay, VideoPlayer::Format::Automatic);
}

void ZMStreamVideoController::OpenVideoHLS(const std::string& videoPath, bool autoPlay) {
  Open(videoPath, autoPlay, VideoPlayer::Format::Hls);
  hlsDataRequest = ZMWebRequest::Make(ZMWebRequest::GetRequestConfiguration(videoPath));
  hlsDataRequest->OnRequestDone.Add(this, &ZMStreamVideoController::OnHLSDataFetched);
}

void ZMStreamVideoController::StartVideo() {
  if (const std::string path = MediaPlayer().path; !path.empty()) OpenVideo(path, true);
}

void ZMStreamVideoController::OnHLSDataFetched(const ZM::Base::ZMWebRequestResponseData& response) {
  if (response.hasError) {
    hlsError = response.errorMessage;
    ZMVideoPlayerLogger::LogError("Failed to load HLS data. Error : " + hlsError);
    return LKAnalytics::LogVideoError(response.requestUrl, hlsError);
  }
  try {
    hlsData = HLSFileParser::ParseHLSIndex(response.requestUrl, response.TextData());
  } catch (const std::invalid_argument&) {
    return ZMVideoPlayerLogger::LogError("Failed to parse HLS data. Raw : " + std::string(response.TextData()));
  }
  OnVideoQualitiesChanged(hlsData->GetSupportedResolutions());
}

void ZMStreamVideoController::TryKillHLSDataRequest() {
  hlsError.clear();
  if (const auto request = std::exchange(hlsDataRequest, nullptr)) request->StopRequest();
}

void ZMStreamVideoController::OnQualitySelected(const std::string& quality) {
  if (!hlsData) return;
  const double time = MediaPlayer().PlaybackTime();
  MediaPlayer().Open(hlsData->GetUrlForResolution(quality), true, VideoPlayer::Format::Hls);
  MediaPlayer().Seek(time);
}

// Playing.

void ZMStreamVideoController::HandleMediaPlayerAction(VideoPlayer& player, VideoEvent event) {
  const std::string path = player.path;  // a copy, because a listener may open another film
  switch (event) {
    case VideoEvent::MetaDataReady: {
      const VideoPlayerState before = state;
      SetVideoPlayerState(MetaDataReady);
      if (before == Playing || before == Paused || before == Buffering) SetVideoPlayerState(before);
      break;
    }
    case VideoEvent::ReadyToPlay: return SetVideoPlayerState(Ready);
    case VideoEvent::Started:
      OnVideoPlaybackStarted(path);
      SetVideoPlayerState(Playing);
      return ZMVideoPlayerAnalytics::LogVideoFinishedLoading(path, 0);
    case VideoEvent::FinishedPlaying:
      if (subLoop) return player.Play();  // the loop ends with the film
      OnVideoPlaybackFinished(path);
      return SetVideoPlayerState(Finished);
    case VideoEvent::Closing: return SetVideoPlayerState(Cancelled);
    case VideoEvent::Error:
      SetVideoPlayerState(Error);
      return ZMVideoPlayerAnalytics::LogVideoFinishedLoading(path, -1);
    case VideoEvent::Stalled: return SetVideoPlayerState(Buffering);
    case VideoEvent::Unstalled: return SetVideoPlayerState(Playing);
    default: break;
  }
}

void ZMStreamVideoController::ResumeVideo(float resumePosition) {
  subLoop.reset();
  // Seeking discards the buffered part of the film, so don't do it for one or two pictures.
  const float picturesAway = std::abs(resumePosition - GetCurrentVideoTimeInSeconds()) * GetCurrentVideoFrameRate();
  if (resumePosition > 0 && picturesAway > 2.5f) MediaPlayer().Seek(resumePosition);
  MediaPlayer().Play();
}

void ZMStreamVideoController::SeekToPositionByTime(float newValue) {
  OnVideoPlaybackSeekPosition(newValue * 1000);
  MediaPlayer().Seek(newValue);
}

void ZMStreamVideoController::OnPressedUIButton(VideoButtonType videoButtonType) {
  switch (videoButtonType) {
    case VideoButtonType::Play: ResumeVideo(); return SetVideoPlayerState(Playing);
    case VideoButtonType::Pause: PauseVideo(); return SetVideoPlayerState(Paused);
    case VideoButtonType::Cancel: PauseVideo(); return SetVideoPlayerState(Cancelled);
    case VideoButtonType::Rewind: return BackwardVideo();
    case VideoButtonType::Forward: return ForwardVideo();
    default: break;
  }
}

void ZMStreamVideoController::OnFixedStep() {
  if (const float length = GetFullVideoLengthInSeconds(); length > 0) {
    OnUpdatedFrame(GetCurrentVideoTimeInSeconds(), length);
  }
}

void ZMStreamVideoController::OnLateFrame() {
  if (subLoop && (GetCurrentVideoTimeInSeconds() >= subLoop->end || MediaPlayer().IsFinished())) {
    MediaPlayer().Seek(subLoop->start);
  }
}

void ZMStreamVideoController::OnPause(bool paused) {
  if (paused && state != Error && state != Finished) OnPressedUIButton(VideoButtonType::Pause);
}

}  // namespace Inkleaf
