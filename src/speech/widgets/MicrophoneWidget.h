#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace engine {
class Image;
}

namespace Inkleaf {

class RecordView;

/// The small way to show that a child may speak: a wave, and a ring that closes while the time runs.
class MicrophoneWidget : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> visual;
  engine::Ref<engine::Image> countdownClock;
  engine::Ref<engine::SceneObject> soundWave;  // all flip-books below it play
  engine::Ref<RecordView> recordView;          // where there is one, it is shown in place of visual and wave
  float timeOut = 10;

  void UpdateClock(float percent);
  void PlaySoundWaveAnim();
  void StopSoundWaveAnim();
  /// The clock stands still, and nobody is called.
  void Stop();

 protected:
  /// Seconds that aren't positive leave the time-out as it is.
  void CountDown(double delay, float seconds, engine::Callback<> onFinished);

 private:
  engine::Routine Count(double delay, engine::Callback<> onFinished);

  engine::RoutineHandle counting;
};
ENGINE_DESCRIBE(MicrophoneWidget, (engine::Component), (visual, countdownClock, soundWave, recordView, timeOut))

}  // namespace Inkleaf
