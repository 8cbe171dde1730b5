#pragma once

#include "lesson/strokes/WritingStroke.h"

namespace Inkleaf {

/// A character or letter whose strokes an author has drawn as splines. It writes itself, or lets a child trace it.
class CharacterWriting : public engine::Component {
 public:
  /// Gets the name of the stroke's sound, and whether the stroke writes itself.
  using StrokeCallback = engine::Callback<const std::string&, bool>;

  ZM::LK::SVGCharacter::CharacterEffectType DecoEffectType{};
  std::vector<engine::Ref<WritingStroke>> strocks;  // in the order of writing

  /// Lets the child write the character. The second callback is called at the end of each stroke.
  void DoStart(engine::Callback<> onDone, StrokeCallback strockFinishCallback);
  /// Writes the character, one stroke per second. The second callback is called at the start of each stroke.
  void PlayAutoWrite(engine::Callback<> onDone, StrokeCallback strockFinishCallback);
  void testPlayAutoWrite() { PlayAutoWrite({}, {}); }

  // For callers that start each stroke themselves.
  /// Prepares the character to be written, with all strokes hidden.
  void InitRebuildSetup();
  void Restart();
  void StartWriting();
  void StartStrockDrawing(WritingStroke& stroke);
  engine::Routine PlayOneStrokeAutoWrite(int strockIndex, float time);
  /// Ends when the child has written the stroke. The next one isn't started.
  engine::Routine StartWritingStrock(int strockIndex);

  void showAllStrock();
  /// Changes the picture on the object "characterShape" below this one.
  void ChangeShapeColor(engine::Color color);

  bool IsDone() const { return isDone; }
  int StrockCount() const { return static_cast<int>(strocks.size()); }
  WritingStroke& CurrentStroke() const { return *strocks.at(currentPath); }

 private:
  void OnStrokeFinish(WritingStroke& stroke);
  engine::Routine StartSoon();
  engine::Routine AutoWrite(engine::Callback<> onDone);

  StrokeCallback strockCallback;
  engine::Callback<> finishCallback;
  int currentPath = 0;
  bool isInited = false, isDone = false;
  engine::RoutineHandle pending;  // writing by itself, or the pause between two strokes
};
ENGINE_DESCRIBE(CharacterWriting, (engine::Component),
                (DecoEffectType, strocks, testPlayAutoWrite, Restart, showAllStrock))

}  // namespace Inkleaf
