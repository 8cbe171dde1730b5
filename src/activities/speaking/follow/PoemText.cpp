#include "activities/speaking/follow/PoemText.h"

#include "engine/base/Utf8.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"
#include "lesson/language/RegularExpressionHelper.h"

namespace Inkleaf {

using engine::Time;

void PoemText::AddPoemLines(const std::vector<std::string>& lines, const std::string& reading) {
  std::string all;
  poemLines.clear();
  for (const std::string& line : lines) {
    all += line + "\n";
    auto& characters = poemLines.emplace_back();
    for (const char32_t character : engine::utf8::Characters(line)) {
      characters.push_back({ZM::LK::Core::RegularExpressionHelper::IsChineseCharacter(character)});
    }
  }
  Object().Need<engine::Text>().SetText(all);
  if (pinyinDisplayer) pinyinDisplayer->RefreshPinyinPart(all, reading);
  Refresh();
}

void PoemText::ShowPoemLine(int lineIndex, float time, engine::Callback<> onFinished) {
  auto& line = poemLines.at(lineIndex);
  for (std::size_t i = 0; i < line.size(); ++i) {
    const double each = time / static_cast<double>(line.size());
    FadeIn(line[i], each * static_cast<double>(i), each);
  }
  if (onFinished) CallAfter(line.empty() ? 0 : time, std::move(onFinished));
}

void PoemText::ShowCharacter(int lineIndex, int index) { FadeIn(poemLines.at(lineIndex).at(index), 0, 0.5); }

void PoemText::FadeIn(Character& character, double delay, double seconds) {
  const double from = Time::Now() + delay;
  if (from >= character.from) return;
  character.from = from;
  character.until = from + seconds;
  fadingUntil = std::max(fadingUntil.value_or(0), character.until);
}

void PoemText::CleanByLineIndex(int lineIndex) {
  if (lineIndex < 0 || lineIndex >= std::ssize(poemLines)) return;
  for (Character& character : poemLines[lineIndex]) character = {character.isChinese};
  Refresh();
}

void PoemText::ClearAll() {
  for (int line = 0; line < std::ssize(poemLines); ++line) CleanByLineIndex(line);
}

float PoemText::Opacity(int lineIndex, int index) const {
  const Character& character = poemLines.at(lineIndex).at(index);
  if (Time::Now() >= character.until) return 1;
  if (Time::Now() <= character.from) return 0;
  const double left = (character.until - Time::Now()) / (character.until - character.from);
  return static_cast<float>(1 - left * left);
}

void PoemText::OnFrame() {
  if (!fadingUntil) return;
  if (Time::Now() >= *fadingUntil) fadingUntil.reset();
  Refresh();
}

// The text is laid out once; a fade only changes its colours.
void PoemText::Refresh() {
  auto& text = Object().Need<engine::Text>();
  int place = 0, syllables = 0;
  for (int line = 0; line < std::ssize(poemLines); ++line, ++place) {
    for (int index = 0; index < std::ssize(poemLines[line]); ++index, ++place) {
      const float opacity = Opacity(line, index);
      text.SetAlpha(place, 1, opacity * text.color.a);
      if (opacity > 0.5f && poemLines[line][index].isChinese) ++syllables;
    }
  }
  if (pinyinDisplayer) pinyinDisplayer->SetColor(syllables);
}

}  // namespace Inkleaf
