#pragma once

#include "engine/scene/Component.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Core {

/// Sounds of the lesson that are heard one after the other: the lines of a poem, the parts of a question.
struct QueueSound {
  std::vector<engine::Asset<ZMCommon::SoundInfo>> SoundInfoList;

  /// Plays the sounds from the first one, as a routine of `mono`. Returns their total length in seconds. If one of them
  /// is stopped, the rest isn't played.
  float PlaySound(engine::Component& mono);
  void StopSound();
  bool IsSoundPlaying() const;

  engine::RoutineHandle playSoundCor;
};
ENGINE_DESCRIBE(QueueSound, (), (SoundInfoList))

}  // namespace ZM::LK::Core
