#pragma once

#include "speech/widgets/MicrophoneWidget.h"

namespace Inkleaf {

/// The microphone of a RecordComponent. It appears with each recording.
class MicrophoneModule : public MicrophoneWidget {
 public:
  float showY = -3.2f, hideY = -7;  // in world units

  void StartAnim(engine::Callback<> onFinished, float maxRecordTime);
  void Cancel() { Stop(); }
  void Hide();

  void OnCreated() override;

 private:
  void SlideTo(float y);
};
ENGINE_DESCRIBE(MicrophoneModule, (MicrophoneWidget), (showY, hideY))

}  // namespace Inkleaf
