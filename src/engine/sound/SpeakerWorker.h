#pragma once

#include "engine/sound/SpeakerSource.h"

#include <condition_variable>
#include <mutex>
#include <thread>

namespace engine {

/// Decodes the sounds of the sources, on its own thread or, when the sound is written to a file, in each call of Round.
class SpeakerWorker {
 public:
  explicit SpeakerWorker(bool ownThread);
  ~SpeakerWorker();

  void Add(std::shared_ptr<SpeakerSource> source);
  /// Feeds all sources that are still in use. Only for a worker without a thread.
  void Round();

 private:
  void Run();

  std::vector<std::shared_ptr<SpeakerSource>> sources;  // the worker's own
  SoundPieces pieces;

  std::mutex mutex;
  std::condition_variable wake;
  std::vector<std::shared_ptr<SpeakerSource>> added;
  bool ending = false;
  std::thread thread;
};

}  // namespace engine
