/*
 * Lends out sound events by moving their ownership, and keeps no more idle ones than its size.
 */
#pragma once

#include "sound/SoundEvent.h"

#include <memory>
#include <vector>

namespace ZMCommon::SoundInternal {

/// Sound events that wait to be used again.
class SoundEventPool {
 public:
  explicit SoundEventPool(int poolSize) : size(static_cast<std::size_t>(std::max(poolSize, 0))) {
    while (pool.size() < size) pool.push_back(std::make_unique<SoundEvent>());
  }

  std::unique_ptr<SoundEvent> GetInstance() {
    if (pool.empty()) return std::make_unique<SoundEvent>();
    std::unique_ptr<SoundEvent> event = std::move(pool.back());
    pool.pop_back();
    return event;
  }
  void Recycle(std::unique_ptr<SoundEvent> event) {
    // A surplus event is destroyed when this call ends, so it must not be recycled while one of
    // its own methods is still running.
    if (pool.size() < size) pool.push_back(std::move(event));
  }

 private:
  std::vector<std::unique_ptr<SoundEvent>> pool;
  std::size_t size;
};

}  // namespace ZMCommon::SoundInternal
