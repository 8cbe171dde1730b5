#pragma once

#include "speech/widgets/MicrophoneWidget.h"

namespace Inkleaf {

/// The microphone of a ReadComponent: it comes first, and stays for all tries.
class MicrophoneController : public MicrophoneWidget {
 public:
  engine::Ref<engine::SceneObject> hidePos;
  float time = 0.3f;  // of a slide

  /// Answers how many seconds it takes.
  float ShowVisual();
  void HideVisual();
  void Begin(engine::Callback<> onFinished, float seconds) { CountDown(0, seconds, std::move(onFinished)); }
  void Reset() { UpdateClock(0); }
};
ENGINE_DESCRIBE(MicrophoneController, (MicrophoneWidget), (hidePos, time))

}  // namespace Inkleaf
