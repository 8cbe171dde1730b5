#include "engine/film/FilmFile.h"

#include "engine/drawing/Texture.h"
#include "engine/sound/SoundStream.h"

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

/// Every connection verifies the server's certificate, and none to this computer uses a proxy, which couldn't reach it.
/// The pieces of a stream don't inherit these settings from its playlist.
int OpenChecked(AVFormatContext* format, AVIOContext** io, const char* address, int flags, AVDictionary** options) {
  const Libav& av = Libav::Get();
  static const auto open = Av<AVFormatContext>(av.avformat_alloc_context())->io_open;
  if (options) av.av_dict_set(options, "tls_verify", "1", 0);
  if (options && std::string_view(address).starts_with("http://127.")) av.av_dict_set(options, "http_proxy", "", 0);
  return open(format, io, address, flags, options);
}

}  // namespace

FilmFile::FilmFile(const FilmSource& source, const std::atomic<bool>& cancelled) {
  const bool remote = source.address.starts_with("http://") || source.address.starts_with("https://");
  AVFormatContext* opened = av.avformat_alloc_context();
  opened->io_open = OpenChecked;
  opened->interrupt_callback = {[](void* flag) -> int { return *static_cast<const std::atomic<bool>*>(flag); },
                                const_cast<std::atomic<bool>*>(&cancelled)};
  AVDictionary* options = nullptr;
  // A remote playlist contains further addresses. None of them may refer to a file on this device.
  av.av_dict_set(&options, "protocol_whitelist", remote ? "http,https,tcp,tls,crypto" : "file,crypto", 0);
  av.av_dict_set(&options, "format_whitelist", "mov,matroska,hls,mpegts,aac", 0);
  av.av_dict_set(&options, "rw_timeout", "20000000", 0);  // microseconds
  const int result = av.avformat_open_input(&opened, (remote ? source.address : "file:" + source.address).c_str(),
                                            source.hls ? av.av_find_input_format("hls") : nullptr, &options);
  av.av_dict_free(&options);
  Libav::Check(result, "it can't be opened");
  format.reset(opened);
  Libav::Check(av.avformat_find_stream_info(opened, nullptr), "it can't be read");
  if (format->duration <= 0) throw std::runtime_error("it doesn't tell its length");

  ChooseStreams(source);
  videoDecoder = OpenDecoder(*video, 2);
  if (audio) audioDecoder = OpenDecoder(*audio, 1);
  resampler.reset(av.swr_alloc());

  if (video->start_time != AV_NOPTS_VALUE) origin = Seconds(video->start_time, *video);
  const AVCodecParameters& picture = *video->codecpar;
  const AVRational pixel = picture.sample_aspect_ratio, rate = av.av_guess_frame_rate(opened, video, nullptr);
  info.size = {pixel.num > 0 ? std::lround(picture.width * av_q2d(pixel)) : picture.width, picture.height};
  info.frameRate = rate.num > 0 && rate.den > 0 ? av_q2d(rate) : 25;
  info.duration = static_cast<double>(format->duration) / AV_TIME_BASE;
  info.hasSound = audio != nullptr;
}

void FilmFile::ChooseStreams(const FilmSource& source) {
  std::vector<AVStream*> pictures;
  const std::span streams(format->streams, format->nb_streams);
  for (AVStream* stream : streams) {
    if (stream->codecpar->codec_type == AVMEDIA_TYPE_VIDEO && stream->codecpar->width > 0 &&
        !(stream->disposition & AV_DISPOSITION_ATTACHED_PIC))
      pictures.push_back(stream);
  }
  if (pictures.empty()) throw std::runtime_error("it has no pictures");
  std::ranges::stable_sort(pictures, std::greater(), [](const AVStream* one) { return one->codecpar->height; });
  info.qualities = static_cast<int>(pictures.size());
  video = pictures[std::clamp(source.quality, 0, info.qualities - 1)];
  const int sound = av.av_find_best_stream(format.get(), AVMEDIA_TYPE_AUDIO, -1, video->index, nullptr, 0);
  if (source.withSound && sound >= 0) audio = streams[sound];
  for (AVStream* stream : streams) {
    if (stream != video && stream != audio) stream->discard = AVDISCARD_ALL;  // so it isn't downloaded
  }
}

Av<AVCodecContext> FilmFile::OpenDecoder(const AVStream& stream, int threads) const {
  const AVCodec* codec = av.avcodec_find_decoder(stream.codecpar->codec_id);
  if (!codec) throw std::runtime_error("it is encoded in an unknown way");
  Av<AVCodecContext> decoder(av.avcodec_alloc_context3(codec));
  Libav::Check(av.avcodec_parameters_to_context(decoder.get(), stream.codecpar), "it can't be decoded");
  decoder->thread_count = threads;
  decoder->pkt_timebase = stream.time_base;
  Libav::Check(av.avcodec_open2(decoder.get(), codec, nullptr), "it can't be decoded");
  return decoder;
}

double FilmFile::Seconds(std::int64_t stamp, const AVStream& stream) const {
  return static_cast<double>(stamp) * av_q2d(stream.time_base) - origin;
}

