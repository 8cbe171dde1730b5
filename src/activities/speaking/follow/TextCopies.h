#pragma once

#include "activities/speaking/follow/LineReading.h"
#include "activities/speaking/follow/PoemText.h"

namespace Inkleaf {

/// Lines in two copies, one over the other: the first comes with the voice, the second as the child speaks. What the
/// child has left out follows at the line's end.
class TextCopies : public LineReading {
 public:
  engine::Ref<PoemText> poemTextA, poemTextB;  // the first may be missing

 protected:
  /// Puts them into both copies, unseen.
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
