#include "engine/sound/SoundPieces.h"

#include <AL/al.h>
#include <AL/alext.h>

#include <algorithm>

namespace engine {
namespace {

constexpr std::size_t kMostBytes = 32 << 20;

}  // namespace

SoundPiece::~SoundPiece() { alDeleteBuffers(1, &buffer); }

std::shared_ptr<const SoundPiece> SoundPieces::Get(const std::shared_ptr<const AudioClip>& clip, std::int64_t index,
                                                   std::unique_ptr<SoundReader>& reader) {
  auto& piece = pieces[{clip.get(), index}];
  if (!piece) {
    const auto from = index * FramesEach(*clip), frames = std::min(FramesEach(*clip), clip->Frames() - from);
    std::vector<float> samples(static_cast<std::size_t>(frames * clip->Channels()));
    if (!reader) reader = clip->Open();
    reader->Seek(from);
    reader->Read(samples);  // a damaged rest stays silent

    piece = std::make_shared<SoundPiece>();
    piece->clip = clip;
    piece->bytes = samples.size() * sizeof(float);
    alGenBuffers(1, &piece->buffer);
    alBufferData(piece->buffer, clip->Channels() == 1 ? AL_FORMAT_MONO_FLOAT32 : AL_FORMAT_STEREO_FLOAT32,
                 samples.data(), static_cast<ALsizei>(piece->bytes), clip->Rate());
    bytes += piece->bytes;
  }
  piece->used = ++uses;
  const auto found = piece;
  if (bytes > kMostBytes) MakeRoom();
  return found;
}

void SoundPieces::MakeRoom() {
  std::vector<std::pair<std::uint64_t, decltype(pieces)::iterator>> idle;
  for (auto it = pieces.begin(); it != pieces.end(); ++it)
    if (it->second.use_count() == 1) idle.emplace_back(it->second->used, it);
  std::ranges::sort(idle, {}, &decltype(idle)::value_type::first);
  for (auto& [used, it] : idle) {
    if (bytes <= kMostBytes * 3 / 4) return;
    bytes -= it->second->bytes;
    pieces.erase(it);
  }
}

}  // namespace engine