Av<AVPacket> FilmFile::Read() {
  for (;;) {
    Av<AVPacket> packet(av.av_packet_alloc());
    const int result = av.av_read_frame(format.get(), packet.get());
    if (result == AVERROR_EOF) return nullptr;
    Libav::Check(result, "it broke off");
    if (IsPicture(*packet) || (audio && packet->stream_index == audio->index)) return packet;
  }
}

double FilmFile::Reach(const AVPacket& packet) const {
  const std::int64_t stamp = packet.dts != AV_NOPTS_VALUE ? packet.dts : packet.pts;
  return stamp == AV_NOPTS_VALUE ? -1 : Seconds(stamp + packet.duration, IsPicture(packet) ? *video : *audio);
}

void FilmFile::Seek(double seconds) {
  // A stream's pieces are counted from its first packet, which comes a little before its first picture.
  if (IsStream()) seconds = std::max(seconds - 0.15, 0.0);
  const std::int64_t stamp = std::llround((seconds + origin) / av_q2d(video->time_base));
  Libav::Check(av.av_seek_frame(format.get(), video->index, stamp, AVSEEK_FLAG_BACKWARD), "it can't be wound");
  if (audio) av.avcodec_flush_buffers(audioDecoder.get());
  av.swr_close(resampler.get());
  soundFrame = -1;
}

void FilmFile::DecodeSound(const AVPacket& packet, SoundStream& into) {
  av.avcodec_send_packet(audioDecoder.get(), &packet);  // a damaged packet leaves a gap
  const Av<AVFrame> frame(av.av_frame_alloc());
  while (av.avcodec_receive_frame(audioDecoder.get(), frame.get()) >= 0) {
    const Av<AVFrame> plain(av.av_frame_alloc());
    plain->format = AV_SAMPLE_FMT_FLT;
    plain->sample_rate = SoundStream::kRate;
    plain->ch_layout.order = AV_CHANNEL_ORDER_NATIVE;
    plain->ch_layout.nb_channels = SoundStream::kChannels;
    plain->ch_layout.u.mask = AV_CH_LAYOUT_STEREO;
    if (av.swr_convert_frame(resampler.get(), plain.get(), frame.get()) < 0) {
      av.swr_close(resampler.get());  // the sound is of another kind from here on
      continue;
    }
    if (frame->best_effort_timestamp != AV_NOPTS_VALUE) {
      // Time stamps are rounded; correcting the position for each of them would cause clicks.
      const std::int64_t said = std::llround(Seconds(frame->best_effort_timestamp, *audio) * SoundStream::kRate);
      if (soundFrame < 0 || std::abs(said - soundFrame) > SoundStream::kRate / 20) soundFrame = said;
    }
    into.Write(soundFrame, {reinterpret_cast<const float*>(plain->data[0]),
                            static_cast<std::size_t>(plain->nb_samples) * SoundStream::kChannels});
    soundFrame += plain->nb_samples;
  }
}

std::vector<FilmPicture> FilmFile::DecodePictures(const AVPacket* packet) {
  av.avcodec_send_packet(videoDecoder.get(), packet);  // after a damaged packet the film continues as well as possible
  std::vector<FilmPicture> pictures;
  for (;;) {
    Av<AVFrame> frame(av.av_frame_alloc());
    if (av.avcodec_receive_frame(videoDecoder.get(), frame.get()) < 0) return pictures;
    const std::int64_t stamp = frame->best_effort_timestamp;
    lastPicture = stamp == AV_NOPTS_VALUE ? lastPicture + 1 / info.frameRate : Seconds(stamp, *video);
    pictures.push_back({lastPicture, AsPlanes(std::move(frame))});
  }
}

void FilmFile::ForgetPictures() { av.avcodec_flush_buffers(videoDecoder.get()); }

Av<AVFrame> FilmFile::AsPlanes(Av<AVFrame> frame) {
  const int width = frame->width, height = frame->height;
  if (std::max(width, height * 3 / 2) > Texture::kLargestSide) throw std::runtime_error("its pictures are too large");
  if (frame->format == AV_PIX_FMT_YUV420P && width % 2 == 0 && height % 2 == 0) return frame;
  Av<AVFrame> planes(av.av_frame_alloc());
  planes->format = AV_PIX_FMT_YUV420P;
  planes->width = width + width % 2, planes->height = height + height % 2;
  planes->colorspace = frame->colorspace;
  Libav::Check(av.av_frame_get_buffer(planes.get(), 0), "there is no room for its pictures");
  scaler.reset(av.sws_getCachedContext(scaler.release(), width, height, static_cast<AVPixelFormat>(frame->format),
                                       planes->width, planes->height, AV_PIX_FMT_YUV420P, SWS_BILINEAR, nullptr,
                                       nullptr, nullptr));
  if (!scaler) throw std::runtime_error("its pixels are of an unknown kind");
  av.sws_scale(scaler.get(), frame->data, frame->linesize, 0, height, planes->data, planes->linesize);
  return planes;
}

}  // namespace engine
