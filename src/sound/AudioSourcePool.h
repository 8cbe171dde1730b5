#pragma once

#include "engine/assets/Template.h"
#include "engine/sound/AudioSource.h"

#include <vector>

namespace ZMCommon {

/// Audio sources that wait for their next sound, made from one template. Without a template they are plain ones.
class AudioSourcePool {
 public:
  AudioSourcePool(engine::Asset<engine::Template> targetTemplate, int poolSize, engine::SceneObject& parent);
  ~AudioSourcePool();
  AudioSourcePool(const AudioSourcePool&) = delete;

  engine::AudioSource& GetInstance();
  /// Stops it. Surplus sources are destroyed.
  void Recycle(engine::AudioSource& source);

 private:
  engine::AudioSource& Make() const;

  engine::Asset<engine::Template> audioTemplate;
  std::vector<engine::Ref<engine::AudioSource>> pool;
  std::size_t size;
  engine::Ref<engine::SceneObject> parent;
};

}  // namespace ZMCommon
