#pragma once

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include <memory>
#include <string_view>

namespace engine {

// clang-format off
#define ENGINE_LIBAV_CALLS(CALL) \
  CALL(av_log_set_level) CALL(av_strerror) CALL(av_dict_set) CALL(av_dict_free) \
  CALL(av_frame_alloc) CALL(av_frame_free) CALL(av_frame_get_buffer) CALL(av_packet_alloc) CALL(av_packet_free) \
  CALL(avformat_alloc_context) CALL(avformat_open_input) CALL(avformat_close_input) CALL(avformat_find_stream_info) \
  CALL(av_find_input_format) CALL(av_find_best_stream) CALL(av_guess_frame_rate) CALL(av_read_frame) \
  CALL(av_seek_frame) CALL(avcodec_find_decoder) CALL(avcodec_alloc_context3) CALL(avcodec_free_context) \
  CALL(avcodec_parameters_to_context) CALL(avcodec_open2) CALL(avcodec_send_packet) CALL(avcodec_receive_frame) \
  CALL(avcodec_flush_buffers) CALL(swr_alloc) CALL(swr_free) CALL(swr_convert_frame) CALL(swr_close) \
  CALL(sws_getCachedContext) CALL(sws_scale) CALL(sws_freeContext)
// clang-format on

/// libav's functions. They bring over a hundred shared libraries along, which take a fifth of a second to load:
/// so no program is linked with them, and VideoPlayer::WarmUp or the first film's own thread fetches them.
struct Libav {
  /// Throws std::runtime_error where they aren't installed.
  static const Libav& Get();
  /// Throws std::runtime_error with libav's reason where a result is negative.
  static int Check(int result, std::string_view what);

#define ENGINE_MEMBER(name) decltype(&::name) name;
  ENGINE_LIBAV_CALLS(ENGINE_MEMBER)
#undef ENGINE_MEMBER

  struct Free {
    void operator()(AVFormatContext* one) const { Get().avformat_close_input(&one); }
    void operator()(AVCodecContext* one) const { Get().avcodec_free_context(&one); }
    void operator()(AVPacket* one) const { Get().av_packet_free(&one); }
    void operator()(AVFrame* one) const { Get().av_frame_free(&one); }
    void operator()(SwrContext* one) const { Get().swr_free(&one); }
    void operator()(SwsContext* one) const { Get().sws_freeContext(one); }
  };
};

template <class T>
using Av = std::unique_ptr<T, Libav::Free>;

}  // namespace engine
