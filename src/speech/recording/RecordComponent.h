#pragma once

#include "speech/recording/VoiceRecorder.h"
#include "speech/widgets/MicrophoneModule.h"

#include <functional>

namespace Inkleaf {

/// Listens for keywords, with the small microphone or without graphics. Rules for stars use its keywordHitDict and
/// readingTime.
class RecordComponent : public VoiceRecorder {
 public:
  struct Reading {
    std::vector<std::string> keywords;
    engine::Callback<> onFinish;
    /// Without a microphone, whose clock would end the try. It calls EndRead; left out, the try ends as usual.
    engine::Callback<> onTimeOut;
    engine::Callback<const KeywordHits&, float> scoreCallback;  // after each keyword
    std::function<bool()> checkCanPassCallback;
    int retryTime = 0;
    float timeOut = 90;
  };

  engine::Ref<MicrophoneModule> microphone;

  /// Does nothing while it records.
  void StartRead(Reading next);
  /// Ends it without a retry and without onFinish.
  void EndRead();

 private:
  void Record();
  void OnHeardAll() override;
  engine::Routine Judge();

  Reading reading;
  bool due = false;              // a try waits for the permission, or for Fenno's words
  engine::DelayedCall upcoming;  // the time-out, or the retry
  engine::RoutineHandle judging;
};
ENGINE_DESCRIBE(RecordComponent, (VoiceRecorder), (microphone))

}  // namespace Inkleaf
