#pragma once

#include "sound/SoundInfo.h"
#include "speech/recording/VoiceRecorder.h"
#include "speech/widgets/MicrophoneController.h"

#include <functional>

namespace Inkleaf {

/// Listens for ten seconds while the child reads a text, and shows a small microphone. Afterwards poemHitArr tells
/// which characters were read.
class ReadComponent : public VoiceRecorder {
 public:
  engine::Ref<MicrophoneController> microphone;

  void StartRead(std::string readString, engine::Callback<> onFinish,
                 engine::Callback<const EvaluationResult&> scoreCallback, std::function<bool()> checkCanPassCallback,
                 int retryTime);
  /// Passes if more than 55 % of its characters were read. The repeat sound, if there is one, plays before a retry.
  void StartReadPoem(std::string readString, engine::Callback<> onFinish,
                     engine::Callback<int, int> poemCharacterHitCallback, int retryTime,
                     engine::Asset<SoundInfo> repeatPoemSound = {}, engine::Callback<> onRetry = {});
  /// Ends the current attempt.
  void OnRecordEnd();
  /// Ends everything without calling back.
  void Cancel();

 private:
  struct Reading {
    std::string text;
    engine::Callback<> onFinish, onRetry;
    std::function<bool()> canPass;
    int retries = 0;
    engine::Asset<SoundInfo> repeatSound;
  };

  void Begin(Reading reading);
  engine::Routine Read(Reading reading);
  void OnHeardAll() override { OnRecordEnd(); }

  engine::RoutineHandle flow;
};
ENGINE_DESCRIBE(ReadComponent, (VoiceRecorder), (microphone))

}  // namespace Inkleaf
