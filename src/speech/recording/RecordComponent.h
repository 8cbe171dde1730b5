#pragma once

#include "speech/recording/VoiceRecorder.h"
#include "speech/widgets/MicrophoneModule.h"

#include <functional>

namespace Inkleaf {

/// Listens for keywords. Shows a small microphone if there is one. The rules for stars use its keywordHitDict and
/// readingTime.
class RecordComponent : public VoiceRecorder {
 public:
  struct Reading {
    std::vector<std::string> keywords;
    engine::Callback<> onFinish;
    /// Called after the time-out if there is no `microphone`, and has to call EndRead. If it is empty, the attempt ends
    /// as usual.
    engine::Callback<> onTimeOut;
    engine::Callback<const KeywordHits&, float> scoreCallback;  // after each keyword
    std::function<bool()> checkCanPassCallback;
    int retryTime = 0;
    float timeOut = 90;
  };

  engine::Ref<MicrophoneModule> microphone;

  /// Does nothing during a recording.
  void StartRead(Reading next);
  /// Ends the recording without a retry and without calling onFinish.
  void EndRead();

 private:
  void Record();
  void OnHeardAll() override;
  engine::Routine Judge();

  Reading reading;
  bool due = false;              // an attempt waits for the permission, or until Fenno has spoken
  engine::DelayedCall upcoming;  // the time-out or the next attempt
  engine::RoutineHandle judging;
};
ENGINE_DESCRIBE(RecordComponent, (VoiceRecorder), (microphone))

}  // namespace Inkleaf
