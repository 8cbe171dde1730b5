#pragma once

#include "lesson/strokes/WritingStroke.h"

namespace Inkleaf {

/// A character or letter whose strokes an author has laid. It writes itself, or lets a child trace it.
class CharacterWriting : public engine::Component {
 public:
  /// With the name of the stroke's sound, and whether it writes itself.
  using StrokeCallback = engine::Callback<const std::string&, bool>;

  ZM::LK::SVGCharacter::CharacterEffectType DecoEffectType{};
  std::vector<engine::Ref<WritingStroke>> strocks;  // in the order of writing

  /// The child writes it. Each stroke is told when it is done.
  void DoStart(engine::Callback<> onDone, StrokeCallback strockFinishCallback);
  /// It writes itself, a stroke a second. Each is told when it begins.
  void PlayAutoWrite(engine::Callback<> onDone, StrokeCallback strockFinishCallback);
  void testPlayAutoWrite() { PlayAutoWrite({}, {}); }

  // For who leads from stroke to stroke itself.
  /// Ready to be written, with all strokes hidden.
  void InitRebuildSetup();
  void Restart();
  void StartWriting();
  void StartStrockDrawing(WritingStroke& stroke);
  engine::Routine PlayOneStrokeAutoWrite(int strockIndex, float time);
  /// Until the child has written it. The next one doesn't follow.
  engine::Routine StartWritingStrock(int strockIndex);

  void showAllStrock();
  /// Of the picture on the child "characterShape".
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
