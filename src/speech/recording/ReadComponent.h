#pragma once

#include "sound/SoundInfo.h"
#include "speech/recording/VoiceRecorder.h"
#include "speech/widgets/MicrophoneController.h"

#include <functional>

namespace Inkleaf {

/// Listens to a text for ten seconds, with the small microphone. Which characters were read stands in poemHitArr.
class ReadComponent : public VoiceRecorder {
 public:
  engine::Ref<MicrophoneController> microphone;

  void StartRead(std::string readString, engine::Callback<> onFinish,
                 engine::Callback<const EvaluationResult&> scoreCallback, std::function<bool()> checkCanPassCallback,
                 int retryTime);
  /// It passes with more than 55 % of its characters. The repeat sound, where there is one, comes before a retry.
  void StartReadPoem(std::string readString, engine::Callback<> onFinish,
                     engine::Callback<int, int> poemCharacterHitCallback, int retryTime,
                     engine::Asset<SoundInfo> repeatPoemSound = {}, engine::Callback<> onRetry = {});
  /// Ends the try that runs.
  void OnRecordEnd();
  /// Ends all of it, and calls nobody.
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
