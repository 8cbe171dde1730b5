#pragma once

#include "speech/recording/RecordingComponent.h"
#include "speech/widgets/RecordView.h"

#include <functional>

namespace Inkleaf {

enum class RecordType { KeyWords, Poem, Karaoke, ReadString };
ENGINE_DESCRIBE_ENUM(RecordType, KeyWords, Poem, Karaoke, ReadString)

/// How one recording goes. It calls onRecordStart and onRecordStop, and then either onRetry or onRecordLogicEnd.
struct RecordManagerConfig {
  engine::Callback<> onRecordStart, onRecordStop, onRecordLogicEnd;
  float timeOut = 0;                           // seconds
  std::function<bool()> checkCanPassCallback;  // none: every answer passes
  RecordType recordType = RecordType::KeyWords;
  int retryTime = 0;
  engine::Callback<engine::Callback<>> onRetry;  // helps the child, then calls what records again
  bool forceHasNoCorrectAnswer = false;          // an open answer, keywords or not
  engine::Callback<> silentStartCallback, silentStopCallback;
  engine::Callback<const std::string&> onKeyWordHit;
  std::function<bool()> canStopByButton;
  bool autoShowRecordVisual = true, autoHideRecordVisual = true;
  bool stopWhenSlient = true;  // an open answer always does
};

/// Leads a recording from its count-down to a retry, or to the child's hearing itself. Its RecordingComponent and its
/// RecordView stand beside it: speaking/Record.
class RecordManager : public engine::Component {
 public:
  /// For so long, count-down included, the key ends no recording without a voice: a microphone looks like a key to
  /// begin with.
  float secondsToBegin = 0;

  engine::Callback<> onTapRestartGame, onTapFinishButton;  // the keys of the finish view
  engine::Callback<> onStopPromptSound;                    // the child has tapped the key to stop

  void Initialize();
  RecordingComponent& RecordingComp() const;
  RecordView& RecordUI() const;
  bool IsRecording() const { return RecordingComp().IsRecording(); }
  /// There are keywords or a text to reach.
  bool HasCorrectAnswer() const { return hasCorrectAnswer; }

  // Both do nothing while it records. What was heard stands in RecordingComp().
  void StartRead(std::vector<std::string> keywords, engine::Callback<const KeywordHits&, float> scoreCallback,
                 RecordManagerConfig config);
  void StartReadString(std::string readString, engine::Callback<const EvaluationResult&> scoreCallback,
                       engine::Callback<int, int> poemCharacterHitCallback, RecordManagerConfig config);
  /// Harmless when nothing records.
  void RecordEnd();
  /// Ends it without a retry, also before it has begun, and taps the finish key.
  void SkipRecord();
  void HideRecordView() { RecordUI().HideRecordVisual(); }
  void PlayRecording();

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
  std::optional<std::string> text;  // in place of the keywords
  bool hasCorrectAnswer = false;
  double began = 0;
  bool due = false;  // a recording waits for the permission, or for its retry
  engine::RoutineHandle watching, painting, judging;
};
ENGINE_DESCRIBE(RecordManager, (engine::Component), (secondsToBegin, RecordEnd))

}  // namespace Inkleaf
