#pragma once

#include "engine/routine/ComponentPart.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/runner/modules/PoemAsset.h"
#include "speech/recording/ReadingText.h"

#include <functional>

namespace Inkleaf {

/// The differences between the activities that read a text line by line, apart from their graphics.
struct ReadingRules {
  float questionDelay = 0;     // seconds before the question
  float twoStars = 0.3f;       // the lowest score for two stars; three stars need 0.7
  bool weighsLength = false;   // a long line counts for more than a short one
  bool repeatsLine = false;    // MicrophoneReadActivity: the voice repeats a line before the second try
  bool isPoem = false;         // NewFollowReadString: the reading is judged as a poem
  bool playsAllLines = false;  // NewFollowReadString: plays back all recorded lines, not only the last one
  bool starSpot = false;       // NewFollowReadString: the stage sparkles
};

/// Reads a text line by line: a voice says each line, the child repeats it, and the result is shown.
///
/// An activity derives from a subclass, which shows the lines, and from one of the two classes that listen to the
/// child: NewFollowReadString or MicrophoneReadActivity.
class LineReading : public engine::ComponentPart {
 public:
  using Line = PoemAsset::PoemLine;

  engine::Ref<ZM::LK::Core::FinishListener> OnStartCallback;   // before the question
  engine::Ref<ZM::LK::Core::FinishListener> OnFinishCallback;  // after the last line

  virtual ~LineReading() = default;

  // Used by the classes that listen.
  const ReadingRules& Rules() const { return rules; }
  void InitializeLines();
  /// Returns to the first line, and resets the score.
  void Rewind();
  /// `listen` runs while the child says CurrentLine, and reports the results.
  engine::Routine ReadAllLines(SoundAsset question, std::function<engine::Routine()> listen);
  const Line& CurrentLine() const { return lines.at(currentLineIndex); }
  const ReadingText& CurrentText() const { return currentText; }
  /// Call this when a character was read. The index counts Chinese characters. The volume is empty if it is unknown.
  void Hear(int index, int score, std::optional<int> volume);
  void ForgetLine();
  virtual void ShowSilence(bool /*silent*/) {}

  float ScoreOfLines() const { return weightOfAll > 0 ? weightSaid / weightOfAll : 0; }
  int StarsOfLines() const;

 protected:
  /// Returns the lines from the activity's asset, module or template.
  virtual std::vector<Line> CollectLines() = 0;
  /// Shows the state before the child has said anything.
  virtual void ShowNothingSaid() {}
  virtual engine::Routine Ask(SoundAsset question);
  /// Presents the current line. Ends when it is the child's turn.
  virtual engine::Routine PresentLine() = 0;
  virtual void ShowHit(int index, int score, std::optional<int> volume) = 0;
  virtual void ShowLineUnsaid() = 0;
  virtual engine::Routine ConcludeLine() { co_return; }
  virtual engine::Routine ConcludeAll() { co_return; }

  ReadingRules rules;
  std::vector<Line> lines;
  int currentLineIndex = 0;
  std::vector<bool> lineHits;  // for each Chinese character of the current line

 private:
  ReadingText currentText;
  float weightSaid = 0, weightOfAll = 0;
};
ENGINE_DESCRIBE(LineReading, (), (OnStartCallback, OnFinishCallback))

/// The pinyin of a spoken line with exactly this text; otherwise empty.
std::string PinyinOf(const LineReading::Line& line);
/// The pinyin of all lines; empty if that of one line is unknown.
std::string PinyinOf(const std::vector<LineReading::Line>& lines);
/// The colour of the characters that the child has said.
inline constexpr std::string_view spokenColor = "spoken";

}  // namespace Inkleaf
