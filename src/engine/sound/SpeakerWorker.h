#pragma once

#include "engine/sound/SpeakerSource.h"

#include <condition_variable>
#include <mutex>
#include <thread>

namespace engine {

/// Decodes for the sources, on a thread of its own or, for a sound that keeps step with the clock, whenever asked.
class SpeakerWorker {
 public:
  explicit SpeakerWorker(bool ownThread);
  ~SpeakerWorker();

  void Add(std::shared_ptr<SpeakerSource> source);
  /// Feeds all sources that somebody still holds. Only for a worker without a thread.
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
