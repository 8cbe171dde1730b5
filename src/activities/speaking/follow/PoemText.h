#pragma once

#include "activities/general/parts/ReadAlong.h"
#include "engine/base/Callback.h"

#include <limits>

namespace Inkleaf {

/// Shows lines in the Text on the same object. They are invisible at first, and appear character by character.
class PoemText : public engine::Component {
 public:
  engine::Ref<PinyinDisplayer> pinyinDisplayer;  // a syllable appears with its character

  /// Replaces the current lines. The pinyin has a syllable for each Chinese character, or is empty.
  void AddPoemLines(const std::vector<std::string>& lines, const std::string& reading = {});
  void AddPoemLine(const std::string& line, const std::string& reading = {}) { AddPoemLines({line}, reading); }

  /// Shows the characters one after another, all within so many seconds.
  void ShowPoemLine(int lineIndex, float time, engine::Callback<> onFinished = {});
  void ShowCharacter(int lineIndex, int index);
  /// Hides a line, also the characters that are about to appear. Unknown lines are ignored.
  void CleanByLineIndex(int lineIndex);
  void ClearAll();
  /// From 0 (invisible) to 1.
  float Opacity(int lineIndex, int index) const;

  void OnEnabled() override { Refresh(); }
  void OnFrame() override;

 private:
  struct Character {
    static constexpr double never = std::numeric_limits<double>::infinity();

    bool isChinese = false;
    double from = never, until = never;  // game time in which it fades in
  };

  void FadeIn(Character& character, double delay, double seconds);
  void Refresh();

  std::vector<std::vector<Character>> poemLines;
  std::optional<double> fadingUntil;
};
ENGINE_DESCRIBE(PoemText, (engine::Component), (pinyinDisplayer, ClearAll))

}  // namespace Inkleaf
