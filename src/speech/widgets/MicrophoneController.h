#pragma once

#include "speech/widgets/MicrophoneWidget.h"

namespace Inkleaf {

/// The microphone of a ReadComponent. It appears before the first attempt and stays until the last.
class MicrophoneController : public MicrophoneWidget {
 public:
  engine::Ref<engine::SceneObject> hidePos;
  float time = 0.3f;  // seconds for sliding in or out

  /// Returns how many seconds the animation takes.
  float ShowVisual();
  void HideVisual();
  void Begin(engine::Callback<> onFinished, float seconds) { CountDown(0, seconds, std::move(onFinished)); }
  void Reset() { UpdateClock(0); }
};
ENGINE_DESCRIBE(MicrophoneController, (MicrophoneWidget), (hidePos, time))

}  // namespace Inkleaf
