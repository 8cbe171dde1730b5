#include "engine/sound/SpeakerWorker.h"

#include <chrono>

namespace engine {

SpeakerWorker::SpeakerWorker(bool ownThread) {
  if (ownThread) thread = std::thread(&SpeakerWorker::Run, this);
}

SpeakerWorker::~SpeakerWorker() {
  if (!thread.joinable()) return;
  {
    std::lock_guard lock(mutex);
    ending = true;
  }
  wake.notify_one();
  thread.join();
}

void SpeakerWorker::Add(std::shared_ptr<SpeakerSource> source) {
  {
    std::lock_guard lock(mutex);
    added.push_back(std::move(source));
  }
  wake.notify_one();
}

void SpeakerWorker::Round() {
  {
    std::lock_guard lock(mutex);
    sources.insert(sources.end(), added.begin(), added.end());
    added.clear();
  }
  std::erase_if(sources, [](const auto& source) { return source.use_count() == 1; });
  for (const auto& source : sources) source->Feed(pieces);
}

void SpeakerWorker::Run() {
  std::unique_lock lock(mutex);
  while (!ending) {
    lock.unlock();
    Round();
    lock.lock();
    const auto called = [&] { return ending || !added.empty(); };
    if (sources.empty())
      wake.wait(lock, called);
    else
      wake.wait_for(lock, std::chrono::milliseconds(50), called);
  }
}

}  // namespace engine
