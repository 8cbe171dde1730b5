#include "activities/speaking/follow/SceneFollowReadActivity.h"

#include "engine/base/Utf8.h"
#include "lesson/language/RegularExpressionHelper.h"

namespace Inkleaf {

namespace utf8 = engine::utf8;
using engine::Routine;

void SceneFollowReadActivity::Read(const SceneFollowReadLessonModule& module) {
  if (module.followReadList.empty()) throw std::runtime_error("its followReadList is empty");
  items = module.followReadList;
  for (auto& item : items) {
    const SoundAsset& sound = item.question.questionSound;  // its line contains the texts that are left out
    item.readString = TextOrWords(item.readString, sound);
    if (item.pinyinText.empty()) item.pinyinText = PinyinOf({item.readString, sound});
    if (!item.question.showPinYinText) continue;
    const auto characters = std::ranges::count_if(utf8::Characters(item.readString),
                                                  ZM::LK::Core::RegularExpressionHelper::IsChineseCharacter);
    std::istringstream pinyin(item.pinyinText);
    const auto syllables = std::distance(std::istream_iterator<std::string>(pinyin), {});
    if (syllables == characters) continue;
    engine::log::Error("\"{}\" has {} syllables in its pinyinText; write them apart, one for each character",
                       item.readString, syllables);
  }
  question->voiceButton->OnVoiceButtonTapped.Add(this, &SceneFollowReadActivity::OnVoiceButtonTapped);
}

auto SceneFollowReadActivity::CollectLines() -> std::vector<Line> {
  std::vector<Line> all;
  for (const auto& item : items) all.push_back({item.readString, {}});
  return all;
}

const SceneFollowReadLessonModule::FollowRead& SceneFollowReadActivity::Item() const {
  return items.at(currentLineIndex);
}

std::string SceneFollowReadActivity::ShownText() const {
  return Item().question.showPinYinText      ? Item().pinyinText
         : Item().question.showCharacterText ? Item().readString
                                             : "";
}

void SceneFollowReadActivity::ShowNothingSaid() {
  const auto& asked = Item().question;
  backgroundPicSvgRenderer->SetPicture(asked.pic);
  if (asked.questionSound || currentLineIndex == 0) question->SetQuestion(asked.questionText, asked.questionSound);
  followReadString->SetActive(!ShownText().empty());
  Write({ShownText()}, asked.showCharacterText && !asked.showPinYinText ? Item().pinyinText : "");
}

Routine SceneFollowReadActivity::PresentLine() {
  ShowNothingSaid();
  // The time depends on the characters, because the letters of the pinyin would take many times as long.
  if (poemTextA) poemTextA->ShowPoemLine(0, 0.3f * static_cast<float>(utf8::Count(Item().readString)));
  if (Item().question.questionSound) co_await WaitForQuestionSoundEnd(question->PlayQuestionSound());
  co_await engine::Seconds(0.5);
}

void SceneFollowReadActivity::ShowHit(int index, int score, std::optional<int> volume) {
  if (!Item().question.showPinYinText) {
    if (!ShownText().empty()) TextCopies::ShowHit(index, score, volume);
    return;
  }
  int place = 0, syllable = 0;
  char32_t before = ' ';
  for (const char32_t letter : utf8::Characters(Item().pinyinText)) {
    if (letter == ' ' && before != ' ') ++syllable;
    if (syllable == index) poemTextB->ShowCharacter(0, place);
    before = letter;
    ++place;
  }
}

Routine SceneFollowReadActivity::ConcludeLine() {
  if (!ShownText().empty()) co_await TextCopies::ConcludeLine();
}

}  // namespace Inkleaf
