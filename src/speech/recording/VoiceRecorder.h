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

/// The base class of all components that listen to a child. It knows which keywords or characters were said, the
/// volume, the speaking time and the recording. It stops listening when it is hidden or destroyed.
class VoiceRecorder : public ActivityChildComponent {
 public:
  /// Used if there are no keywords. Nobody says this by chance.
  static constexpr const char* placeholderKeyword = "这是非常难的关键词为了避免没有填写关键词的情况";

  int silentVolumeThreshold = 5;    // louder than this counts as speaking
  int poemCorrectScore = 50;        // the lowest score with which a character counts
  float maxSilentFeedbackTime = 2;  // seconds of silence until silentStartCallback
  bool multiRecord = false;         // all recordings of the practice are played back, not only the last
  engine::Callback<> silentStartCallback, silentStopCallback;

  // Results of the last recording.
  KeywordHits keywordHitDict;    // includes earlier attempts
  std::vector<bool> poemHitArr;  // for each character of the text
  float readingTime = 0;         // seconds of voice

  bool IsRecording() const { return isRecording; }
  int Volume() const { return volume; }
  bool IsVolumeHigh() const { return volume > silentVolumeThreshold; }
  bool WasSaid(const std::string& keyword) const;
  void ResetSilentTime();

  /// The last recording as a WAV file, and as an MP3 for the upload. Both are written shortly after the recording has
  /// ended.
  std::string VoiceRecordingPath() const { return recordings.empty() ? "" : recordings.back().file; }
  const std::vector<std::uint8_t>& VoiceRecordingData() const { return voiceRecordingData; }
  /// Calls back when both files are written or have failed.
  void WhenStored(engine::Callback<> then);

  /// Plays it with the AudioSource on the same object, from the child's first word on. `whole` also plays the
  /// silence before it, which keeps it in time with a film.
  void PlayRecording(engine::Callback<> onEnd, bool whole = false);
  void StopPlayRecording();
  bool PlayingVoiceFile() const { return playback.IsRunning(); }

  /// Requests the permission for the microphone once, if necessary, and continues whatever the answer is. Without the
  /// permission, the child gets the same help as a silent one.
  void WithPermission(engine::Callback<> then);

  void Initialize(engine::Callback<CompEvent> handle) override;
  void HandleCompEvent(CompEvent compEvent) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  /// With `untilPause` a pause after the answer ends the recording, for activities without a stop button.
  void ListenForKeywords(std::vector<std::string> keywords, bool untilPause = false);
  void ListenToText(const std::string& text);
  void StopListening();
  /// Discards the last recording, which is neither played nor uploaded.
  void DiscardRecording();
  /// Call this after StopListening: the results of the last words arrive a moment later.
  engine::Routine WaitForLastWords();
  engine::Routine WaitUntilStored(engine::Callback<> then = {});

  /// Called when the SDK has ended the recording, or when the whole text was read.
  virtual void OnHeardAll() = 0;

  engine::Callback<const std::string&> onKeyWordHit;
  engine::Callback<const EvaluationResult&> onTextResult;
  engine::Callback<int, int> onCharacterHit;  // its index and score

 private:
  struct Recording {
    std::string file;
    float sinceFirstWord = 0;  // seconds until its end, because a microphone may begin late. 0 if nobody spoke

    /// Returns the second at which to start a sound of this length, so that nobody has to hear how long the child
    /// thought.
    double Beginning(double length) const;
  };

  void Begin(bool untilPause);
  void OnVolume(int value) { volume = isRecording ? value : 0; }
  void OnKeyword(const std::string& word, int score);
  void OnPartialResult(const EvaluationResult& result);
  void OnFinalTextResult(const EvaluationResult& result);
  void OnFinalResult();
  void ScoreCharacters(const EvaluationResult& result);
  void OnRecordingFile(const std::string& path);
  engine::Routine Play(engine::Callback<> onEnd, bool whole);
  engine::AudioSource& Source();

  bool IsJudging() const { return isRecording || owesResult; }

  bool isRecording = false, owesResult = false, isSilent = false, askedForPermission = false;
  int volume = 0;
  float silentTime = 0;
  std::vector<Recording> recordings;  // of this practice
  int take = 0;                       // counts the recordings
  bool storing = false;               // the last recording's MP3 isn't ready yet
  std::vector<std::uint8_t> voiceRecordingData;
  engine::RoutineHandle playback;
};
ENGINE_DESCRIBE(VoiceRecorder, (ActivityChildComponent),
                (silentVolumeThreshold, poemCorrectScore, maxSilentFeedbackTime, multiRecord))

}  // namespace Inkleaf
