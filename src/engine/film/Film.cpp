#include "engine/film/Film.h"

#include "engine/drawing/Texture.h"
#include "engine/sound/SoundStream.h"

namespace engine {
namespace {

constexpr double kReadAhead = 15;     // seconds
constexpr double kSoundBehind = 1;    // the speaker starts with a whole piece of sound
constexpr std::size_t kPictures = 6;  // decoded ahead

void Write(const AVFrame& frame, std::shared_ptr<Texture>& texture) {
  const glm::ivec2 size(frame.width, frame.height);
  const auto format = frame.colorspace == AVCOL_SPC_BT709 ? Texture::Format::Yuv709 : Texture::Format::Yuv601;
  if (!texture || texture->Size() != size || texture->PixelFormat() != format)
    texture = std::make_shared<Texture>(size, format);
  texture->WritePlanes(frame.data, frame.linesize);
}

}  // namespace

Film::Film(FilmSource source, double from) : clock(from), seeks(from > 0) {
  reader = std::thread([this, source = std::move(source)] { Read(source); });
}

Film::~Film() {
  {
    const std::lock_guard lock(mutex);
    cancelled = true;
  }
  readerWake.notify_one(), decoderWake.notify_one();
  reader.join();
  if (decoder.joinable()) decoder.join();
}

Film::Status Film::Look() const {
  const std::lock_guard lock(mutex);
  Status now = status;
  now.decodedEnough = decodedAll || pictures.size() >= kPictures;
  return now;
}

void Film::Seek(double seconds) {
  const std::lock_guard lock(mutex);
  if (!status.info && status.readAll) return;  // it never opened
  status = {.info = status.info};
  clock = seconds;
  ++seeks;
  shownSinceSeek = decodedAll = false;
  packets.clear(), pictures.clear();
  readerWake.notify_one();
}

bool Film::IsDue(const FilmPicture& picture) const {
  constexpr double slack = 0.001;  // time stamps are rounded
  return picture.time <= clock + slack;
}

int Film::Show(double seconds, std::shared_ptr<Texture>& texture) {
  std::unique_lock lock(mutex);
  clock = seconds;
  if (!status.readAll && status.readTo < clock + kReadAhead - 1) readerWake.notify_one();
  Av<AVFrame> newest;
  int due = 0;
  for (; !pictures.empty() && (IsDue(pictures.front()) || !shownSinceSeek); ++due) {
    newest = std::move(pictures.front().frame);
    pictures.pop_front();
    shownSinceSeek = true;
  }
  if (!newest) return 0;
  due += std::exchange(skipped, 0);
  lock.unlock();
  decoderWake.notify_one();
  Write(*newest, texture);
  return due;
}

void Film::Read(const FilmSource& source) {
  try {
    file.emplace(source, cancelled);
  } catch (const std::exception& error) {
    const std::lock_guard lock(mutex);
    status.error = error.what();
    status.readAll = true;
    return;
  }
  {
    const std::lock_guard lock(mutex);
    status.info = file->Info();
  }
  decoder = std::thread(&Film::Decode, this);
  ReadPackets();
}

void Film::ReadPackets() {
  const FilmInfo& info = file->Info();
  int sought = 0;
  double from = 0, picturesTo = 0, soundTo = 0;
  auto sound = std::make_shared<SoundStream>(info.duration);
  std::unique_lock lock(mutex);
  for (;;) {
    readerWake.wait(
        lock, [&] { return cancelled || sought != seeks || (!status.readAll && status.readTo < clock + kReadAhead); });
    if (cancelled) break;
    const bool seek = std::exchange(sought, seeks) != seeks;
    const double now = clock;
    lock.unlock();

    Av<AVPacket> packet;
    std::string error;
    try {
      if (seek) {
        sound->DropBefore(info.duration + 1);  // frees its memory, because the speaker may keep it for a long time
        sound = std::make_shared<SoundStream>(info.duration);
        picturesTo = soundTo = 0;
        from = now;
        file->Seek(std::clamp(now, 0.0, std::max(info.duration - 0.2, 0.0)));
      }
      packet = file->Read();
    } catch (const std::exception& thrown) {
      error = thrown.what();
    }
    // libav skips a missing or damaged piece of a stream without an error.
    if (packet && file->IsStream() && file->IsPicture(*packet) &&
        file->Reach(*packet) > std::max(picturesTo, from) + std::max(0.5, 3 / info.frameRate)) {
      packet.reset();
      error = "a piece of it is missing";
    }
    if (packet) {
      double& reached = file->IsPicture(*packet) ? picturesTo : soundTo;
      reached = std::max(reached, file->Reach(*packet));
      if (!file->IsPicture(*packet)) file->DecodeSound(*packet, *sound), sound->DropBefore(now - kSoundBehind);
    }
    const double further = std::max(picturesTo, soundTo);
    if (!packet && error.empty() && further < info.duration - 1) error = "it is cut off";

    lock.lock();
    if (sought != seeks) continue;
    if (info.hasSound) status.sound = sound;
    // Picture and sound of the same time are close to each other in a file, unless one of them has ended.
    status.readTo = !packet || !info.hasSound ? further : std::max(std::min(picturesTo, soundTo), further - 5);
    if (!packet) status.readAll = true, status.error = error;
    if (packet && file->IsPicture(*packet)) packets.push_back(std::move(packet));
    if (pictures.size() < kPictures) decoderWake.notify_one();
  }
  sound->DropBefore(info.duration + 1);
}

void Film::Decode() {
  int sought = 0;
  std::unique_lock lock(mutex);
  for (;;) {
    decoderWake.wait(lock, [&] {
      return cancelled || (!decodedAll && pictures.size() < kPictures && (!packets.empty() || status.readAll));
    });
    if (cancelled) return;
    const bool seek = std::exchange(sought, seeks) != seeks;
    Av<AVPacket> packet;
    if (!packets.empty()) packet = std::move(packets.front()), packets.pop_front();
    lock.unlock();

    std::vector<FilmPicture> decoded;
    std::string error;
    try {
      if (seek) file->ForgetPictures();
      decoded = file->DecodePictures(packet.get());
    } catch (const std::exception& thrown) {
      error = thrown.what();
    }

    lock.lock();
    if (sought != seeks) continue;
    for (FilmPicture& picture : decoded) status.decodedTo = picture.time, pictures.push_back(std::move(picture));
    // Only the last picture that is due is shown. So a seek ends at its exact picture.
    for (; pictures.size() > 1 && IsDue(pictures[1]); skipped += shownSinceSeek) pictures.pop_front();
    decodedAll = !packet || !error.empty();
    if (decodedAll && error.empty() && status.error.empty() && status.decodedTo < 0) error = "no picture is whole";
    if (!error.empty()) status.error = error, status.readAll = true, status.readTo = clock;
  }
}

}  // namespace engine
