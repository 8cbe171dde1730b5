#include "activities/characters/steps/CombineWordActivity.h"

#include "common/collections/ListExtensions.h"
#include "engine/assets/Template.h"
#include "engine/stage/Picture.h"

namespace ZM::LK::LessonModulize {

using Inkleaf::GameOption;

namespace {

/// Turns the third wrong option into a second right one, and the other wrong ones into copies of one of them.
void MakeTwoRight(std::vector<GameOption>& options, const Core::Character& character) {
  std::vector<GameOption*> wrong;
  for (GameOption& option : options) {
    if (!option.isCorrect) wrong.push_back(&option);
  }
  if (wrong.size() < 3) throw std::runtime_error("a word that has its character twice needs three wrong options");
  const GameOption picked = *ZM::ListExtensions::RandomEntry(wrong);
  for (GameOption* option : wrong) *option = picked;
  *wrong[2] = {};
  wrong[2]->isCorrect = true;
  wrong[2]->character = character;
}

}  // namespace

void CombineWordActivity::SetData(const Inkleaf::ICombineWordDataProvider& provider) {
  auto data = provider.CombineWordData();
  const Core::Character& character = data.combineWordCharacter;
  word = data.combineWordWord;
  SetQuestion(data.combineWordQuestionText, data.combineWordQuestionSound, character);
  wordSvg->SetPicture(data.combineWordSvg);

  std::vector<engine::Ref<CharacterCardView>> targets;
  for (const Core::Character& one : word.characterArr) {
    auto& card =
        engine::Duplicate(*wordCharacterTemplate, &wordCharacterLayoutManager->Object()).Need<CharacterCardView>();
    card.Object().SetActive(true);
    card.SetData(one).Forget();
    wordCharacterCardList.emplace_back(&card);
    if (one == character) targets.emplace_back(&card);
  }
  if (targets.empty()) {
    throw std::runtime_error(fmt::format("the word \"{}\" has no {}", word.WordName, character.ToString()));
  }
  wordCharacterLayoutManager->LayoutByGap(wordCharacterCardList);
  constexpr float kCardsThatFit = 2.8f;  // beside the picture
  const float shrunk = std::min(1.0f, kCardsThatFit / static_cast<float>(wordCharacterCardList.size()));
  wordCharacterLayoutManager->GetTransform().SetLocalScale({shrunk, shrunk, 1});

  if (targets.size() == 2) {
    MakeTwoRight(data.combineWordGameOptionList, character);
  } else {
    targets.resize(1);
  }
  for (const auto& target : targets) {
    target->svgCharacter->ToggleVisual(false);
    AddBlank(*choiceAreaTemplate).GetTransform().SetPosition(target->GetTransform().Position());
  }
  for (const GameOption& option : data.combineWordGameOptionList) AddTile(option);
  LayOutTiles();
}

engine::Routine CombineWordActivity::Play() {
  voiceButton->PlaySound();
  co_await PlayTiles();
  for (const auto& card : wordCharacterCardList) card->svgCharacter->ToggleVisual(true);
  co_await engine::Seconds(word.PlaySound() + 1);
}

}  // namespace ZM::LK::LessonModulize
