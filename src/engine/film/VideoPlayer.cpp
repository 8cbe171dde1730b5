#include "engine/film/VideoPlayer.h"

#include "engine/base/Log.h"
#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/VectorPicture.h"
#include "engine/film/Film.h"
#include "engine/routine/Background.h"
#include "engine/sound/WorldMixer.h"
#include "engine/web/WebRequest.h"

namespace engine {
namespace {

// Seconds that are read ahead of the clock. The speaker takes a second and a half of sound at once.
constexpr double kLeastAhead = 2, kEnoughAhead = 3;
constexpr double kApart = 0.1;     // by which sound and pictures may differ
constexpr double kPatience = 0.3;  // a shorter wait is no stall
constexpr double kCalm = 4;        // seconds without one before a better quality is tried
constexpr int kRetries = 15;       // a second apart

bool IsRead(const Film::Status& status, double upTo) { return status.readAll || status.readTo >= upTo; }
bool IsDecoded(const Film::Status& status, double upTo) { return status.decodedEnough || status.decodedTo > upTo; }

bool IsCarried(const Film::Status& status) {
  return !status.info || status.info->size.y <= World::Get().Part<VideoPlayer::TestFaults>().mostLines;
}
bool CanGoOn(const Film::Status& status, double from) {
  return status.readAll ? !status.info || IsDecoded(status, from)
                        : status.readTo >= from + kEnoughAhead && IsDecoded(status, from);
}

/// Destroys a film on a worker thread, because the destructor may have to wait for the network.
void Discard(std::shared_ptr<Film> film) {
  if (!film || !World::IsRunning()) return;
  RunInBackground([film = std::move(film)]() mutable { return film.reset(), true; }, [](bool) {});
}

std::shared_ptr<Texture> ReadStill(const FilmSource& source, double seconds) {
  Film film(source, seconds);
  Film::Status status;
  while (status = film.Look(), !IsDecoded(status, seconds) && (status.info || !status.readAll)) {
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
  }
  std::shared_ptr<Texture> planes;
  if (!film.Show(seconds, planes) || (!status.error.empty() && status.readTo < seconds)) return nullptr;
  return std::make_shared<Texture>(planes->AsRgba());
}

}  // namespace

VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::WarmUp() {
  RunInBackground([] { return &Libav::Get(); }, [](const Libav*) {});
}

FilmSource VideoPlayer::Source(int inQuality) const {
  std::string address = path.starts_with("file://") ? path.substr(7) : path;
  if (!address.starts_with('/') && address.find("://") == std::string::npos) {
    address = Resources::File(address).value_or("").string();
  }
  return {.address = address, .hls = format == Format::Hls, .quality = inQuality};
}

void VideoPlayer::OnStarted() {
  if (playOnStart) Play();
}

void VideoPlayer::Open(std::string pathToOpen, bool autoPlay, Format as) {
  Release();
  path = std::move(pathToOpen);
  format = as;
  wantsToPlay = autoPlay;
  Prepare();
}

void VideoPlayer::Prepare() {
  if (film) return;
  if (!std::exchange(listens, true)) World::Get().AddToPhase(Phase::Answers, this, [this] { Listen(); });
  error.clear();
  film = std::make_shared<Film>(Source(quality), time);
}

void VideoPlayer::Close() {
  if (!film) return;
  Release();
  news.push_back(VideoEvent::Closing);
}

void VideoPlayer::Release() {
  Discard(std::exchange(film, nullptr));
  Discard(std::exchange(better, nullptr));
  voice.reset(), sound.reset(), info.reset(), pending.reset(), news.clear();
  time = waited = calm = untilRetry = quality = setbacks = retries = 0;
  wantsToPlay = prepared = started = finished = stalled = arrived = tellsArrival = newPicture = false;
}

void VideoPlayer::Fail(std::string why) {
  log::Warning("Film {}: {}", AddressForLog(path), why);
  auto untold = std::move(news);
  Release();
  error = std::move(why);
  news = std::move(untold);
  news.push_back(VideoEvent::Error);
}

void VideoPlayer::Play() {
  Prepare();
  if (finished) Seek(0);
  wantsToPlay = true;
}

void VideoPlayer::Pause() {
  wantsToPlay = stalled = false;
  Sound(false);
}

void VideoPlayer::Stop() {
  Pause();
  if (time > 0) Seek(0);
  started = false;
}

void VideoPlayer::Seek(double seconds) {
  time = std::max(info ? std::min(seconds, info->duration) : seconds, 0.0);
  if (std::isnan(time)) time = 0;
  finished = arrived = false;
  tellsArrival = prepared;
  Sound(false);
  Discard(std::exchange(better, nullptr));
  if (film) film->Seek(time);
}

float VideoPlayer::BufferingProgress() const {
  if (!info) return 0;
  const Film::Status status = film->Look();
  return status.readAll && status.error.empty() ? 1 : static_cast<float>(std::min(status.readTo / Duration(), 1.0));
}

void VideoPlayer::TakeStill(double seconds, Callback<std::shared_ptr<Texture>> taken) const {
  FilmSource source = Source(quality);
  source.withSound = false;
  RunInBackground([source, seconds] { return ReadStill(source, std::max(seconds, 0.0)); },
                  [taken](const std::shared_ptr<Texture>& still) { taken(still); });
}

void VideoPlayer::Listen() {
  if (film && untilRetry <= 0) Follow();
  if (std::exchange(newPicture, false)) onPicture(*this);
  while (!news.empty()) {  // a handler may open another film, which discards the remaining events
    const VideoEvent event = news.front();
    news.erase(news.begin());
    onEvent(*this, event);
  }
  // Headless runs and tests wait until the next frame's picture is ready, so that they are the same on every machine.
  const Film::Status status = film ? film->Look() : Film::Status();
  const bool ready = arrived && IsRead(status, time + kEnoughAhead) && IsDecoded(status, time + 0.1 * speed);
  if (!film || untilRetry > 0 || (ready && (!better || CanGoOn(better->Look(), betterFrom)))) {
    pending.reset();
  } else if (!pending) {
    pending.emplace("the film " + AddressForLog(path));
  }
}

void VideoPlayer::Follow() {
  const Film::Status status = film->Look();
  if (!status.error.empty() && (!status.info || time >= status.readTo)) return BreakOff(status.error);
  if (!status.info) return;
  if (!std::exchange(info, status.info)) {
    news.push_back(VideoEvent::MetaDataReady);
    if (time > info->duration) Seek(time);
    return;  // a handler may seek before the first picture is shown
  }
  if (!IsRead(status, time + kEnoughAhead)) return;
  if (!arrived) {
    if (!IsDecoded(status, time)) return;
    ShowPicture();
    arrived = true;
    if (std::exchange(tellsArrival, false)) news.push_back(VideoEvent::FinishedSeeking);
    if (!std::exchange(prepared, true)) news.push_back(VideoEvent::ReadyToPlay);
  }
  if (std::exchange(stalled, false)) news.push_back(VideoEvent::Unstalled);
  if (wantsToPlay && !std::exchange(started, true)) news.push_back(VideoEvent::Started);
}

void VideoPlayer::OnFrame() {
  if (IsPlaying() && untilRetry > 0) {
    if ((untilRetry -= Time::UnscaledDelta()) <= 0) Reopen();
    return;
  }
  if (!IsPlaying() || !started || stalled) return;
  if (const Film::Status status = film->Look(); arrived && IsRead(status, time + kLeastAhead) && IsCarried(status)) {
    waited = 0;
    return Advance(Time::Delta() * std::max(speed, 0.f));
  }
  Sound(false);
  waited += Time::UnscaledDelta();
  if (waited > kPatience) Stall();
}

void VideoPlayer::Stall() {
  waited = 0;
  stalled = true;
  news.push_back(VideoEvent::Stalled);
  if (!arrived || quality + 1 >= info->qualities) return;  // a seek takes time in any quality
  ++quality, ++setbacks;
  Reopen();
}

void VideoPlayer::BreakOff(const std::string& why) {
  if (std::abs(time - std::exchange(brokeAt, time)) > 0.5) retries = 0;
  if (!prepared || !path.starts_with("http") || ++retries > kRetries) return Fail(why);
  Sound(false);
  untilRetry = 1;
  if (wantsToPlay && !std::exchange(stalled, true)) news.push_back(VideoEvent::Stalled);
  if (quality + 1 < info->qualities) ++quality, ++setbacks;
}

void VideoPlayer::Reopen() {
  arrived = false;
  calm = 0;
  Discard(std::exchange(better, nullptr));
  Discard(std::exchange(film, std::make_shared<Film>(Source(quality), time)));
}

void VideoPlayer::TryBetterQuality(double played) {
  if (!better) {
    calm += played;
    betterFrom = time + kEnoughAhead;
    if (quality == 0 || calm < kCalm * setbacks || betterFrom + kEnoughAhead > info->duration) return;
    better = std::make_shared<Film>(Source(quality - 1), betterFrom);
  }
  if (time < betterFrom) return;
  // The better quality was loading for as long as it must be ahead now. If it is, the network is fast enough.
  const Film::Status status = better->Look();
  if (status.error.empty() && CanGoOn(status, betterFrom) && IsCarried(status)) {
    std::swap(film, better);
    info = status.info;
    --quality;
  } else {
    ++setbacks;
  }
  calm = 0;
  Discard(std::exchange(better, nullptr));
}

void VideoPlayer::Advance(double seconds) {
  time = std::min(time + seconds, info->duration);
  TryBetterQuality(seconds);
  if (ShowPicture() > 1 && seconds > 0 && speed * Time::Scale() <= 1) news.push_back(VideoEvent::FrameDropped);
  if (time < info->duration) return Sound(true);
  if (loop) {
    Seek(0);
    tellsArrival = false;
    return news.push_back(VideoEvent::Looped);
  }
  Pause();
  finished = true, started = false;
  news.push_back(VideoEvent::FinishedPlaying);
}

int VideoPlayer::ShowPicture() {
  // Each film gets a new texture: it may have another size, and other code may have kept the last one as a still.
  std::shared_ptr<Texture> target = prepared ? texture : nullptr;
  const int due = film->Show(time, target);
  if (due == 0) return 0;
  newPicture = true;
  if (std::exchange(texture, target) == target) return due;
  if (ShowsPicture* shows = display ? display.Get() : Object().Get<ShowsPicture>()) {
    const auto picture = std::make_shared<VectorPicture>();
    picture->size = glm::vec2(info->size) / static_cast<float>(VectorPicture::kUnitsPerWorldUnit);
    picture->mesh = std::make_shared<Mesh>(MeshBuilder::Quad(Box::At(-picture->size / 2.f, picture->size)));
    picture->texture = texture;
    shows->SetPicture(picture);
  }
  return due;
}

void VideoPlayer::Sound(bool on) {
  if (!on || !info->hasSound) {
    if (voice) voice->Stop();
    return;
  }
  if (!voice) voice.emplace(World::Get().Part<WorldMixer>());
  if (const auto stream = film->Look().sound; std::exchange(sound, stream) != stream) {
    voice->SetClip(stream ? AudioClip::FromStream(AddressForLog(path), stream) : nullptr);
  }
  voice->SetVolume(volume);
  voice->SetMute(mute);
  voice->SetPitch(speed * Time::Scale());
  if (const double ahead = voice->Time() - time; voice->IsPlaying() && ahead > -kApart && ahead < kLeastAhead) {
    if (ahead > kApart) time += ahead;  // the game counts a long frame as a shorter one, but its sound went on
    return;
  }
  voice->Stop();
  voice->SetTime(time);
  voice->Play();
}

}  // namespace engine
