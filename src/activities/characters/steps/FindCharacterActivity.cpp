#include "activities/characters/steps/FindCharacterActivity.h"

#include "engine/stage/Picture.h"

namespace ZM::LK::LessonModulize {

void FindCharacterActivity::SetData(const Inkleaf::LevelledCharacterModule& module) {
  SetQuestion(module.s3QuestionText, module.s3QuestionSound, module.character);
  questionSvg->SetPicture(module.s3QuestionPic);
  characterTemplate->SetData(module.character).Forget();
  characterTemplate->svgCharacter->ToggleVisual(false);
  Game().areas.at(0)->attachKey = "1";
  for (const Inkleaf::GameOption& option : module.s3GameOptionList) AddTile(option);
  LayOutTiles();
}

void FindCharacterActivity::DoStart() {
  doReward = uploadData = false;  // overrides the template
  TileActivity::DoStart();
}

engine::Routine FindCharacterActivity::Play() {
  voiceButton->PlaySound();
  co_await PlayTiles();
}

void FindCharacterActivity::OnPlaced(AttachArea&, AttachItem& tile) {
  engine::Tween::Scale(tile.Object(), 0.0f, 0.2).Ease(engine::Ease::OutQuad);
  characterTemplate->svgCharacter->ToggleVisual(true);
}

}  // namespace ZM::LK::LessonModulize
