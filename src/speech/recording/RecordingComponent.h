#pragma once

#include "speech/recording/VoiceRecorder.h"

namespace Inkleaf {

/// The recorder of a RecordManager.
class RecordingComponent : public VoiceRecorder {
 public:
  float maxSilentTime = 10;        // seconds of silence that end a recording
  float maxSilentPromptTime = 10;  // after which an open answer ends, or gets a hint if nobody has spoken

  engine::Callback<> onHeardAll;

  RecordingComponent() { silentVolumeThreshold = 30; }

 private:
  friend class RecordManager;

  void OnHeardAll() override { onHeardAll(); }
};
ENGINE_DESCRIBE(RecordingComponent, (VoiceRecorder), (maxSilentTime, maxSilentPromptTime))

}  // namespace Inkleaf
