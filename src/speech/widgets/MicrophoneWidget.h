#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace engine {
class Image;
}

namespace Inkleaf {

class RecordView;

/// A small microphone that shows that the child may speak, with a sound wave, and a ring for the remaining time.
class MicrophoneWidget : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> visual;
  engine::Ref<engine::Image> countdownClock;
  engine::Ref<engine::SceneObject> soundWave;  // the parent of the wave's frame animations
  engine::Ref<RecordView> recordView;          // if set, it is shown instead of `visual` and `soundWave`
  float timeOut = 10;

  void UpdateClock(float percent);
  void PlaySoundWaveAnim();
  void StopSoundWaveAnim();
  /// Stops the clock without calling onFinished.
  void Stop();

 protected:
  /// If `seconds` isn't positive, the time-out doesn't change.
  void CountDown(double delay, float seconds, engine::Callback<> onFinished);

 private:
  engine::Routine Count(double delay, engine::Callback<> onFinished);

  engine::RoutineHandle counting;
};
ENGINE_DESCRIBE(MicrophoneWidget, (engine::Component), (visual, countdownClock, soundWave, recordView, timeOut))

}  // namespace Inkleaf
