#include "activities/characters/steps/SelectCharacterActivity.h"

#include "engine/stage/Picture.h"

namespace ZM::LK::LessonModulize {

using engine::Ease;
using engine::Tween;

void SelectCharacterActivity::Read(const Inkleaf::SelectCharacterLessonModule& module) {
  if (module.roundList.empty()) throw std::runtime_error("its roundList is empty");
  SetQuestion(module.questionText, module.questionSound);
  for (const auto& area : Game().areas) area->attachKey = "1";
  layoutManagerShowPos = layoutManager->GetTransform().LocalPosition();
  layoutManager->GetTransform().SetLocalPosition(layoutManagerHidePos->transform.LocalPosition());
}

engine::Routine SelectCharacterActivity::Play() {
  engine::SceneObject& row = layoutManager->Object();
  co_await engine::Seconds(std::max(2.0f, voiceButton->PlaySound()));
  for (const Round& round : lessonModule->roundList) {
    PrepareGame(round);
    co_await Tween::MoveLocal(row, layoutManagerShowPos, 1).Ease(Ease::OutQuad);
    if (voiceButton->PlaySound() == 0) round.correctCharacter.PlaySound();
    co_await PlayTiles();
    co_await Tween::MoveLocal(row, layoutManagerHidePos->transform.LocalPosition(), 1).Ease(Ease::InQuad);
  }
}

void SelectCharacterActivity::PrepareGame(const Round& round) {
  SetQuestion(round.questionText.empty() ? lessonModule->questionText : round.questionText,
              lessonModule->questionSound);
  voiceButton->SetSoundInfo(round.questionSound ? round.questionSound : round.correctCharacter.voice);
  const Inkleaf::PictureAsset& lantern = round.itemBackground ? round.itemBackground : lessonModule->itemBackground;
  const auto hangUp = [&](const Core::Character& character, bool isCorrect) {
    Inkleaf::GameOption option;
    option.character = character;
    option.isCorrect = isCorrect;
    engine::SceneObject& tile = AddTile(option).Object();
    tile.SetName(tile.Name() + (isCorrect ? "_对" : "_错"));
    if (lantern) tile.NeedChild("Visual/BG").Need<engine::Picture>().SetPicture(lantern);
  };
  RemoveTiles();
  hangUp(round.correctCharacter, true);
  for (const Core::Character& character : round.wrongCharacterList) hangUp(character, false);
  LayOutTiles();
  Game().Init();
  BeginQuestion();
}

}  // namespace ZM::LK::LessonModulize
