#pragma once

#include "lesson/runner/practice/ActivityChildComponent.h"
#include "speech/service/EvaluationResult.h"
#include "speech/stars/KeywordHits.h"

#include <cstdint>

namespace engine {
class AudioSource;
}

namespace Inkleaf {

using ZM::RuvoVoice::EvaluationResult;

/// What all parts that listen to a child share: which keywords or characters it has said, how loud and how long it
/// speaks, and the recording. It stops listening when it is hidden or destroyed.
class VoiceRecorder : public ActivityChildComponent {
 public:
  /// Listened for where there are no keywords: nobody says it.
  static constexpr const char* placeholderKeyword = "这是非常难的关键词为了避免没有填写关键词的情况";

  int silentVolumeThreshold = 5;    // above it the child speaks
  int poemCorrectScore = 50;        // from it on a character counts
  float maxSilentFeedbackTime = 2;  // seconds of silence until silentStartCallback
  bool multiRecord = false;         // all recordings of the practice are played back, not only the last
  engine::Callback<> silentStartCallback, silentStopCallback;

  // What the last recording has brought.
  KeywordHits keywordHitDict;    // with those of the tries before it
  std::vector<bool> poemHitArr;  // for each character of the text
  float readingTime = 0;         // seconds of voice

  bool IsRecording() const { return isRecording; }
  int Volume() const { return volume; }
  bool IsVolumeHigh() const { return volume > silentVolumeThreshold; }
  bool WasSaid(const std::string& keyword) const;
  void ResetSilentTime();

  /// The last recording as a WAV file, and as an MP3 to hand in. Both come a moment after its end.
  std::string VoiceRecordingPath() const { return recordings.empty() ? "" : recordings.back(); }
  const std::vector<std::uint8_t>& VoiceRecordingData() const { return voiceRecordingData; }
  /// Calls back when they are there, or won't come.
  void WhenStored(engine::Callback<> then);

  /// Through the AudioSource beside it.
  void PlayRecording(engine::Callback<> onEnd);
  void StopPlayRecording();
  bool PlayingVoiceFile() const { return playback.IsRunning(); }

  /// Asks for the microphone where it may not be used, once, and goes on whatever the answer: without it, a child is
  /// helped on like a silent one.
  void WithPermission(engine::Callback<> then);

  void Initialize(engine::Callback<CompEvent> handle) override;
  void HandleCompEvent(CompEvent compEvent) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  /// Who has no key to stop with lets a pause after the answer end it.
  void ListenForKeywords(std::vector<std::string> keywords, bool untilPause = false);
  void ListenToText(const std::string& text);
  void StopListening();
  /// The last recording is neither played nor handed in.
  void DiscardRecording();
  /// After StopListening: what was said just before the end arrives a moment after it.
  engine::Routine WaitForLastWords();
  engine::Routine WaitUntilStored(engine::Callback<> then = {});

  /// The SDK has ended, or all of the text is read.
  virtual void OnHeardAll() = 0;

  engine::Callback<const std::string&> onKeyWordHit;
  engine::Callback<const EvaluationResult&> onTextResult;
  engine::Callback<int, int> onCharacterHit;  // its index and score
  std::vector<std::string> recordings;        // the files of this practice

 private:
  void Begin(bool untilPause);
  void OnVolume(int value) { volume = isRecording ? value : 0; }
  void OnKeyword(const std::string& word, int score);
  void OnPartialResult(const EvaluationResult& result);
  void OnFinalTextResult(const EvaluationResult& result);
  void OnFinalResult();
  void ScoreCharacters(const EvaluationResult& result);
  void OnRecordingFile(const std::string& path);
  engine::Routine Play(engine::Callback<> onEnd);
  engine::AudioSource& Source();

  bool IsJudging() const { return isRecording || owesResult; }

  bool isRecording = false, owesResult = false, isSilent = false, askedForPermission = false;
  int volume = 0;
  float silentTime = 0;
  int take = 0;          // counts the recordings
  bool storing = false;  // the last one's MP3 is still to come
  std::vector<std::uint8_t> voiceRecordingData;
  engine::RoutineHandle playback;
};
ENGINE_DESCRIBE(VoiceRecorder, (ActivityChildComponent),
                (silentVolumeThreshold, poemCorrectScore, maxSilentFeedbackTime, multiRecord))

}  // namespace Inkleaf
