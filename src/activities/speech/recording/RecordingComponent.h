#pragma once

#include "activities/speech/recording/VoiceRecorder.h"

namespace engine {
class AudioSource;
}

namespace Inkleaf {

/// The ear of a RecordManager. It also gives the child its own voice back.
class RecordingComponent : public VoiceRecorder {
 public:
  float maxSilentTime = 10;        // seconds of silence that end a recording,
  float maxSilentPromptTime = 10;  // and before those, in an open answer, that bring the prompt
  bool multiRecord = false;        // all recordings of the practice are played back, not only the last

  engine::Callback<> onHeardAll;

  RecordingComponent() { silentVolumeThreshold = 30; }

  void PlayRecording(engine::Callback<> onEnd);
  void StopPlayRecording();
  bool PlayingVoiceFile() const { return playback.IsRunning(); }

 private:
  friend class RecordManager;

  void OnHeardAll() override { onHeardAll(); }
  engine::Routine Play(engine::Callback<> onEnd);
  engine::AudioSource& Source();

  engine::RoutineHandle playback;
};
ENGINE_DESCRIBE(RecordingComponent, (VoiceRecorder), (maxSilentTime, maxSilentPromptTime, multiRecord))

}  // namespace Inkleaf
