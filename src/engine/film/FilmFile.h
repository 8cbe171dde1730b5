#pragma once

#include "engine/film/FilmInfo.h"
#include "engine/film/Libav.h"

#include <atomic>
#include <vector>

namespace engine {

class SoundStream;

/// A decoded picture as three planes of even size: luma, and two of chroma that are half as wide and high.
struct FilmPicture {
  double time = 0;
  Av<AVFrame> frame;
};

/// An open film: its packets in order, and what decodes them. All of it blocks, and throws std::runtime_error.
/// Pictures may be decoded on another thread than the one that does the rest.
class FilmFile {
 public:
  /// Whatever waits for the network gives up when `cancelled` is set.
  FilmFile(const FilmSource& source, const std::atomic<bool>& cancelled);

  const FilmInfo& Info() const { return info; }
  bool IsStream() const { return std::string_view(format->iformat->name) == "hls"; }

  /// Returns the next packet of picture or sound; null at the end.
  Av<AVPacket> Read();
  bool IsPicture(const AVPacket& packet) const { return packet.stream_index == video->index; }
  /// The time in the film at which the packet ends, in seconds; negative if unknown.
  double Reach(const AVPacket& packet) const;
  /// Seeks to the last picture before that time at which decoding can start.
  void Seek(double seconds);
  void DecodeSound(const AVPacket& packet, SoundStream& into);

  /// Call it with null at the end of the film, to get the pictures that the decoder still holds.
  std::vector<FilmPicture> DecodePictures(const AVPacket* packet);
  /// Call this after a seek.
  void ForgetPictures();

 private:
  void ChooseStreams(const FilmSource& source);
  Av<AVCodecContext> OpenDecoder(const AVStream& stream, int threads) const;
  double Seconds(std::int64_t stamp, const AVStream& stream) const;
  Av<AVFrame> AsPlanes(Av<AVFrame> frame);

  const Libav& av = Libav::Get();
  Av<AVFormatContext> format;
  AVStream *video = nullptr, *audio = nullptr;
  Av<AVCodecContext> videoDecoder, audioDecoder;
  Av<SwsContext> scaler;
  Av<SwrContext> resampler;
  FilmInfo info;
  double origin = 0;             // the first picture's time stamp
  double lastPicture = 0;        // its time
  std::int64_t soundFrame = -1;  // the position of the next sound; -1, unknown, after a seek
};

}  // namespace engine
