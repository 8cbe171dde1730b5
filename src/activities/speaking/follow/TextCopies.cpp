#include "activities/speaking/follow/TextCopies.h"

#include "engine/sound/SpokenLine.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Routine;
using engine::Seconds;

void TextCopies::Write(const std::vector<std::string>& texts, const std::string& reading) {
  if (poemTextA) poemTextA->AddPoemLines(texts, reading);
  poemTextB->AddPoemLines(texts);
}

Routine TextCopies::PresentLine() {
  const float time = ZM::LK::Core::ActivitySoundManager::Play(CurrentLine().sound) + 0.5f;
  if (poemTextA) poemTextA->ShowPoemLine(ShowLineIndex(), time - engine::SpokenLine::kBreath);
  co_await Seconds(time);
}

void TextCopies::ShowHit(int index, int, std::optional<int>) {
  for (const int place : CurrentText().readTextHit2ShowTextDic.at(index)) {
    poemTextB->ShowCharacter(ShowLineIndex(), place);
  }
}

Routine TextCopies::ConcludeLine() {
  poemTextB->ShowPoemLine(ShowLineIndex(), 1);
  co_await Seconds(1);
}

}  // namespace Inkleaf
