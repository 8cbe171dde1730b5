#pragma once

#include "lesson/stage/hints/NextMove.h"
#include "speech/recording/RecordingComponent.h"
#include "speech/widgets/RecordView.h"

#include <functional>

namespace Inkleaf {

enum class RecordType { KeyWords, Poem, Karaoke, ReadString };
ENGINE_DESCRIBE_ENUM(RecordType, KeyWords, Poem, Karaoke, ReadString)

/// The settings of one recording. It calls onRecordStart and onRecordStop, and then either onRetry or
/// onRecordLogicEnd.
struct RecordManagerConfig {
  engine::Callback<> onRecordStart, onRecordStop, onRecordLogicEnd;
  float timeOut = 0;                           // seconds
  std::function<bool()> checkCanPassCallback;  // null: every answer passes
  RecordType recordType = RecordType::KeyWords;
  int retryTime = 0;
  engine::Callback<engine::Callback<>> onRetry;  // gives the child a hint, then calls its parameter to record again
  bool forceHasNoCorrectAnswer = false;          // an open answer, with or without keywords
  engine::Callback<> silentStartCallback, silentStopCallback;
  engine::Callback<const std::string&> onKeyWordHit;
  std::function<bool()> canStopByButton;
  bool autoShowRecordVisual = true, autoHideRecordVisual = true;
  bool stopWhenSlient = true;  // always true for open answers
};

/// Controls a recording from its count-down to a retry or to playing it back. It needs a RecordingComponent and a
/// RecordView on the same object: speaking/Record.
class RecordManager : public engine::Component, public ZM::LK::Core::KnowsNextMove {
 public:
  /// Children take the microphone for a start button. So it doesn't end a recording in which nobody has spoken during
  /// this time, including the count-down, nor cut off a child who has just begun an answer that ends by itself.
  float secondsToBegin = 0;

  engine::Callback<> onTapRestartGame, onTapFinishButton;  // the buttons after the recording
  engine::Callback<> onStopPromptSound;                    // the child has tapped the stop button

  void Initialize();
  RecordingComponent& RecordingComp() const;
  RecordView& RecordUI() const;
  bool IsRecording() const { return RecordingComp().IsRecording(); }
  /// Returns whether there are keywords or a text against which the answer is checked.
  bool HasCorrectAnswer() const { return hasCorrectAnswer; }

  // Both do nothing during a recording. RecordingComp() has the results.
  void StartRead(std::vector<std::string> keywords, engine::Callback<const KeywordHits&, float> scoreCallback,
                 RecordManagerConfig config);
  void StartReadString(std::string readString, engine::Callback<const EvaluationResult&> scoreCallback,
                       engine::Callback<int, int> poemCharacterHitCallback, RecordManagerConfig config);
  /// Does nothing if nothing is being recorded.
  void RecordEnd();
  /// Ends the recording without a retry, even before it has started, and triggers the finish button.
  void SkipRecord();
  void HideRecordView() { RecordUI().HideRecordVisual(); }
  void PlayRecording();
  /// A tap on the stop button, during an open answer. Any other ends by itself.
  std::optional<ZM::LK::Core::NextMove> FindNextMove() const override;

  void OnStopButtonTap();
  void OnPlayRecordButtonTap();
  void OnFinishButtonTap();
  void OnRestartGameButtonTap();

 private:
  void Prepare(RecordManagerConfig next, bool hasAnswer);
  void Record();
  engine::Routine Watch();
  engine::Routine PaintVoice();
  void Stop();
  void End(bool forPrompt);
  engine::Routine Judge(bool forPrompt);
  void LeaveFinishView();

  RecordManagerConfig config;
  std::vector<std::string> keywords;
  std::optional<std::string> text;  // instead of keywords
  bool hasCorrectAnswer = false;
  double began = 0, playedAt = 0;
  float answering = 0;  // seconds since the child began to speak, or said a right word
  bool due = false;     // a recording waits for the permission, or for its retry
  engine::RoutineHandle watching, painting, judging;
};
ENGINE_DESCRIBE(RecordManager, (engine::Component), (secondsToBegin, RecordEnd))

}  // namespace Inkleaf
