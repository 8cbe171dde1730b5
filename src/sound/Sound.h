#pragma once

#include "sound/AudioSourcePool.h"
#include "sound/SoundInfo.h"

namespace ZMCommon {

/// A sound with a source to play it, which goes back to its pool afterwards.
struct Sound {
  engine::Asset<SoundInfo> soundInfo;
  engine::Ref<engine::AudioSource> audioSource;
  std::shared_ptr<AudioSourcePool> audioSourcePool;

  void RecycleAudioSource() const {
    if (audioSource) audioSourcePool->Recycle(*audioSource);
  }
};

}  // namespace ZMCommon
