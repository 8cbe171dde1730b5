#include "activities/speaking/poems/PoemScroll.h"

#include "common/math/MathTools.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Routine;
using engine::Seconds;
using engine::Tween;
using ZM::LK::Core::ActivitySoundManager;

namespace {
constexpr double kFadeTime = 0.25;
}

auto PoemScroll::CollectLines() -> std::vector<Line> {
  titleText->SetText(poemAsset ? poemAsset->poemData.title : poemData.Title);
  authorText->SetText(poemAsset ? poemAsset->poemData.author : poemData.Author);
  if (poemAsset) return poemAsset->poemData.PoemLines;
  if (poemData.Lines.empty()) poemData.Lines.resize(poemSound.Lines.size());  // the sounds contain the texts
  poemSound.Lines.resize(poemData.Lines.size());
  std::vector<Line> all;
  for (std::size_t i = 0; i < poemData.Lines.size(); ++i) all.push_back({poemData.Lines[i], poemSound.Lines[i]});
  return all;
}

void PoemScroll::ShowNothingSaid() {
  std::vector<std::string> texts;
  for (const Line& line : lines) texts.push_back(line.text);
  Write(texts, PinyinOf(lines));
}

Routine PoemScroll::PresentLine() {
  if (currentLineIndex < std::ssize(linePictures) && poemPicture->picture != linePictures[currentLineIndex]) {
    co_await Tween::Fade(*poemPicture, 0, kFadeTime);
    poemPicture->picture = linePictures[currentLineIndex];
    Tween::Fade(*poemPicture, 1, kFadeTime);
  }
  co_await TextCopies::PresentLine();
}

auto LineOnScroll::CollectLines() -> std::vector<Line> {
  if (!poemAsset || poemAsset->poemData.PoemLines.empty()) return {{read, demoSound}};
  const auto& all = poemAsset->poemData.PoemLines;
  return {all[Education::MathTools::Modulo(poemIndex, static_cast<int>(all.size()))]};
}

void LineOnScroll::ShowNothingSaid() {
  const std::string shown = CurrentLine().text + "\n";  // like in a PoemText, so that both texts cover each other
  poemTextBG->SetText(shown);
  if (pinyin) pinyin->RefreshPinyinPart(shown, PinyinOf(CurrentLine()));
  poemText->AddPoemLine(CurrentLine().text);
}

Routine LineOnScroll::PresentLine() {
  if (CurrentLine().sound) co_await Seconds(ActivitySoundManager::Play(CurrentLine().sound) + 0.5);
}

void LineOnScroll::ShowHit(int index, int, std::optional<int>) {
  for (const int place : CurrentText().readTextHit2ShowTextDic.at(index)) poemText->ShowCharacter(0, place);
}

Routine LineOnScroll::ConcludeAll() { co_await Seconds(ActivitySoundManager::Play(rewardSound)); }

}  // namespace Inkleaf
