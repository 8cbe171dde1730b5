/*
 * Lends out audio sources and keeps up to a fixed number of idle ones. GetInstance makes another
 * when none is waiting, and Recycle takes one back only while there is room. Sources on loan
 * aren't tracked, so the destructor leaves them alone.
 */
#include "sound/AudioSourcePool.h"

#include "engine/scene/SceneObject.h"

using engine::AudioSource;

namespace ZMCommon {

AudioSourcePool::AudioSourcePool(engine::Asset<engine::Template> targetTemplate, int poolSize,
                                 engine::SceneObject& under)
    : audioTemplate(std::move(targetTemplate)), size(static_cast<std::size_t>(std::max(poolSize, 0))), parent(&under) {
  while (pool.size() < size) pool.emplace_back(&Make());
}

AudioSourcePool::~AudioSourcePool() {
  for (const auto& source : pool) {
    if (source) source->Object().Destroy();
  }
}

AudioSource& AudioSourcePool::GetInstance() {
  if (pool.empty()) return Make();
  const engine::Ref<AudioSource> source = pool.back();
  pool.pop_back();
  return *source;
}

void AudioSourcePool::Recycle(AudioSource& source) {
  source.Stop();
  // SoundEvent sets the pitch only for sounds with a random one, so without this the next sound
  // would inherit the old pitch.
  source.pitch = 1;
  if (pool.size() < size) {
    pool.emplace_back(&source);
  } else {
    source.Object().Destroy();
  }
}

AudioSource& AudioSourcePool::Make() const {
  return audioTemplate ? audioTemplate->Make(parent.Get()).Need<AudioSource>()
                       : engine::SceneObject::Make("AudioSource", parent.Get()).Add<AudioSource>();
}

}  // namespace ZMCommon
