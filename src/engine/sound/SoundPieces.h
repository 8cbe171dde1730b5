#pragma once

#include "engine/sound/AudioClip.h"

#include <map>

namespace engine {

/// Half a second of decoded sound in OpenAL's hands.
struct SoundPiece {
  std::shared_ptr<const AudioClip> clip;
  unsigned buffer = 0;
  std::size_t bytes = 0;
  std::uint64_t used = 0;

  SoundPiece() = default;
  ~SoundPiece();
  SoundPiece(const SoundPiece&) = delete;
};

/// Keeps the pieces that were heard last, so that a sound played often is decoded once and a long one
/// never fills the memory.
class SoundPieces {
 public:
  static std::int64_t FramesEach(const AudioClip& clip) { return clip.Rate() / 2; }
  static std::int64_t Count(const AudioClip& clip) { return (clip.Frames() - 1) / FramesEach(clip) + 1; }

  /// Decodes with `reader` what isn't kept, and opens it first if need be.
  std::shared_ptr<const SoundPiece> Get(const std::shared_ptr<const AudioClip>& clip, std::int64_t index,
                                        std::unique_ptr<SoundReader>& reader);

 private:
  void MakeRoom();

  std::map<std::pair<const AudioClip*, std::int64_t>, std::shared_ptr<SoundPiece>> pieces;
  std::size_t bytes = 0;
  std::uint64_t uses = 0;
};

}  // namespace engine
