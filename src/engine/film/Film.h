#pragma once

#include "engine/film/FilmFile.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

namespace engine {

class Texture;

/// Keeps a film ready ahead of a clock: one thread reads packets and decodes the sound, another decodes the next few
/// pictures. No call waits for them but the destructor.
class Film {
 public:
  Film(FilmSource source, double from);
  ~Film();

  struct Status {
    std::optional<FilmInfo> info;        // once it is open
    std::string error;                   // why reading stopped at `readTo`
    double readTo = 0;                   // in seconds of the film
    bool readAll = false;                // the whole film, or all that could be read, has been read
    double decodedTo = -1;               // the last picture's time
    bool decodedEnough = false;          // the decoder rests until pictures are taken
    std::shared_ptr<SoundStream> sound;  // another one after each seek
  };
  Status Look() const;

  void Seek(double seconds);
  /// Moves the clock. If another picture is due, writes it to the texture, which is created if it is null or has
  /// another size. Returns how many were due; if more than one, the earlier ones are never shown.
  int Show(double seconds, std::shared_ptr<Texture>& texture);

 private:
  void Read(const FilmSource& source);
  void ReadPackets();
  void Decode();
  bool IsDue(const FilmPicture& picture) const;

  std::optional<FilmFile> file;
  std::atomic<bool> cancelled = false;

  mutable std::mutex mutex;  // for all below
  std::condition_variable readerWake, decoderWake;
  Status status;
  double clock;
  int seeks = 0;
  bool shownSinceSeek = false, decodedAll = false;
  int skipped = 0;
  std::deque<Av<AVPacket>> packets;
  std::deque<FilmPicture> pictures;

  std::thread decoder, reader;
};

}  // namespace engine
