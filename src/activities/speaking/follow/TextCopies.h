#pragma once

#include "activities/speaking/follow/LineReading.h"
#include "activities/speaking/follow/PoemText.h"

namespace Inkleaf {

/// Shows lines in two copies, one on top of the other. The first appears with the voice, the second while the child
/// speaks. Characters that the child hasn't said appear at the line's end.
class TextCopies : public LineReading {
 public:
  engine::Ref<PoemText> poemTextA, poemTextB;  // the first may be null

 protected:
  /// Writes the lines into both copies. They are invisible at first.
  void Write(const std::vector<std::string>& texts, const std::string& reading);
  /// The position of the current line in the copies.
  virtual int ShowLineIndex() const { return currentLineIndex; }

  engine::Routine PresentLine() override;
  void ShowHit(int index, int score, std::optional<int> volume) override;
  void ShowLineUnsaid() override { poemTextB->CleanByLineIndex(ShowLineIndex()); }
  engine::Routine ConcludeLine() override;
};
ENGINE_DESCRIBE(TextCopies, (LineReading), (poemTextA, poemTextB))

}  // namespace Inkleaf
