#include "activities/characters/steps/FillSentenceActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/collections/ListExtensions.h"
#include "engine/assets/Template.h"
#include "engine/base/Utf8.h"
#include "engine/stage/Picture.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::LessonModulize {

using engine::Tween;
using Inkleaf::GameOption;

namespace {

/// Returns the right option twice, and one of the wrong options twice.
std::vector<GameOption> OptionsForTwoBlanks(const std::vector<GameOption>& options, const std::string& character) {
  std::vector<GameOption> right, wrong;
  for (const GameOption& option : options)
    (option.character.CharacterName == character ? right : wrong).push_back(option);
  if (right.empty() || wrong.empty()) {
    throw std::runtime_error(fmt::format("a sentence that has {} twice needs it and another as options", character));
  }
  const GameOption& picked = ZM::ListExtensions::RandomEntry(wrong);
  return {right.back(), right.back(), picked, picked};
}

}  // namespace

void FillSentenceActivity::SetData(FillSentenceData data) {
  const std::string sentence = Inkleaf::TextOrWords(data.dataSentence, data.dataQuestionSound);
  const std::string& character = data.dataCharacter.CharacterName;
  std::vector<std::string> missing;
  for (int i = 0; i < engine::utf8::Count(sentence); ++i) {
    if (engine::utf8::Part(sentence, i, 1) == character) missing.push_back(character);
  }
  if (missing.empty()) throw std::runtime_error(fmt::format("the sentence \"{}\" has no {}", sentence, character));

  constexpr float kAreaWidth = 1.3058f;
  for (const Inkleaf::CharacterSpacingData& gap : characterSpacing->SetText(sentence, missing, true)) {
    engine::Transform& place = AddBlank(*areaTemplate).GetTransform();
    place.SetLocalPosition(gap.center);
    place.SetLocalScale({gap.size.x / kAreaWidth, gap.size.x / kAreaWidth, 1});
  }

  if (missing.size() == 2) data.dataGameOption = OptionsForTwoBlanks(data.dataGameOption, character);
  for (const GameOption& option : data.dataGameOption) {
    AttachItem& tile = AddTile(option.character.CharacterName, option.isCorrect ? "1" : "0",
                               engine::Bind(this, [shown = option.character] { shown.PlaySound(); }));
    SetItemText(tile, option.character.CharacterName);
  }
  LayOutTiles();
  sentenceBackground->SetPicture(data.dataBackground);
  voiceButton->SetSoundInfo(data.dataQuestionSound);
}

void FillSentenceActivity::SetItemText(AttachItem& item, const std::string& text) {
  constexpr float kCardWidth = 1.4f;
  auto& first = item.Object().NeedBelow<CharacterCardView>();
  const int count = engine::utf8::Count(text);
  const float shrunk = std::min(1.0f, 1.3f / static_cast<float>(count));  // otherwise it would hide its neighbours
  first.GetTransform().SetLocalScale(first.GetTransform().LocalScale() * shrunk);
  for (int i = count - 1; i >= 0; --i) {  // the first is copied while it is still empty
    CharacterCardView& card = i > 0 ? engine::Duplicate(first) : first;
    card.GetTransform().SetLocalPosition({shrunk * kCardWidth * static_cast<float>(2 * i - count + 1) / 2, 0, 0});
    card.SetData({std::string(engine::utf8::Part(text, i, 1)), ""}).Forget();
  }
}

engine::Routine FillSentenceActivity::Play() {
  if (useSound) co_await engine::Seconds(Core::ActivitySoundManager::Play(useSound));
  co_await Tween::Move(*useTransform, engine::Axis::X, -20, 0.3);
  useTransform->SetActive(false);
  co_await Tween::Move(*SentencePanel, engine::Axis::X, 0, 0.3);
  voiceButton->PlaySound();
  co_await PlayTiles();
}

}  // namespace ZM::LK::LessonModulize
