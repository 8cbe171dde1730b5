#include "speech/recording/Mp3.h"

#include "engine/sound/AudioClip.h"

#include <lame/lame.h>

#include <algorithm>
#include <mutex>
#include <span>

namespace Inkleaf {

std::vector<std::uint8_t> EncodeMp3(const std::filesystem::path& file, double start) {
  static std::mutex sharedTables;  // LAME fills them without locking
  const std::scoped_lock lock(sharedTables);

  const auto reader = engine::AudioClip::FromFile(file)->Open();
  const std::unique_ptr<lame_global_flags, decltype(&lame_close)> lame(lame_init(), lame_close);
  const auto checked = [](int answer) {
    if (answer < 0) throw std::runtime_error(fmt::format("a recording can't be made an MP3: error {}", answer));
    return answer;
  };
  checked(lame_set_num_channels(lame.get(), reader->Channels()));
  lame_set_in_samplerate(lame.get(), reader->Rate());
  lame_set_VBR(lame.get(), vbr_off);
  lame_set_brate(lame.get(), 64);
  checked(lame_init_params(lame.get()));

  std::vector<float> samples(8192);
  std::vector<std::uint8_t> piece(32768), mp3;
  const int room = static_cast<int>(piece.size());
  bool isSilent = true;
  const auto append = [&](int count) { mp3.insert(mp3.end(), piece.begin(), piece.begin() + checked(count)); };
  reader->Seek(static_cast<std::int64_t>(start * reader->Rate()));
  while (const int frames = static_cast<int>(reader->Read(samples))) {
    isSilent &= std::ranges::all_of(std::span(samples).first(std::size_t(frames) * reader->Channels()),
                                    [](float sample) { return sample == 0; });
    append(reader->Channels() == 1
               ? lame_encode_buffer_ieee_float(lame.get(), samples.data(), samples.data(), frames, piece.data(), room)
               : lame_encode_buffer_interleaved_ieee_float(lame.get(), samples.data(), frames, piece.data(), room));
  }
  append(lame_encode_flush(lame.get(), piece.data(), room));
  // The first frame is kept free for the length. WebKit doesn't know it otherwise, and repeats a short word for ever.
  std::copy_n(piece.begin(), lame_get_lametag_frame(lame.get(), piece.data(), piece.size()), mp3.begin());
  if (isSilent) mp3.clear();
  return mp3;
}

}  // namespace Inkleaf
