#pragma once

#include "engine/sound/SoundPieces.h"
#include "engine/sound/Speaker.h"

#include <atomic>
#include <deque>

namespace engine {

/// One voice on its way to the sound card: a queue of pieces that OpenAL plays. The main thread controls it, the worker
/// thread fills its queue; it ends when both have released it.
class SpeakerSource {
 public:
  explicit SpeakerSource(const Sounding& voice);
  ~SpeakerSource();
  SpeakerSource(const SpeakerSource&) = delete;

  const std::uint64_t take;

  void Update(const Sounding& voice);
  void Silence();
  /// Plays the rest of the sound; HasRunOut is true afterwards.
  void RunOut();
  bool HasRunOut() const { return ranOut; }

  /// Called by the worker thread: refills the queue.
  void Feed(SoundPieces& pieces);

 private:
  void Queue(SoundPieces& pieces);

  const std::shared_ptr<const AudioClip> clip;
  unsigned source = 0;
  float volume = -1, pitch = -1, pan = -2;  // the values last sent to OpenAL
  std::atomic<bool> loop, ranOut = false;
  bool looped = false;

  std::unique_ptr<SoundReader> reader;
  std::deque<std::shared_ptr<const SoundPiece>> queued;
  std::int64_t next, offset;
};

}  // namespace engine
